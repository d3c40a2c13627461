/*
 * Builds an event in two passes. A record reader first gives the sent fields their types and
 * defaults, then `readEvent` derives the rest from them: teams, pitchers, names of sport and
 * league, locks, display mode and scoreboards. The derived values are spread after the sent ones
 * and replace them, so their order in the result matters. The helpers return new objects and leave
 * their arguments unchanged.
 */
import { decodeText } from '../../core/decode-text';
import { sidesOf } from '../../core/format/names';
import * as read from '../../core/read';
import type { C_Evento, C_Game, DetailScoreboard, OverviewScoreboard, ServerEvent } from './event';
import { readLiveData } from './read-live-data';
import { readMarket } from './read-market';
import { getSportNameBySportHandle } from './sport-names';

const readServerEvent = read.record<ServerEvent>({
  NodeId: read.withDefault(read.text, ''),
  ParentNodeId: read.text,
  Name: read.withDefault(read.text, ''),
  LeagueName: read.withDefault(read.text, ''),
  SportName: read.withDefault(read.text, ''),
  SportHandle: read.withDefault(read.text, ''),
  CountryCode: read.text,
  CountryName: read.text,
  StarDate: read.withDefault(read.text, ''),
  isLive: read.flag,
  Locked: read.flag,
  Priority: read.withDefault(read.number, 0),
  ChildrenCount: read.number,
  StatisticsId: read.text,
  StreamingId: read.text,
  StreamingEnabled: read.text,
  LTMEnabled: read.flag,
  liveData: read.optional(readLiveData),
  Games: read.list(readMarket),
});

/** The scoreboards of running events in lists and on their own page, by sport. */
const scoreboards: readonly [OverviewScoreboard, DetailScoreboard, readonly string[]][] = [
  ['regular', 'sets', ['soccer', 'basketball', 'american_football', 'ice_hockey']],
  [
    'regular',
    'regular',
    ['billard', 'esports', 'golf', 'handball', 'motor', 'snooker', 'darts', 'rugby', 'futsal'],
  ],
  ['regular', 'baseball', ['baseball']],
  ['regular', '', ['soccer_indoor']],
  ['sets', 'sets', ['tennis', 'tennis_clay', 'tennis_grass', 'tennis_indoor', 'table_tennis', 'badminton']],
  ['sets', 'sets', ['volleyball', 'beach_volleyball', 'beach_soccer']],
  ['', 'regular', ['']],
];

function scoreboardsOf(sport: string) {
  // The first row that lists the sport wins. A sport in no row gets two empty values, while an
  // empty handle matches the last row and gets "regular" on its own page.
  const [overviewScoreboard, detailScoreboard] = scoreboards.find(([, , sports]) =>
    sports.includes(sport),
  ) ?? ['', ''];
  return { overviewScoreboard, detailScoreboard } as const;
}

/** In baseball, the names of the teams may contain their pitchers, as in "Home (J Rivas)". */
function teamsOf(name: string, sport: string) {
  // The pattern demands a space inside the brackets: "Halcones (J Rivas)" gives the pitcher "J
  // Rivas", but "Japón (W)" stays whole. For other sports, `/$^/` matches nothing but an empty
  // text and has no group, so no pitcher is found.
  const pitcher = sport === 'baseball' ? / \((\S+ [^)]+)\)/ : /$^/;
  const sides = sidesOf(name);
  const [teamHome, teamAway] = sides.map((side) => side.replace(pitcher, ''));
  const [pitcherHome, pitcherAway] = sides.map((side) => pitcher.exec(side)?.[1]);
  // `replaceAll` throws without the `g` flag, hence the copy of the pattern. The pattern itself
  // must stay without it, as `exec` would then remember its position from one side to the next.
  // "Halcones (J Rivas) - Osos (P Gil Mora)" becomes "Halcones - Osos".
  return {
    Name: name.replaceAll(new RegExp(pitcher, 'g'), ''),
    teamHome,
    teamAway,
    pitcherHome,
    pitcherAway,
  };
}

/** Locks all results of a locked market or event. */
function lockResults(market: C_Game, eventLocked?: boolean): C_Game {
  // Market and event alone decide: a `Locked` sent with a single result is overwritten.
  const Locked = Boolean(market.Locked || eventLocked);
  return { ...market, Results: market.Results.map((result) => ({ ...result, Locked })) };
}

function modeOf([first]: readonly C_Game[]): C_Evento['mode'] {
  // Only the first market counts. An event without markets has no `first` and falls back to
  // "teams".
  const wide = first && (first.Results.length > 3 || first.DisplayTypeName === 'outrightlist');
  return wide ? 'expanded' : 'teams';
}

/** Reads an event from a reply or a link. Missing values become empty. */
export function readEvent(sent: unknown): C_Evento {
  const event = readServerEvent(sent);
  // Links contain URL-encoded names.
  const readable = (text: string) => (event.isLive ? text : decodeText(text.replaceAll('%20', ' ')));
  // The name must be decoded before it is split, because the pattern for pitchers looks for real
  // spaces, not for "%20".
  const teams = teamsOf(readable(event.Name), event.SportHandle);
  // Names sent with the live data win over those from the event name, but only inside `liveData`;
  // `teamHome` and `teamAway` keep the latter.
  const { ParticipantHome = teams.teamHome, ParticipantAway = teams.teamAway } = event.liveData ?? {};
  const Games = event.Games.map((market) => lockResults(market, event.Locked));
  // `teams` follows `event` so that its `Name`, without pitchers, replaces the sent one. Spreading
  // `undefined` or `false` adds nothing, so an event without live data gets no `liveData` from
  // here, and one that is not running gets no scoreboards.
  return {
    ...event,
    ...teams,
    SportName: readable(event.SportName) || getSportNameBySportHandle(event.SportHandle),
    LeagueName: readable(event.LeagueName),
    Games,
    mode: modeOf(Games),
    ...(event.liveData && { liveData: { ...event.liveData, ParticipantHome, ParticipantAway } }),
    ...(event.isLive && scoreboardsOf(event.SportHandle)),
  };
}
