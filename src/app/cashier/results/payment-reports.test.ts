/*
 * Checks which tracking events a payment causes, when the balance is refreshed and how often a
 * result is reported. The first table calls the reporting service directly, while the others
 * render the component on a prepared page and spy on the services behind it. `openPage` has to
 * come before anything is injected, since the test module can't be configured afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { BalancesService } from '../../core/balances.service';
import { testServer } from '../../core/http/testing';
import { TrackingService } from '../../core/tracking/tracking.service';
import { Page } from '../../platform/page';
import { IconSet } from '../../ui/icon/icon-set';
import { PaymentDone } from './payment-done';
import { PaymentReports } from './payment-reports';
import { depositDone, type RequestInfo } from './request-info';

// A pending deposit is reported like an approved one, whereas a refused one stops before the first
// event. In the last row the payment method suppresses just the second event.
it.each([
  [{ isFirstDeposit: true }, ['DepositPaymentOK', 'FirstDeposit']],
  [{ paymentStatus: 'APPROVED' }, ['DepositPaymentOK', 'SubsequentDeposit']],
  [{ isFirstDeposit: true, paymentStatus: 'PENDING' }, ['DepositPaymentOK', 'FirstDeposit']],
  [{ paymentStatus: 'REJECTED' }, []],
  [{ paymentMethod: 754310016 }, ['DepositPaymentOK']],
])('reports a deposit with %o as %o', (facts, reported) => {
  testServer();
  // The mock replaces the real method, so events are recorded but not sent.
  const event = vi.spyOn(TestBed.inject(TrackingService), 'event').mockReturnValue();
  TestBed.inject(PaymentReports).report({
    type: 'deposit',
    track: 'DepositPaymentOK',
    amount: '50.5',
    ...facts,
  });
  expect(event.mock.calls.map(([name]) => name)).toEqual(reported);
});

async function show(facts: Partial<RequestInfo>): Promise<void> {
  const fixture = TestBed.createComponent(PaymentDone);
  // The facts are spread last, so a row can override the type of the finished deposit.
  fixture.componentRef.setInput('info', { ...depositDone, ...facts });
  await fixture.whenStable();
}

function openPage(): void {
  // One page object serves the whole test, so components created one after another share its
  // parameters.
  const page = new Page('DepositPaymentOkPage', {}, () => Promise.resolve());
  const opened = { provide: Page, useValue: page };
  TestBed.configureTestingModule({ providers: [opened, { provide: IconSet, useValue: {} }] });
  testServer();
}

it.each<[Partial<RequestInfo>, boolean]>([
  [{ paymentStatus: 'PENDING' }, true],
  [{ paymentStatus: 'PENDING', isUnconfirmed: true }, true],
  [{ paymentStatus: 'PENDING', type: 'withdrawal' }, false],
  [{ paymentStatus: 'REJECTED' }, false],
  [{}, false],
])('refreshes the balance until the payment %o is approved: %s', async (facts, refreshes) => {
  openPage();
  const refresh = vi.spyOn(TestBed.inject(BalancesService), 'refreshUntilApproved').mockReturnValue();
  await show(facts);
  expect(refresh).toHaveBeenCalledTimes(refreshes ? 1 : 0);
});

it.each([
  ['once, also when back navigation opens its page again', {}, 1],
  ['not at all when the servers do not know the payment', { isUnconfirmed: true }, 0],
])('reports a result %s', async (_case, facts, times) => {
  openPage();
  const report = vi.spyOn(TestBed.inject(PaymentReports), 'report').mockReturnValue();
  // The facts contain no transaction id, so the second visit is recognised by the page parameters
  // and not by the stored ids.
  for (let visit = 0; visit < 2; visit += 1) await show(facts);
  expect(report).toHaveBeenCalledTimes(times);
});
