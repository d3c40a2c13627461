/*
 * Lists Panama's badges, links and legal texts, joining the site's own addresses with links shared
 * through `./footer`. It sets neither `apps` nor `clock`, so in `TolvanFooter` the first stays
 * undefined and the second is false.
 */
import { panama as site } from '../../core/site-addresses';
import { Footer, links, logos } from './footer';

export const panama: Footer = {
  badges: [[logos.sponsor], [logos.chat]],
  sections: [
    [
      { text: 'ftJuego', href: site.responsibleGaming },
      { text: 'ftContrato', href: site.contract },
      { text: 'ftReglas', href: site.conditions },
      { text: 'ftPolitica', href: site.privacy },
      links.cookies,
    ],
    [{ text: 'v2_liveResults', href: site.liveResults, capitals: 'words' }],
    [links.deposits, links.howToBet, ...links.tools],
    [...links.help, links.mail('ftContac', site.email), links.mail('Quejas:', site.complaints)],
  ],
  authorities: [{ image: 'logoregupanama.jpg', alt: 'Panama' }],
  legal: [{ keys: ['legalFooterPaMay18'], large: true }, { keys: ['legalFooterPa'] }],
};
