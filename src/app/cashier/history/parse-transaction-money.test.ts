/*
 * Checks the text for an amount by licence, with and without withheld taxes. The rows are not
 * passed to the pipe directly but sent through `Movements.days` as a JSON reply, so amounts given
 * as text, such as '100,75', are covered as they arrive after loading.
 */
import { TestBed } from '@angular/core/testing';
import { testServer } from '../../core/http/testing';
import { Movements } from './movements';
import { ParseTransactionMoney } from './parse-transaction-money';

const [spain, mexico, colombia] = [0, 4, 21];

// Taxes of 0 as a number count as absent and give the gross '100€', whereas '0' as text counts as
// known and gives the net '80€'.
it.each([
  [spain, { Cantidad: 50 }, '50€'],
  [spain, { Cantidad: 100, CantidadNeta: 80, CantidadImpuestos: 20 }, '80€ (Retencion de 20€)'],
  [
    mexico,
    { Cantidad: 100.5, CantidadNeta: 80.25, CantidadImpuestos: 20.25 },
    '$80.25 (Deduccion de $20.25)',
  ],
  [
    colombia,
    { Cantidad: 1.25e6, CantidadNeta: 1e6, CantidadImpuestos: 250_000 },
    '$1.000.000 (Retencion de $250.000)',
  ],
  [
    spain,
    { Cantidad: '100,75', CantidadNeta: '100,25', CantidadImpuestos: '0,50' },
    '100,25€ (Retencion de 0,50€)',
  ],
  [spain, { Cantidad: 100, CantidadNeta: 100, CantidadImpuestos: 20 }, '100€'],
  [spain, { Cantidad: 100, CantidadNeta: 80, CantidadImpuestos: 0 }, '100€'],
  [spain, { Cantidad: 100, CantidadNeta: 80, CantidadImpuestos: '0' }, '80€'],
  [spain, { Cantidad: 0 }, '0€'],
  [spain, { Cantidad: '' }, ''],
])('licence %s: formats %o as "%s"', async (LICENSE_TYPE, row, text) => {
  const server = testServer({ LICENSE_TYPE });
  // Not awaited yet, because the promise can't settle before the reply is flushed below.
  const reply = TestBed.inject(Movements).days('deposit', { days: 15, state: 'all' });
  server
    .expectOne(({ url }) => url.includes('GetDeposits'))
    .flush(JSON.stringify([{ DepositPayments: [row] }]));
  const [{ DepositPayments }] = (await reply)!;
  expect(TestBed.inject(ParseTransactionMoney).transform(DepositPayments[0])).toBe(text);
});
