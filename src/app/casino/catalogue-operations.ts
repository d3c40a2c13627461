import type { GlobalVars } from '../core/global-vars';
import { get, silently } from '../core/http/server-request';
import { LicenseType } from '../core/licence';
import { readGames, readLobbyGames, readTickets } from './catalogue';

/** Whether to load table games or slots. Undefined for licences whose servers have no such parameter. */
const tablesFilter = (licence: LicenseType, onlyTables: boolean) =>
  [LicenseType.Nacional, LicenseType.Colombia].includes(licence) ? onlyTables : undefined;

const asNumber = (value: boolean | undefined) => (value === undefined ? undefined : Number(value));

/** The entries of the lobby: each game with a category, filter or badge that it belongs to. */
export const lobbyGames =
  (includePt: boolean) =>
  ({ isMobile, licenseType }: GlobalVars) =>
    get(
      'reports',
      'SlotGames/GetGamesByGroupId',
      { mobile: isMobile, onlyPt: tablesFilter(licenseType, includePt) },
      readLobbyGames,
    );

export const casinoGames =
  (includePt: boolean) =>
  ({ Idioma: languageCode, licenseType }: GlobalVars) =>
    get(
      'reports',
      'CasinoGames/GetCasinoGames',
      { languageCode, includept: asNumber(tablesFilter(licenseType, includePt)) },
      readGames,
    );

export const slotsGames =
  (includePt: boolean) =>
  ({ Idioma: languageCode, licenseType }: GlobalVars) =>
    get(
      'reports',
      'SlotsGames/GetSlotsGames',
      { languageCode, includept: asNumber(tablesFilter(licenseType, includePt)) },
      readGames,
    );

/** The current amounts of the jackpots of single games. */
export const jackpotTickets = silently(get('reports', 'SlotGames/GetJackpots', {}, readTickets));
