/*
 * Supplies the footer content of the nacional licence as constant data, combining shared links and
 * logos with addresses for Spain. It differs from the Madrid footer, which reads the same address
 * object, in its dashes, its regulator logos and a clock that is shown on phones as well.
 */
import { spain } from '../../core/site-addresses';
import { Footer, links, logos, logosWithoutLinks } from './footer';

/**
 * Here the regulator is a group of addresses, not a single one as for Colombia, so its fields are
 * used one by one.
 */
const { regulator } = spain;

/**
 * Order matters in several places. The phone and chat entries carry "continues" and must stay
 * right after the mail link, to which they belong. Bizum has its own logosWithoutLinks call so
 * that it comes before the shops logo. The privacy link appends "#17" to the contract address,
 * which therefore must not contain a fragment already. Of the two cookie entries, links.cookies
 * opens an information page, while CookiesConsentPage makes the footer link open the cookie dialog
 * instead of navigating.
 */
export const nacional: Footer = {
  dashes: true,
  apps: [
    { image: 'footerlogodescargaios.png', alt: 'App Store', link: { href: spain.iosApp } },
    { image: 'footerlogodescargaandroid.png', alt: 'Android', link: { href: spain.androidApp } },
  ],
  badges: [[logos.sponsor], [logos.chat, ...logos.socialNetworks(spain)]],
  sections: [
    [
      links.information('ftJuego', 'juegorespnac'),
      { text: 'Juego Autorizado', href: regulator.authorised },
      { text: 'ftContrato', href: spain.contract },
      { text: 'ftReglas', href: spain.bettingRules },
      { text: 'ftPolitica', href: `${spain.contract}#17` },
      links.cookies,
      { text: 'uso_cookiesES_title', page: 'CookiesConsentPage' },
    ],
    [
      { text: 'Club Tolvan', href: spain.club },
      { ...links.download, only: 'web' },
      { text: 'v2_resultsAndStats', href: spain.results, openIn: 'new tab' },
      { text: 'v2_liveResults', href: spain.liveResults },
      { text: 'slotheaderCasino', href: spain.casino },
      { text: 'titheaderslots', href: spain.slots },
      { text: 'SGRulet', href: spain.roulette },
      { text: 'Blackjack', href: spain.blackjack },
      { text: 'Jackpots', href: spain.jackpots },
      { text: 'hSubT', href: spain.sports, capitals: 'title' },
      { text: ['v2_apuestas', 'IcoFootball'], href: spain.football },
    ],
    [links.deposits, links.howToBet, ...links.tools, { text: 'Blog Tolvan', href: spain.blog }],
    [
      ...links.help,
      links.mail('ftContac', spain.email),
      { text: 'tHelpcallfree', href: `tel:${spain.phone}`, continues: true },
      { text: 'Online chat', href: spain.contactPage, openIn: 'same tab', continues: true },
    ],
  ],
  payments: [
    ...logosWithoutLinks({ Bizum: 'footer-logobizum.png' }),
    logos.shops,
    ...logosWithoutLinks({
      Visa: 'footerlogovisa.png',
      MasterCard: 'footerlogomastercard.png',
      Transferencia: 'footerlogotransferencia.png',
      Neteller: 'footerlogoneteller.png',
      Skrill: 'footerlogoskrill.png',
      Paypal: 'footerlogopaypal.png',
      Paysafecard: 'footerlogopaysafecard.png',
      Muchbetter: 'footer_logomuchbetter.png',
      Halcash: 'footer_logohalcash.png',
      'Rapid Transfer': 'logorapidtransfer.png',
    }),
  ],
  authorities: [
    { image: 'logo_juegacon.png', alt: 'Juega con moderación' },
    logos.site('logo_handLogo.png', regulator.accessBans),
    logos.site('logo_juegoSeg.png', regulator.safeGambling),
    logos.site('logo_JugarBien.png', regulator.playWell),
    { image: 'logo_18.png', alt: '+18' },
    { image: 'logo_sindiversion.png', alt: 'Sin diversión no hay juego' },
  ],
  clock: 'always',
  legal: [{ keys: ['ftCondTextNacional'], markup: true }],
};
