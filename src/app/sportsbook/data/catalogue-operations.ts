import type { GlobalVars } from '../../core/global-vars';
import { get, silently } from '../../core/http/server-request';
import { list, Reader } from '../../core/read';
import { readCountry, readSport } from './read-catalogue';

/** For the sports menu, which loads without the loading indicator, since the first page can be used meanwhile. */
export const sports = ({ Idioma }: GlobalVars) =>
  silently(get('main', 'home/GetSports', { languageCode: Idioma }, list(readSport)));

export const highlightSports = (parentid: string) => (state: GlobalVars) =>
  silently(highlights(readSport, parentid)(state));

/** The highlighted children of a node, `nodes` at most. */
export const highlights =
  <Node>(read: Reader<Node>, parentid: string, nodes?: number) =>
  ({ Idioma }: GlobalVars) =>
    get('main', 'home/gethighlights', { parentid, languageCode: Idioma, nodes }, list(read));

export const countries =
  (parentid: string) =>
  ({ Idioma }: GlobalVars) =>
    get('main', 'home/GetCountries', { parentid, languageCode: Idioma }, list(readCountry));
