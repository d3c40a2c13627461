import type { GlobalVars } from '../../frame/global-vars';
import { get } from '../../frame/http/server-request';
import type { C_Country, C_Sport, HighlightedSport } from './catalogue';

export const sports = ({ Idioma }: GlobalVars) =>
  get<C_Sport[]>('main', 'home/GetSports', { languageCode: Idioma });

/** The highlighted nodes below another one, `nodes` at most. */
export const highlights =
  <Node = HighlightedSport>(parentid: string, nodes?: number) =>
  ({ Idioma }: GlobalVars) =>
    get<Node[]>('main', 'home/gethighlights', { parentid, languageCode: Idioma, nodes });

export const countries =
  (parentid: string) =>
  ({ Idioma }: GlobalVars) =>
    get<C_Country[]>('main', 'home/GetCountries', { parentid, languageCode: Idioma });
