/*
 * Drives the page of a running match through a series of simulated poll replies, and checks
 * withStableIds on its own. The page tests get the page and an answer function from
 * openPolledPage, await answer with an event or with undefined for an empty reply, and then read
 * the page's signals. Bracket access gets past TypeScript's protected modifier. The order of the
 * answers matters, since the page counts empty replies in a row.
 */
import { readEvent } from '../../sportsbook/data/read-event';
import type { C_GameGroupByName } from '../../sportsbook/markets/market';
import { openPolledPage } from '../testing';
import { NowLiveDetailPage } from './now-live-detail-page';
import { withStableIds } from './polled-event';

/**
 * Locked goes on the market, not on its one result. The id falls back to the name, so markets that
 * share a name are given explicit ids.
 */
const market = (Name: string, GameType: number, NodeId = Name, Locked = false): C_GameGroupByName => ({
  NodeId,
  Name,
  GameType,
  Locked,
  CategoryInfos: [{ CategoryId: 5, CategoryName: 'Juegos' }],
  Results: [{ NodeId: `${NodeId}-1`, Odd: 2 }],
});
const names = (markets: readonly C_GameGroupByName[] = []) => markets.map(({ Name }) => Name);

it('keeps the id of a market when its first line is settled', () => {
  const [before] = withStableIds([market('Goles', 18, '0.5')]);
  const [after] = withStableIds([market('Goles', 18, '1.5')]);
  // Both ids are '18 Goles 0': type, name and the number of earlier markets with the same two in
  // that call.
  expect(after.NodeId).toBe(before.NodeId);
});

it('gives different ids to two markets of the same name', () => {
  const [one, other] = withStableIds([market('Goles', 18, '1'), market('Goles', 18, '2')]);
  expect(one.NodeId).not.toBe(other.NodeId);
});

describe('the page of a running match', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  const opened = { NodeId: '7', Name: 'Vega - Rico', SportHandle: 'tennis', isLive: true };
  const open = (more = {}) =>
    openPolledPage(NowLiveDetailPage, 'NowLiveDetailPage', { market: readEvent({ ...opened, ...more }) });

  it('shows the markets of the last reply, and locks them after two empty replies in a row', async () => {
    const { shown, answer } = await open();
    await answer({ ...opened, Games: [market('Ganador', 97), market('Juego 4', 979)] });
    await answer({ ...opened, Games: [market('Juego 5', 979), market('Ganador', 97)] });
    expect(names(shown['shownMarkets']())).toEqual(['Juego 5', 'Ganador']);
    // The first value is isOver, the others are the locks of the two markets' first lines.
    const state = () => [
      shown['isOver'](),
      ...shown['shownMarkets']()!.map(({ Results }) => Results[0].Locked),
    ];
    const games = [market('Juego 5', 979), market('Ganador', 97)];
    // The counter goes 1, 0, 1 here: the reply with games in between resets it, so neither empty
    // reply locks anything.
    for (const reply of [undefined, { ...opened, Games: games }, undefined]) {
      await answer(reply);
      expect(state()).toEqual([false, false, false]);
    }
    // This is the second empty reply in a row, because the loop ended with one.
    await answer(undefined);
    expect(state()).toEqual([true, true, true]);
    await answer({ ...opened, Games: games });
    expect(state()).toEqual([false, false, false]);
  });

  it.each([
    ['tennis', ['Juego 5', 'Total']],
    ['soccer', ['Juego 4', 'Juego 5', 'Total']],
  ])(
    'hides markets of a category without an open line only in tennis: %s shows %j',
    async (SportHandle, expected) => {
      const { shown, answer } = await open({ SportHandle });
      await answer({
        ...opened,
        SportHandle,
        Games: [
          market('Juego 4', 979, '4', true),
          market('Juego 5', 979),
          market('Total', 18, '2.5', true),
          market('Total', 18, '3.5'),
        ],
      });
      expect(names(shown['shownMarkets']())).toEqual(['Juego 4', 'Juego 5', 'Total']);
      // Leaves allMarkets, under which locked markets stay visible even in tennis. Total remains
      // because its 3.5 line is open.
      shown['category'].set(shown['categories']()![1]);
      expect(names(shown['shownMarkets']())).toEqual(expected);
    },
  );

  it('keeps the data for video and statistics that later replies leave out', async () => {
    const media = { StreamingEnabled: 'betradar', StreamingId: '3', StatisticsId: '2', LTMEnabled: true };
    const { shown, answer } = await open(media);
    await answer({ ...opened, Games: [market('Ganador', 97)] });
    expect(shown['event']()).toMatchObject(media);
    expect(shown['isTracked']()).toBe(true);
  });
});
