// The shortcuts on the home page. The node ids of the sports must be those of the operator's own offer.
import type { pictures } from '../src/app/ui/icon/icon-pictures.ts';

/** The folder of the icons. */
export const folder = 'assets/img/icons-navbar';
/**
 * Builds the address of a sport's page. For example, ('Tenis', 105844399, 'tennis') gives
 * `PaisLigaPage?Name=Tenis&NodeId=105844399&SportHandle=tennis`. The name is inserted without
 * encoding, so it must not contain characters such as & or # that would end the value early.
 */
const sportLink = (name: string, id: number, handle: string) =>
  `PaisLigaPage?Name=${name}&NodeId=${id}&SportHandle=${handle}`;

/**
 * One tile: a text, a target and a picture. Both `icon` and `img` are optional, so the compiler
 * accepts an entry that has neither; whoever adds one has to supply a picture.
 */
export interface Shortcut {
  /**
   * Can be replaced for a licence in `variants`. That leaves `link` as it is: Mexico shows
   * "Soccer", while the address still carries the name "Fútbol".
   */
  readonly label: string;
  /** An icon of the icon set, and the name of the file to create. If absent, the picture `img` is used. */
  readonly icon?: readonly [picture: keyof typeof pictures, file: string];
  /**
   * The path of a picture file, written out in full. Unlike the first item of `icon`, it is not
   * checked by the compiler, so a typing error shows up only as a missing picture.
   */
  readonly img?: string;
  /**
   * A page name without a leading "#/", optionally followed by a query, as `sportLink` produces.
   */
  readonly link: string;
}

/**
 * The keys are the words in the strings of `lists` and the inner keys of `variants`. Both are
 * plain strings to the compiler, so renaming a key here means changing them by hand. `satisfies`
 * checks each entry but keeps the exact keys in the type. Entries that share a file name, such as
 * `slots` and `jackpots`, must also name the same picture, since there is one file for both.
 */
export const shortcuts = {
  live: {
    label: 'En directo',
    icon: ['en-directo-stream', 'icon-en-directo-stream'],
    link: 'DirectosPage',
  },
  soccer: {
    label: 'Fútbol',
    icon: ['soccer', 'icon-soccer'],
    link: sportLink('Fútbol', 103843409, 'soccer'),
  },
  tennis: { label: 'Tenis', icon: ['tennis', 'icon-tenis'], link: sportLink('Tenis', 105844399, 'tennis') },
  basketball: {
    label: 'Baloncesto',
    icon: ['basketball', 'icon-basketball'],
    link: sportLink('Baloncesto', 358491795, 'basketball'),
  },
  football: {
    label: 'Fútbol Americano',
    icon: ['american_football', 'icon-american_football'],
    link: sportLink('Fútbol Americano', 1025083526, 'american_football'),
  },
  baseball: {
    label: 'Béisbol',
    icon: ['baseball', 'icon-baseball'],
    link: sportLink('Beisbol', 358491926, 'baseball'),
  },
  slots: { label: 'Slots', icon: ['slots', 'icon-slots'], link: 'SlotsPage' },
  casino: { label: 'Casino', icon: ['casino', 'icon-blackjack'], link: 'CasinoPage' },
  jackpots: { label: 'Jackpots', icon: ['slots', 'icon-slots'], link: 'JackpotsPage' },
  bets: { label: 'Mis apuestas', icon: ['apuestas-83', 'icon-apuestas-83'], link: 'misApuestasPage' },
  promotions: { label: 'Promociones', icon: ['promocion', 'icon-promos'], link: 'PromotionsPage' },
  playerProps: { label: 'PlayerProps', img: `${folder}/playerprops.png`, link: 'PlayerpropsPage' },
  talent: { label: 'Tolvan Talent', img: 'assets/img/Icono-Tolvan_Talent.png', link: 'TolvanTalentPage' },
  contact: { label: 'Contacta', icon: ['contact', 'icon-contact'], link: 'ContactPage' },
} satisfies Record<string, Shortcut>;

/** The shortcuts of each licence, for visitors (0) and for logged-in customers (1). */
export const lists = {
  '0_Nacional': 'live soccer tennis basketball slots casino promotions contact',
  '1_Nacional': 'live bets soccer tennis basketball slots casino promotions contact',
  '0_Madrid': 'live soccer tennis basketball slots bets promotions contact soccer tennis basketball',
  '1_Madrid': 'live talent slots bets promotions playerProps contact soccer tennis basketball',
  '0_Mexico': 'live soccer basketball casino jackpots tennis promotions contact',
  '1_Mexico': 'live bets soccer basketball casino jackpots tennis promotions contact',
  '0_Colombia': 'live soccer basketball football casino jackpots tennis promotions contact',
  '1_Colombia': 'live bets soccer casino jackpots tennis baseball contact',
  '0_Panama': 'live soccer basketball football tennis contact',
  '1_Panama': 'live bets soccer basketball football tennis contact',
};

/** Different labels and pictures for some licences. */
export const variants: Partial<Record<string, Partial<Record<string, Partial<Shortcut>>>>> = {
  Mexico: {
    live: { label: 'En vivo' },
    soccer: { label: 'Soccer' },
    casino: { img: 'assets/img/headerHome/icon-qov.svg' },
  },
  Colombia: { live: { label: 'En vivo' } },
  Panama: { live: { label: 'En Vivo' } },
};
