/*
 * Checks how a sent event becomes the event that the pages show, first as `readEvent` returns it
 * and then after the shaping steps of a list. The table compares only the fields it names, so a
 * new field does not break it. The second part passes the result of `readEvent` to `shapeEvent`,
 * with phone or desktop and the category as the variables.
 */
import type { C_Evento, C_Game } from './event';
import { selectColumns, shapeEvent, sixPack, special, withSixPack } from './columns';
import { readEvent } from './read-event';

/**
 * The position of an odd gives both its sort order and its id: `market(18, 3)` has one result with
 * the id "18-0".
 */
const market = (GameType: number, ...odds: number[]): C_Game => ({
  GameType,
  Results: odds.map((Odd, SortOrder) => ({ Odd, SortOrder, NodeId: `${GameType}-${SortOrder}` })),
});

const event = (values: object) => ({ NodeId: '1', SportHandle: 'soccer', ...values });

// "(J Rivas)" is taken for a pitcher but "(W)" is not, since a pitcher needs a space between two
// parts. The last two rows mark the limit of the mode: three results give "teams", four give
// "expanded".
it.each<[object, Partial<C_Evento>]>([
  [
    { Name: 'Atl%C3%A9tico%20Sur - Norte', LeagueName: 'Liga%20de%20Oro', SportName: 'F%C3%BAtbol%207' },
    {
      Name: 'Atlético Sur - Norte',
      teamHome: 'Atlético Sur',
      teamAway: 'Norte',
      LeagueName: 'Liga de Oro',
      SportName: 'Fútbol 7',
    },
  ],
  [{ Name: 'Ganador de la liga' }, { teamHome: 'Ganador de la liga', teamAway: undefined }],
  [
    { Name: undefined, Games: null },
    { teamHome: '', LeagueName: '', Games: [] },
  ],
  [
    { SportHandle: 'baseball', Name: 'Halcones (J Rivas) - Osos (P Gil Mora)' },
    { teamHome: 'Halcones', pitcherHome: 'J Rivas', teamAway: 'Osos', pitcherAway: 'P Gil Mora' },
  ],
  [
    { SportHandle: 'baseball', Name: 'Japón (W) - Osos' },
    { teamHome: 'Japón (W)', pitcherHome: undefined },
  ],
  [{ isLive: true }, { overviewScoreboard: 'regular', detailScoreboard: 'sets' }],
  [
    { isLive: true, SportHandle: 'soccer_indoor' },
    { overviewScoreboard: 'regular', detailScoreboard: '' },
  ],
  [{ Games: [null, market(1, 1, 2, 3)] }, { mode: 'teams' }],
  [{ Games: [market(1, 1, 2, 3, 4)] }, { mode: 'expanded' }],
])('reads %j', (sent, read) => {
  expect(readEvent(event(sent))).toMatchObject(read);
});

it('locks only the results of locked markets and events', () => {
  const games = [{ ...market(1, 2), Locked: true }, market(18, 3)];
  const locks = (Locked: boolean) =>
    readEvent(event({ Locked, Games: games })).Games.map(({ Results }) => Results[0].Locked);
  // The second market has no `Locked` of its own, and its result must read `false` rather than
  // `undefined`.
  expect(locks(false)).toEqual([true, false]);
  expect(locks(true)).toEqual([true, true]);
});

describe('the row of a list', () => {
  // The order matters, as each step works on the outcome of the one before. `getHomeEvent` uses
  // the same order.
  const steps = [special, sixPack, withSixPack, selectColumns];
  const shape = (sent: object, isMobile: boolean, category = 0) =>
    shapeEvent(readEvent(event({ CountryCode: 'ES', ...sent })), steps, { isMobile, category });
  const types = ({ Games }: C_Evento) => Games.map(({ GameType }) => GameType);

  it('has a column for each market type on desktops, and only the first available market on phones', () => {
    const sent = { Games: [market(5, 1), market(18, 2)] };
    // Market 5 has no column and is dropped. The first column has no market in this event, so a
    // placeholder without a `GameType` keeps its place and 18 stays in the second one.
    expect(types(shape(sent, false))).toEqual([undefined, 18]);
    expect(types(shape(sent, true))).toEqual([18]);
    // With a category chosen, even a phone keeps both markets, including 5, which has no column of
    // its own.
    expect(types(shape(sent, true, 7))).toEqual([5, 18]);
  });

  it('gives a single special bet the whole width', () => {
    // Two results are too few for `readEvent` to choose "expanded", so the mode must come from the
    // shaping steps.
    expect(shape({ Games: [market(911, 2, 3)] }, true)).toMatchObject({ isSpecial: true, mode: 'expanded' });
  });

  it('keeps all markets of the improved odds', () => {
    const sent = { SportHandle: 'mejora_la_linea', Games: [market(303, 2), market(911, 3)] };
    expect(types(shape(sent, true))).toEqual([303, 911]);
  });

  it('shows winner, most balanced handicap and total of both sides at once', () => {
    const sent = {
      SportHandle: 'american_football',
      Games: [market(97, 1.5, 2.6), market(259, 1.7, 2.2), market(259, 1.85, 1.95)],
    };
    const { sixPack: rows } = shape(sent, true);
    // Each row is one side. Of the two markets 259, the odds 1.85 and 1.95 differ by 0.1 and those
    // of the other by 0.5, so the closer pair is shown. No total was sent, which leaves "-" in the
    // last place.
    expect(rows?.map((row) => row.map(({ Odd }) => Odd))).toEqual([
      [1.5, 1.85, '-'],
      [2.6, 1.95, '-'],
    ]);
    expect(shape({ ...sent, isLive: true }, true).isSixPack).toBe(false);
  });
});
