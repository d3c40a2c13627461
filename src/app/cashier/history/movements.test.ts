/*
 * Runs `Movements.list` against a simulated operator and compares two things: which requests were
 * sent, and which rows came back in which order. Each row is reduced to a short code, so a whole
 * list fits into one string.
 */
import { TestBed } from '@angular/core/testing';
import type { Movement } from '../../../../sandbox/cashier/movements.ts';
import { Visitor } from '../../../../sandbox/testing.ts';
import { World } from '../../../../sandbox/world.ts';
import { testOperator } from '../../core/http/test-operator';
import { isCancellable, Movements, type MovementFilter } from './movements';

const day = 24 * 60 * 60 * 1000;
const now = Date.parse('2027-03-10T18:00:00Z');

// A code is the first letter of the type, the age in days and a mark for pending rows: '!' if
// cancellable, '?' if not. 'C3!' is a pending withdrawal from three days ago.
it.each<[string, Partial<MovementFilter>, string[], string]>([
  ['all of them', {}, ['GetDeposits', 'GetPayments'], 'D3 C3! D5? C8 D20'],
  ['deposits', { kind: 'deposit' }, ['GetDeposits'], 'D3 D5? D20'],
  ['withdrawals of a week', { kind: 'withdrawals', days: 7 }, ['GetPayments'], 'C3!'],
  ['pending ones', { state: 'Pendiente' }, ['GetDeposits', 'GetPayments'], 'C3! D5?'],
])('lists %s, newest first, deposits before withdrawals', async (_case, filter, requests, expected) => {
  const visitor = new Visitor(new World({ now, elapsed: () => 0 }));
  visitor.login();
  const movement = (kind: Movement['kind'], days: number, state: Movement['state'] = 'Completada') => ({
    ...visitor.world.customer('lucia')!.movements[0],
    ...{ kind, time: now - days * day, state },
  });
  // Deliberately unsorted. The withdrawal of day 3 stands before the deposit of day 3, yet 'D3' is
  // expected before 'C3!'.
  const movements = [
    movement('withdrawal', 3, 'Pendiente'),
    movement('withdrawal', 8),
    movement('deposit', 20),
    movement('deposit', 3),
    movement('deposit', 5, 'Pendiente'),
  ];
  visitor.world.patch({ customer: { movements } }, visitor.session);
  const sent: string[] = [];
  testOperator(visitor, {}, (reply, url) => {
    sent.push(/\w+(?=\?)/.exec(url)![0]);
    return reply;
  });
  const rows = (await TestBed.inject(Movements).list({ days: 90, state: 'all', kind: 'all', ...filter }))!;
  const summary = rows.map((row) => {
    const mark = row.Estado === 'Pendiente' ? (isCancellable(row) ? '!' : '?') : '';
    // The first run of digits in `Fecha` is a time in milliseconds, so subtracting it from `now`
    // and dividing by `day` gives back the age.
    return row.Tipo![0] + (now - Number(/\d+/.exec(row.Fecha))) / day + mark;
  });
  expect([sent, summary.join(' ')]).toEqual([requests, expected]);
});
