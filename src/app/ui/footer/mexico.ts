/*
 * Holds the footer content for Mexico as constant data. Conditions, privacy policy and payment
 * information are pages of the application, reached through links.information, while betting rules
 * and games lead to external addresses.
 */
import { mexico as site } from '../../core/site-addresses';
import { Footer, links, logos, logosWithoutLinks } from './footer';

/**
 * Spreading links.download into a new object adds the "web" restriction here without changing the
 * shared entry, which other footers use unrestricted. In the legal part, the texts 01, 02 and 04
 * form one paragraph beside the logo and 03 follows as its own, so the keys are deliberately not
 * in numerical order.
 */
export const mexico: Footer = {
  apps: [
    { image: 'FooterdescargaIos.png', alt: 'App Store', link: { href: site.iosApp } },
    { image: 'FooterdescargaAndroid.png', alt: 'Android', link: { page: 'DownloadApp' }, only: 'web' },
  ],
  badges: [
    [logos.sponsor, { image: 'club-brenzos.png', alt: 'Tolvan-Brenzos' }],
    [logos.chat, ...logos.socialNetworks(site)],
  ],
  sections: [
    [
      links.information('ftCondiciones', 'clubleatad'),
      links.information('ftPolitica', 'politicapriv'),
      { text: 'ftReglas', href: site.bettingRules },
    ],
    [
      links.information('Círculo Ludrina', 'tarjetaludrina'),
      { ...links.download, only: 'web' },
      { text: 'slotheaderCasino', href: site.casino },
      { text: 'titheaderslots', href: site.slots },
      { text: 'SGRulet', href: site.roulette },
      { text: 'hSubT', href: site.sports, capitals: 'title' },
      { text: 'Vavidevu Fútbol', href: site.football },
    ],
    [
      links.information('Info Depósitos y Cobros', 'ifodeprmx'),
      links.information('v2_helphowbet', 'apostarmx'),
      ...links.tools,
    ],
    [...links.help, links.mail('ftContac', site.email)],
  ],
  payments: [
    logos.shops,
    ...logosWithoutLinks({
      Visa: 'FooterVisa_bn.png',
      Paynet: 'FooterPaynet.png',
      MasterCard: 'FooterMasterCard_bn.png',
      Transferencia: 'Footertransferencia_bn.png',
      Teleingreso: 'Footerteleingreso_bn.png',
      Oxxo: 'FooterOxxo.png',
      SPEI: 'Footerspei.png',
    }),
  ],
  legal: [
    {
      logo: { image: 'FooterlogMx.png', alt: '' },
      keys: ['footerMXtxt01', 'footerMXtxt02', 'footerMXtxt04'],
    },
    { keys: ['footerMXtxt03'] },
  ],
};
