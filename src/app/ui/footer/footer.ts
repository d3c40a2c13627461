import type { TextKey } from '../../core/text-key';
import type { RouteName } from '../../platform/page-name';

/** Where a link leads. */
export interface Target {
  /** A page of the application … */
  readonly page?: RouteName;
  readonly params?: Readonly<Record<string, string>>;
  /** … or an address: another site's, the customer service's ("mailto:", "tel:"). */
  readonly href?: string;
  /** Stays in the browser, also in the native shells: in a new tab, or in place of the application. */
  readonly plain?: 'new tab' | 'same tab';
}

/** Shown to visitors who have not logged in, or on the web but not in the native shells. */
export type Audience = 'visitors' | 'web';

/** A picture under "assets/img". */
export interface Mark {
  readonly image: string;
  readonly alt: string;
  readonly link?: Target;
  readonly only?: Audience;
}

export interface FooterLink extends Target {
  /** Keys of the language table, or words that are the same in every language. */
  readonly text: string | readonly string[];
  /** Every word begins with a capital letter; a title has no other capitals. */
  readonly capitals?: 'words' | 'title';
  /** Belongs to the link before, and has no dash of its own. */
  readonly continues?: true;
  readonly only?: Audience;
}

export interface LegalText {
  /** Their texts stand after one another. */
  readonly keys: readonly TextKey[];
  readonly markup?: true;
  readonly large?: true;
  /** The key of who holds the rights. */
  readonly copyright?: TextKey;
  readonly mark?: Mark;
}

/** What a licence shows at the foot of every page. */
export interface Footer {
  /** Where desktops get the application. */
  readonly apps?: readonly Mark[];
  /** Sponsors, brands, contact and social networks: each group has a line of its own on phones. */
  readonly badges: readonly (readonly Mark[])[];
  /** About the operator, its products, betting, help. */
  readonly sections: readonly (readonly FooterLink[])[];
  /** The links begin with a dash. */
  readonly dashes?: true;
  readonly payments?: readonly Mark[];
  readonly authorities?: readonly Mark[];
  /** The key of a text beside their marks. */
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

export const marks = {
  chat: { image: 'icon-chat.png', alt: 'Chat', link: { page: 'ContactPage' } },
  sponsor: { image: 'sponsor-velmora.png', alt: 'Tolvan-Velmora' },
  shops: { image: 'footer-shops.png', alt: 'Book Tolvan' },
  /** Named by its site. */
  site: (image: string, href: string): Mark => ({ image, alt: href.split('/')[2], link: { href } }),
  socialNetworks: (site: { instagram: string; twitter: string; facebook: string }): readonly Mark[] => [
    { image: 'icon-istagram.png', alt: 'Instagram', link: { href: site.instagram } },
    { image: 'icon-twitter.png', alt: 'Twitter', link: { href: site.twitter } },
    { image: 'icon-facebook.png', alt: 'Facebook', link: { href: site.facebook } },
  ],
} satisfies Record<string, Mark | ((...values: never[]) => Mark | readonly Mark[])>;

/** Pictures that are no links: payment methods, brands. */
export const pictures = (files: Readonly<Record<string, string>>): readonly Mark[] =>
  Object.entries(files).map(([alt, image]) => ({ alt, image }));
