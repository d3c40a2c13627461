import type { texts } from '../../../sandbox/texts/all.ts';
import type { inEnglish } from './in-english';
import type { ownTexts } from './own-texts';

/** Texts that are the same in every language. */
type Name =
  | 'Cancel'
  | 'DNI/NIE'
  | 'Error'
  | 'El Millón de Tolvan'
  | 'Euro'
  | 'Free Bets'
  | 'HalCash'
  | 'Info'
  | 'La Tesorada'
  | 'LINKS'
  | 'NO'
  | 'OK'
  | 'Pesos'
  | 'PIN'
  | 'VANTOREL';

/** The keys of all texts: the application's own, and those of the operator's language table in the sandbox. */
export type TextKey = keyof typeof ownTexts | keyof typeof inEnglish | keyof typeof texts | Name;
