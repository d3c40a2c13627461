import type { TextKey } from '../../core/text-key';
import type { RouteName } from '../../platform/page-name';

/** The target of a link: either `page` or `href` is set. */
export interface Target {
  readonly page?: RouteName;
  readonly params?: Readonly<Record<string, string>>;
  /** An external address, also "mailto:" or "tel:". */
  readonly href?: string;
  /** Opens the link in a tab of the browser instead of the in-app browser of the native shells. */
  readonly openIn?: 'new tab' | 'same tab';
}

/** "visitors" are users who have not logged in; "web" excludes the native shells. */
export type Audience = 'visitors' | 'web';

export interface Logo {
  /** The file under "assets/img". */
  readonly image: string;
  readonly alt: string;
  readonly link?: Target;
  readonly only?: Audience;
}

export interface FooterLink extends Target {
  /** Text keys, or texts that are not translated. */
  readonly text: string | readonly string[];
  /** "words" capitalizes every word; "title" also makes all other letters lower case. */
  readonly capitals?: 'words' | 'title';
  /** The link belongs to the previous one and gets no dash. */
  readonly continues?: true;
  readonly only?: Audience;
}

export interface LegalText {
  /** The texts are joined to one paragraph. */
  readonly keys: readonly TextKey[];
  readonly markup?: true;
  readonly large?: true;
  /** The owner of the copyright. */
  readonly copyright?: TextKey;
  readonly logo?: Logo;
}

/** The footer of one licence. */
export interface Footer {
  /** Links to the app stores, shown on desktops only. */
  readonly apps?: readonly Logo[];
  /** Sponsors, brands, contact and social networks. On phones each group has its own line. */
  readonly badges: readonly (readonly Logo[])[];
  /** Four lists: about the operator, products, betting, help. */
  readonly sections: readonly (readonly FooterLink[])[];
  /** Shows a dash before each link. */
  readonly dashes?: true;
  readonly payments?: readonly Logo[];
  readonly authorities?: readonly Logo[];
  /** A text beside the logos of the authorities. */
  readonly warning?: TextKey;
  readonly clock?: 'always' | 'desktop';
  readonly legal: readonly LegalText[];
}

const information = (text: string, type: string): FooterLink => ({
  text,
  page: 'InformationPage',
  params: { type },
});

export const links = {
  information,
  cookies: information('ftCookies', 'infocookie'),
  deposits: information('inscripW', 'infodeposits'),
  howToBet: information('uPBet', 'howbet'),
  tools: [
    { text: 'bettingOptions', page: 'CuotaTypePage', only: 'visitors' },
    { text: 'uPTicket', page: 'CheckTicketPage', only: 'visitors' },
  ],
  help: [
    { text: 'ayuda', page: 'HelpPage' },
    { text: 'iSubT', page: 'LanguagePage', only: 'visitors' },
  ],
  download: { text: 'downloadApp', page: 'DownloadApp' },
  mail: (text: string, address: string): FooterLink => ({ text: [text, address], href: `mailto:${address}` }),
} satisfies Record<string, FooterLink | readonly FooterLink[] | ((...values: never[]) => FooterLink)>;

export const logos = {
  chat: { image: 'icon-chat.png', alt: 'Chat', link: { page: 'ContactPage' } },
  sponsor: { image: 'sponsor-velmora.png', alt: 'Tolvan-Velmora' },
  shops: { image: 'footer-shops.png', alt: 'Book Tolvan' },
  /** The alternative text is the host name of the link. */
  site: (image: string, href: string): Logo => ({ image, alt: href.split('/')[2], link: { href } }),
  socialNetworks: (site: { instagram: string; twitter: string; facebook: string }): readonly Logo[] => [
    { image: 'icon-istagram.png', alt: 'Instagram', link: { href: site.instagram } },
    { image: 'icon-twitter.png', alt: 'Twitter', link: { href: site.twitter } },
    { image: 'icon-facebook.png', alt: 'Facebook', link: { href: site.facebook } },
  ],
} satisfies Record<string, Logo | ((...values: never[]) => Logo | readonly Logo[])>;

/** Logos of payment methods and brands, by their alternative texts. */
export const logosWithoutLinks = (files: Readonly<Record<string, string>>): readonly Logo[] =>
  Object.entries(files).map(([alt, image]) => ({ alt, image }));
