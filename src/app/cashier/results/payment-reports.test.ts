import { TestBed } from '@angular/core/testing';
import { testServer } from '../../frame/http/testing';
import { AnalyticsEventType } from '../../frame/tracking/analytics-event-type';
import { TrackingService } from '../../frame/tracking/tracking.service';
import { PaymentReports } from './payment-reports.service';

const { FirstDeposit, SubsequentDeposit } = AnalyticsEventType;

it.each([
  [{ isFirstDeposit: true }, [FirstDeposit]],
  [{ paymentStatus: 'APPROVED' }, [SubsequentDeposit]],
  [{ isFirstDeposit: true, paymentStatus: 'PENDING' }, []],
  [{ paymentMethod: 754310016 }, []],
])('a deposit with %o gives bonuses as %o', (facts, reported) => {
  testServer();
  const tracking = TestBed.inject(TrackingService);
  const trackEvent = vi.spyOn(tracking, 'trackEvent').mockReturnValue();
  const track = vi.spyOn(tracking, 'track').mockReturnValue();
  TestBed.inject(PaymentReports).report({
    type: 'deposit',
    track: 'DepositPaymentOK',
    amount: '50.5',
    ...facts,
  });
  expect(trackEvent).toHaveBeenCalledOnce();
  expect(track.mock.calls.map(([{ eventType }]) => eventType)).toEqual(reported);
});
