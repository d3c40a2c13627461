import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../frame/global-vars';
import { testOperator } from '../frame/http/test-operator';
import { returnedResult } from './payment-result';
import { ReturnedPayments } from './returned-payments.service';

const link = (values: object) =>
  returnedResult({ result: 'success', amount: '5000', isFirstDeposit: 'true', ...values })!;

function start() {
  const visitor = testOperator();
  visitor.login('lucia');
  TestBed.inject(GlobalVars).user.username = 'lucia';
  return { visitor, returned: TestBed.inject(ReturnedPayments) };
}

beforeEach(() => sessionStorage.clear());

it('believes no link that comes out of nowhere', async () => {
  const { returned } = start();
  expect(await returned.believed(link({ idTransaction: 'FORGED' }))).toBeUndefined();
  expect(await returned.believed(link({}))).toBeUndefined();
  expect(await returned.believed(link({ result: 'error', error: 'Llame al 900' }))).toBeUndefined();
});

it('believes one link in the tab from which the customer has left for a provider', async () => {
  const { returned } = start();
  returned.expect();
  const told = link({ result: 'error', error: 'No hay saldo en la tarjeta' });
  expect(await returned.believed(told)).toBe(told);
  expect(await returned.believed(told)).toBeUndefined();

  returned.expect();
  returned.settle();
  expect(await returned.believed(told)).toBeUndefined();

  returned.expect();
  // Another tab has a store of its own.
  const tab = { ...sessionStorage };
  sessionStorage.clear();
  expect(await returned.believed(told)).toBeUndefined();
  Object.assign(sessionStorage, tab);
  expect(await returned.believed(told)).toBe(told);

  returned.expect();
  TestBed.inject(GlobalVars).user.username = 'carla';
  expect(await returned.believed(told)).toBeUndefined();
});

it('believes of a payment that the operator knows what he knows', async () => {
  const { visitor, returned } = start();
  const { transactionId } = visitor.call<{ transactionId: string }>(
    'GET',
    '/TransactionApi/Payments/CreateDeposit?username=lucia',
  );
  const movement = visitor.session.customer!.movements.find(({ id }) => id === transactionId)!;
  movement.amount = 35;
  const told = link({ idTransaction: transactionId });
  expect(await returned.believed(told)).toMatchObject({ amount: '35', paymentStatus: 'PENDING' });
  movement.state = 'Completada';
  expect(await returned.believed(told)).toMatchObject({ amount: '35', paymentStatus: undefined });
  movement.state = 'Cancelada';
  expect(await returned.believed(told)).toBeUndefined();
});
