/*
 * Drives the withdrawal form through its rendered page against a simulated server. The main test
 * logs a customer in, fills the fields of one kind of withdrawal, clicks the button and compares
 * the order that the form emits. Along the way it checks that an immediate click is ignored and
 * that an outdated balance is loaded again. The second test covers the quick amounts.
 */
import { TestBed } from '@angular/core/testing';
import { Visitor } from '../../../../sandbox/testing.ts';
import { World } from '../../../../sandbox/world.ts';
import { tileKinds } from '../../cashier/withdrawals/withdrawal-kinds';
import type { FilledOrder } from '../../cashier/withdrawals/withdrawals';
import { GlobalVars } from '../../core/global-vars';
import { testOperator } from '../../core/http/test-operator';
import { C_User } from '../../core/models/user';
import { nextTask } from '../../platform/next-task';
import { IconSet } from '../../ui/icon/icon-set';
import { ChargeForm } from './charge-form';

/**
 * `profile` overrides fields of the customer's stored profile, `entries` maps a part of a label to
 * the text to enter, and `expected` is undefined where the form must not emit an order.
 */
type Case = readonly [
  licence: string,
  type: keyof typeof tileKinds,
  profile: object,
  entries: Record<string, string>,
  expected: Partial<FilledOrder> | undefined,
];

// Runs after a failed test too, so a faked date cannot leak into the next one.
afterEach(() => void vi.useRealTimers());

// HalCash rows without an amount expect 20. The phone number is "00034000" followed by the number
// from the profile or the field, and by nothing if both are empty. The PIN stays text, which keeps
// the leading zero of "0123".
it.each<Case>([
  ['nacional', 'HalCash', {}, { tKey: '0123' }, { amount: 20, pincode: '0123', tlf: '00034000600111222' }],
  ['nacional', 'HalCash', { NumMovil: '' }, { tKey: '0123' }, { tlf: '00034000' }],
  ['nacional', 'HalCash', { NumMovil: '' }, { tKey: '0123', pIMvl: '912345678' }, undefined],
  [
    'mexico',
    'HalCash',
    { NumMovil: '' },
    { tKey: '0123', pIMvl: '5512345678' },
    { tlf: '000340005512345678' },
  ],
  [
    'nacional',
    'HalCash',
    { NumMovil: '' },
    { tKey: '0123', pIMvl: '600333444' },
    { tlf: '00034000600333444' },
  ],
  ['nacional', 'HalCash', {}, { tKey: '123' }, undefined],
  ['nacional', 'Paypal', {}, { tImp: '25,5' }, { amount: 25.5 }],
  ['nacional', 'Paypal', {}, { tImp: '25&x' }, undefined],
  ['nacional', 'Skrill', {}, { tImp: '251' }, undefined],
  [
    'colombia',
    'BankTransfer',
    { PrimerApellido: 'Pérez-Gómez', SegundoApellido: null },
    { TCobIban: '123456', Banco: '7' },
    { incumbent: 'Lucia Pérez-Gómez', details: '7', typeaccount: 'ahorros' },
  ],
  ['colombia', 'BankTransfer', {}, { TCobIban: '12345678901234567', Banco: '7' }, undefined],
])('in %s, by %s, a customer with %o who enters %o sends %o', async (...given) => {
  const [licence, type, profile, entries, expected] = given;
  // Only the date is faked. Real timers keep running, which the waiting for the form depends on.
  vi.useFakeTimers({ toFake: ['Date'] });
  const world = new World({ licence, now: '2027-03-10T18:00:00Z', elapsed: () => 0 });
  testOperator(new Visitor(world)).login();
  TestBed.configureTestingModule({ providers: [{ provide: IconSet, useValue: {} }] });
  const customer = world.customer('lucia')!;
  // The profile of the row comes last, so its empty `NumMovil` wins over the default number.
  Object.assign(customer.profile, { NumMovil: '600111222' }, profile);
  const { balance, username } = customer;
  const user = Object.assign(new C_User(true), { username, balance });
  // Has to happen before the form is created. The same object is changed below to make the balance
  // outdated.
  TestBed.inject(GlobalVars).user = user;

  const fixture = TestBed.createComponent(ChargeForm);
  fixture.componentRef.setInput('kind', tileKinds[type]);
  let confirmed: FilledOrder | undefined;
  fixture.componentInstance.confirmed.subscribe((filled) => (confirmed = filled));
  await fixture.whenStable();
  const form = (fixture.nativeElement as HTMLElement).querySelector('form')!;
  const send = form.querySelector<HTMLElement>('.button--main')!;
  for (const [name, value] of Object.entries(entries)) {
    // Finds the field through its label, so an entry whose name is in no label fails the test at
    // once.
    const label = [...form.querySelectorAll('label')].find(({ textContent }) => textContent.includes(name))!;
    const control = label.control as HTMLInputElement;
    control.value = value;
    // Setting `value` from code fires no event, so the form would not notice the entry without
    // this one.
    control.dispatchEvent(new Event('input'));
  }
  // The second click of a double click on the tile sends nothing.
  send.click();
  await fixture.whenStable();
  expect(confirmed).toBeUndefined();
  // Moves the clock on by a second, so that the next click no longer counts as part of the double
  // click.
  vi.setSystemTime(Date.now() + 1000);
  // The balance in the application is outdated, for example after a won bet.
  user.balance = 1;
  send.click();
  TestBed.tick();
  // Checked right after rendering and before waiting, because the busy state ends with the
  // loading. An amount of 20 can only pass if the new balance replaces the 1 set above.
  if (expected) expect(send.ariaBusy, 'the balance is being loaded').toBe('true');
  await fixture.whenStable();
  await nextTask();
  // Compares only the fields that the row names; the order may contain more.
  if (expected) expect(confirmed).toMatchObject(expected);
  else expect(confirmed).toBeUndefined();
});

it('offers no quick amounts that the form would reject', async () => {
  testOperator(new Visitor(new World({ licence: 'colombia' }))).login();
  TestBed.configureTestingModule({ providers: [{ provide: IconSet, useValue: {} }] });
  // Set before the form is created. Of the three amounts, 10000 is the one that must be missing
  // below.
  TestBed.inject(GlobalVars).features.amountChargeValues = '10000;50000;100000';
  const fixture = TestBed.createComponent(ChargeForm);
  // Works on a copy, so the shared `tileKinds` stays unchanged for other tests.
  fixture.componentRef.setInput('kind', { ...tileKinds.BankTransfer, trackAmount: 'amount' });
  await fixture.whenStable();
  const amounts = (fixture.nativeElement as HTMLElement).querySelectorAll('.quick button');
  expect([...amounts].map(({ textContent }) => textContent.trim())).toEqual(['$50.000', '$100.000']);
});
