/*
 * Describes the footer for Madrid as constant data, using the address object for Spain that the
 * nacional footer also reads. Changing a general address there therefore affects both footers,
 * while the contract and the betting rules have entries of their own for Madrid.
 */
import { spain } from '../../core/site-addresses';
import { Footer, links, logos, logosWithoutLinks } from './footer';

/**
 * The whole address object is passed to logos.socialNetworks, which reads only its instagram,
 * twitter and facebook fields. The results link sets openIn to "new tab", so it bypasses the
 * in-app browser of the native shells, whereas the live results link without it opens there.
 */
export const madrid: Footer = {
  apps: [
    { image: 'FooterdescargaIos.png', alt: 'App Store', link: { href: spain.iosApp } },
    { image: 'FooterdescargaAndroid.png', alt: 'Android', link: { href: spain.androidApp } },
  ],
  badges: [[logos.sponsor], [logos.chat, ...logos.socialNetworks(spain)]],
  sections: [
    [
      links.information('ftJuego', 'juegorespmad'),
      { text: 'ftContrato', href: spain.madridContract },
      { text: 'ftReglas', href: spain.madridBettingRules },
      { text: 'ftPolitica', href: spain.madridContract },
      links.cookies,
    ],
    [
      { text: 'tTolvanCard', href: spain.loyaltyCard },
      links.download,
      { text: 'v2_resultsAndStats', href: spain.results, openIn: 'new tab', capitals: 'words' },
      { text: 'v2_liveResults', href: spain.liveResults, capitals: 'words' },
      { text: 'slotheaderCasino', href: spain.casino },
      { text: 'titheaderslots', href: spain.slots },
      { text: 'SGRulet', href: spain.roulette },
      { text: 'hSubT', href: spain.sports, capitals: 'title' },
      { text: ['v2_apuestas', 'IcoFootball'], href: spain.football },
    ],
    [links.deposits, links.howToBet, ...links.tools],
    [...links.help, links.mail('ftContac', spain.email)],
  ],
  payments: [
    logos.shops,
    ...logosWithoutLinks({
      Visa: 'FooterVisa_bn.png',
      MasterCard: 'FooterMasterCard_bn.png',
      Transferencia: 'Footertransferencia_bn.png',
      Teleingreso: 'Footerteleingreso_bn.png',
      Paypal: 'FooterPaypal_bn.png',
      Paysafecard: 'FooterPaysafecard_bn.png',
    }),
  ],
  authorities: [{ image: '18.png', alt: '+18' }],
  clock: 'desktop',
  legal: [{ keys: ['ftCondText'], markup: true, copyright: 'ftTexto' }],
};
