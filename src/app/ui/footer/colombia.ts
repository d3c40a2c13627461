/*
 * Fills the Footer structure with the content for Colombia; it is plain data, built once when the
 * module loads. Entries that several footers share come from links and logos, while the external
 * addresses come from the site object. Texts may be keys or literal Spanish, and both go into the
 * same field.
 */
import { colombia as site } from '../../core/site-addresses';
import { Footer, links, logos, logosWithoutLinks } from './footer';

/**
 * The helpers return ordinary entries: links.information('ftJuego', 'juegorespcol') becomes a link
 * to InformationPage with the parameter type=juegorespcol. The helper logos.site takes its
 * alternative text from what follows the second slash, so responsibleGamingInitiative has to be a
 * full address including its scheme. The keys given to logosWithoutLinks become alternative texts,
 * in the order written here.
 */
export const colombia: Footer = {
  dashes: true,
  apps: [
    { image: 'footerlogodescargaios.png', alt: 'App Store', link: { href: site.iosApp } },
    { image: 'footerlogodescargaandroid.png', alt: 'Android', link: { page: 'DownloadApp' }, only: 'web' },
  ],
  badges: [
    [
      logos.chat,
      logos.sponsor,
      ...logosWithoutLinks({
        'Casino Altamar': 'casino-altamar.png',
        'Casino Bocagrande': 'casino-bocagrande.png',
        'Casino Monserrate': 'casino-monserrate.png',
        'Casino Palmeras': 'casino-palmeras.png',
      }),
    ],
  ],
  sections: [
    [
      links.information('ftJuego', 'juegorespcol'),
      { text: 'ftContrato', href: site.contract },
      { text: 'ftReglas', href: site.conditions },
      { text: 'ftPolitica', href: site.privacy },
      links.cookies,
      {
        text: 'Reglamentos de los juegos de suerte y azar - Coljuegos',
        href: site.gamesOfChanceRules,
      },
    ],
    [
      links.download,
      { text: 'v2_resultsAndStats', href: site.results, capitals: 'words' },
      { text: 'v2_liveResults', href: site.liveResults, capitals: 'words' },
      { text: 'Copa América', href: site.copaAmerica },
    ],
    [links.deposits, links.howToBet, ...links.tools],
    [...links.help, links.mail('ftContac', site.email)],
  ],
  payments: [
    logos.shops,
    ...logosWithoutLinks({
      Visa: 'footerlogovisa.png',
      MasterCard: 'footerlogomastercard.png',
      PSE: 'footerpse.png',
      PayU: 'footerpayu.png',
      TPaga: 'footertpaga.png',
      efecty: 'footerefecty.png',
      'Almacenes Exito': 'logoalmacenesexito.png',
      Dimonex: 'footerdimonex.png',
      Puntored: 'footerpuntored.png',
      'Via-Baloto': 'footerviabaloto.png',
    }),
  ],
  authorities: [
    { image: 'LogoColJuegos.png', alt: 'Coljuegos', link: { href: site.regulator } },
    logos.site('juego-responsable-co.png', site.responsibleGamingInitiative),
    { image: '18red.png', alt: '+18' },
  ],
  warning: 'regtxtpaso1',
  legal: [{ keys: ['legalFooterCO'], markup: true }],
};
