import type { texts } from '../../../sandbox/texts/all.ts';
import type { inEnglish } from './in-english';
import type { ownTexts } from './own-texts';

/** Names, which every language leaves as they are. */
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

/** What can be asked for: the application's own texts, and those of the operator's table, as the stand-in has it. */
export type TextKey = keyof typeof ownTexts | keyof typeof inEnglish | keyof typeof texts | Name;
