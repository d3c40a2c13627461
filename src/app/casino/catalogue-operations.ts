import type { GlobalVars } from '../core/global-vars';
import { get, silently } from '../core/http/server-request';
import { LicenseType } from '../core/licence';
import { readGames, readLobbyGames, readTickets } from './catalogue';

/** Whether the tables of the casino are asked for or the slots; only these licences tell them apart. */
const tables = (licence: LicenseType, wanted: boolean) =>
  [LicenseType.Nacional, LicenseType.Colombia].includes(licence) ? wanted : undefined;

const asNumber = (wanted: boolean | undefined) => (wanted === undefined ? undefined : Number(wanted));

/** Which games are shown where. */
export const lobbyGames =
  (includePt: boolean) =>
  ({ isMobile, licenseType }: GlobalVars) =>
    get(
      'reports',
      'SlotGames/GetGamesByGroupId',
      { mobile: isMobile, onlyPt: tables(licenseType, includePt) },
      readLobbyGames,
    );

export const casinoGames =
  (includePt: boolean) =>
  ({ Idioma: languageCode, licenseType }: GlobalVars) =>
    get(
      'reports',
      'CasinoGames/GetCasinoGames',
      { languageCode, includept: asNumber(tables(licenseType, includePt)) },
      readGames,
    );

export const slotsGames =
  (includePt: boolean) =>
  ({ Idioma: languageCode, licenseType }: GlobalVars) =>
    get(
      'reports',
      'SlotsGames/GetSlotsGames',
      { languageCode, includept: asNumber(tables(licenseType, includePt)) },
      readGames,
    );

/** What the jackpots of single games stand at. */
export const jackpotTickets = silently(get('reports', 'SlotGames/GetJackpots', {}, readTickets));
