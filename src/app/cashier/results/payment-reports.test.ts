import { TestBed } from '@angular/core/testing';
import { testServer } from '../../core/http/testing';
import { TrackingService } from '../../core/tracking/tracking.service';
import { Page } from '../../platform/page';
import { IconSet } from '../../ui/icon/icon-set';
import { PaymentDone } from './payment-done';
import { PaymentReports } from './payment-reports';
import { depositDone } from './request-info';

it.each([
  [{ isFirstDeposit: true }, ['DepositPaymentOK', 'FirstDeposit']],
  [{ paymentStatus: 'APPROVED' }, ['DepositPaymentOK', 'SubsequentDeposit']],
  [{ isFirstDeposit: true, paymentStatus: 'PENDING' }, ['DepositPaymentOK', 'FirstDeposit']],
  [{ paymentStatus: 'REJECTED' }, []],
  [{ paymentMethod: 754310016 }, ['DepositPaymentOK']],
])('reports a deposit with %o as %o', (facts, reported) => {
  testServer();
  const event = vi.spyOn(TestBed.inject(TrackingService), 'event').mockReturnValue();
  TestBed.inject(PaymentReports).report({
    type: 'deposit',
    track: 'DepositPaymentOK',
    amount: '50.5',
    ...facts,
  });
  expect(event.mock.calls.map(([name]) => name)).toEqual(reported);
});

it.each([
  ['once, also when back navigation opens its page again', {}, 1],
  ['not at all when the servers do not know the payment', { isUnconfirmed: true }, 0],
])('reports a result %s', async (_case, facts, times) => {
  const page = new Page('DepositPaymentOkPage', {}, () => Promise.resolve());
  const opened = { provide: Page, useValue: page };
  TestBed.configureTestingModule({ providers: [opened, { provide: IconSet, useValue: {} }] });
  testServer();
  const report = vi.spyOn(TestBed.inject(PaymentReports), 'report').mockReturnValue();
  for (let visit = 0; visit < 2; visit += 1) {
    const fixture = TestBed.createComponent(PaymentDone);
    fixture.componentRef.setInput('info', { ...depositDone, ...facts });
    await fixture.whenStable();
  }
  expect(report).toHaveBeenCalledTimes(times);
});
