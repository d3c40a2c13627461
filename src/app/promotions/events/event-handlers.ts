import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { attempt } from '../../core/attempt';
import { GlobalVars } from '../../core/global-vars';
import { telemetry } from '../../core/telemetry';
import { AnalyticsEventType, EventKey } from '../../core/tracking/analytics-event-type';
import { TrackingEventHandler, TrackingService } from '../../core/tracking/tracking.service';
import { SlotsBonusesService } from '../slots-bonuses.service';
import { PendingBusEvent, TolvanEventBusService } from './event-bus.service';

/** With these the customer may have come back from where something has happened. */
const initiators: readonly unknown[] = [
  AnalyticsEventType.Login,
  'betCompleted',
  'RefreshBalance',
  'AccessOnlineDeposits',
  'DepositPaymentOK',
  'openUserMenu',
  'AccessToBetHistory',
  'InitGameSlots',
  'InitGameCasino',
] satisfies EventKey[];
const pause = 60_000;

/** Reports what has happened on the servers as if it had happened here. */
@Service()
export class PendingEventsEventHandler implements TrackingEventHandler {
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #bus = inject(TolvanEventBusService);
  #lastFetch = 0;
  /** The bus sends an event again when it has missed that it was processed. */
  readonly #replayed = new Set<string>();

  handleEvent(eventType: AnalyticsEventType | string): void {
    if (!initiators.includes(eventType) || !this.isExecutionAllowed()) return;
    this.#bus.getPendingEvents().subscribe({
      next: (pending) => {
        // One that can't be reported must not take the others along.
        for (const event of pending) attempt(() => this.#replay(event));
      },
      error: noop,
    });
  }

  isExecutionAllowed(): boolean {
    const now = Date.now();
    if (!this.#globalVars.user.logged || now - this.#lastFetch < pause) return false;
    this.#lastFetch = now;
    return true;
  }

  #replay({ id: busId, eventData }: PendingBusEvent): void {
    if (this.#replayed.has(busId)) return;
    this.#replayed.add(busId);
    const { eventType, id, secondParameter, description, type, trackingData } = eventData;
    const additionalData = trackingData && complete(trackingData);
    this.#tracking.track({ eventType, id, secondParameter, description, additionalData });
    const { userId, currencyIsoCode, data } = additionalData ?? {};
    telemetry()?.trackEvent('PendingEventProcessedAndSent', {
      ...{ eventType, id, secondParameter, description, type },
      ...(additionalData && {
        trackingData_userId: userId,
        trackingData_currency: currencyIsoCode,
        trackingData_data_amount: data?.['amount'],
        trackingData_data_transactionId: data?.['transactionId'],
        trackingData_data_paymentMethod: data?.['paymentMethod'],
      }),
    });
  }
}

type TrackingData = NonNullable<PendingBusEvent['eventData']['trackingData']>;

/** Servers tell the transaction beside the data of a deposit, the application within them. */
function complete(trackingData: TrackingData): TrackingData {
  const { data, transactionId, paymentMethod } = trackingData;
  const ofData = {
    transactionId: data?.['transactionId'] || transactionId,
    paymentMethod: data?.['paymentMethod'] || paymentMethod,
  };
  return { ...trackingData, data: { ...data, ...ofData } };
}

/** Tells the casino's bonuses of each deposit. */
@Service()
export class DepositsBonusesEventHandler implements TrackingEventHandler {
  readonly #bonuses = inject(SlotsBonusesService);

  handleEvent(...[eventType, , , , , deposit]: Parameters<TrackingEventHandler['handleEvent']>): void {
    const isFirst = eventType === AnalyticsEventType.FirstDeposit;
    const { transactionId } = Object(deposit?.['data']) as { transactionId?: string };
    if ((isFirst || eventType === AnalyticsEventType.SubsequentDeposit) && transactionId)
      this.#bonuses.notifyDeposit(String(transactionId), isFirst);
  }
}

/** All that follow the events of the application, in their order. */
@Service()
export class TolvanEventHandlersFactory {
  readonly #handlers = [inject(PendingEventsEventHandler), inject(DepositsBonusesEventHandler)];

  getEventHandlers(): readonly TrackingEventHandler[] {
    return this.#handlers;
  }
}
