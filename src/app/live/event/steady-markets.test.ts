/*
 * Checks that named gives markets ids that last from one reply to the next, and that
 * marketsInPlace uses these ids to merge a new reply into the shown list without moving anything.
 */
import type { C_GameGroupByName } from '../../sportsbook/markets/market';
import { marketsInPlace, named } from './steady-markets';

const market = (Name: string, GameType: number, NodeId = Name): C_GameGroupByName => ({
  NodeId,
  Name,
  GameType,
  Results: [{ NodeId: `${NodeId}-1`, Odd: 2, Locked: false }],
});
const names = (markets: readonly C_GameGroupByName[]) => markets.map(({ Name }) => Name);

it('knows a market again after its first line is decided', () => {
  const [before] = named([market('Goles', 18, '0.5')]);
  const [after] = named([market('Goles', 18, '1.5')]);
  expect(after.NodeId).toBe(before.NodeId);
});

it('shows every market, even two of one name', () => {
  const both = named([market('Goles', 18, '1'), market('Goles', 18, '2')]);
  expect(marketsInPlace([], both)).toHaveLength(2);
  expect(marketsInPlace(both, both)).toEqual(both);
});

it('moves no market when others come and go', () => {
  const shown = named([market('Ganador', 1), market('Juego 4', 979), market('Primer gol', 7)]);
  // Ganador is found by id, Juego 5 takes the place of Juego 4 through their common type 979,
  // Primer gol stays but locked, and Tarjetas goes last.
  const now = named([market('Tarjetas', 9), market('Juego 5', 979), market('Ganador', 1)]);
  const next = marketsInPlace(shown, now);
  expect(names(next)).toEqual(['Ganador', 'Juego 5', 'Primer gol', 'Tarjetas']);
  expect(next[2].Results[0].Locked).toBe(true);
  // A market that is fully locked is returned as the same object.
  expect(marketsInPlace(next, now)[2]).toBe(next[2]);
});
