/*
 * Checks how live tables take in results and player counts. The first test feeds messages to a
 * single table and compares its list and its count of rounds. The second goes through the service:
 * it loads the sandbox's open tables, then sends a message about one of them, which on a desktop
 * is found by its PcGameId.
 */
import { TestBed } from '@angular/core/testing';
import { gameId } from '../../../../sandbox/casino/games.ts';
import { openTables } from '../../../../sandbox/casino/live-tables.ts';
import { testOperator } from '../../core/http/test-operator';
import { C_SocketCasino, LiveTable } from './live-tables';

it.each([
  {
    of: 'a complete list',
    sent: [
      [7, 0, 32],
      [12, 7, 0],
    ],
    numbers: [12, 7, 0],
    rounds: 1,
  },
  { of: 'only the latest result', sent: [[7, 0, 32], [12]], numbers: [12, 7, 0, 32], rounds: 1 },
  {
    of: 'known results',
    sent: [
      [7, 0, 32],
      [7, 0, 32],
    ],
    numbers: [7, 0, 32],
    rounds: 0,
  },
  { of: 'invalid numbers', sent: [[7, 99, 32], [37], [-1]], numbers: [7, 32], rounds: 0 },
  {
    of: 'more results than fit',
    sent: [Array(20).fill(5), [6]],
    numbers: [6, ...Array(10).fill(5)],
    rounds: 1,
  },
])('a table that receives $of', ({ sent, numbers, rounds }) => {
  const table = new LiveTable();
  sent.forEach((round, index) => table.addRound(round, index + 1));
  // The messages above have times from 1 upwards, so 0.5 is out of date and the 36 must change
  // neither field.
  table.addRound([36], 0.5);
  expect({ numbers: table.numbers, rounds: table.rounds }).toEqual({ numbers, rounds });
});

it('loads the open tables, and updates the one that a message is about', () => {
  testOperator(undefined, { PLATFORM: 'Desktop' });
  const tables = TestBed.inject(C_SocketCasino);
  tables.load();
  const [first, second] = openTables.map((game) => ({
    MobileGameId: gameId(game, true),
    PcGameId: gameId(game, false),
  }));
  // Read before the message is sent, so that the comparison below shows that this count was left
  // alone.
  const other = tables.table(second.PcGameId)!.players;
  const message = { ...first, UnixUtcTimeStamp: 1, PlayerCount: 1234 };
  tables.onMessage({ type: 'PlayerCount', payload: message });
  expect(tables.table(first.PcGameId)).toMatchObject({ players: 1234, min: 1, max: 5000 });
  expect(tables.table(second.PcGameId)!.players).toBe(other);
  expect(tables.table('closed')).toBeUndefined();
});
