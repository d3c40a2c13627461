import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { attempt } from '../../core/attempt';
import { GlobalVars } from '../../core/global-vars';
import { telemetry } from '../../core/telemetry';
import { AnalyticsEventType, EventKey } from '../../core/tracking/analytics-event-type';
import { TrackingEventHandler, TrackingService } from '../../core/tracking/tracking.service';
import { SlotsBonusesService } from '../slots-bonuses.service';
import { PendingBusEvent, TolvanEventBusService } from './event-bus.service';

/** Events after which the customer may have completed something on another page or server. */
const triggers: readonly unknown[] = [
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
const minIntervalMs = 60_000;

/** Tracks events that have happened on the servers as if they had happened in the application. */
@Service()
export class PendingEventsEventHandler implements TrackingEventHandler {
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #bus = inject(TolvanEventBusService);
  #lastFetch = 0;
  /** The bus sends an event again if the request that marks it as processed was lost. */
  readonly #trackedIds = new Set<string>();

  handleEvent(eventType: AnalyticsEventType | string): void {
    if (!triggers.includes(eventType) || !this.isExecutionAllowed()) return;
    this.#bus.getPendingEvents().subscribe({
      next: (pending) => {
        // An event that can't be tracked must not stop the others.
        for (const event of pending) attempt(() => this.#trackPending(event));
      },
      error: noop,
    });
  }

  isExecutionAllowed(): boolean {
    const now = Date.now();
    if (!this.#globalVars.user.logged || now - this.#lastFetch < minIntervalMs) return false;
    this.#lastFetch = now;
    return true;
  }

  #trackPending({ id: busId, eventData }: PendingBusEvent): void {
    if (this.#trackedIds.has(busId)) return;
    this.#trackedIds.add(busId);
    const { eventType, id, secondParameter, description, type, trackingData } = eventData;
    const additionalData = trackingData && withTransactionFields(trackingData);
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

/** Copies the fields of the transaction into `data`, where the application's own events have them. */
function withTransactionFields(trackingData: TrackingData): TrackingData {
  const { data, transactionId, paymentMethod } = trackingData;
  const transactionFields = {
    transactionId: data?.['transactionId'] || transactionId,
    paymentMethod: data?.['paymentMethod'] || paymentMethod,
  };
  return { ...trackingData, data: { ...data, ...transactionFields } };
}

/** Notifies the casino's bonus platform of each deposit. */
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

/** The handlers of all tracked events, in the order in which they are called. */
@Service()
export class TolvanEventHandlersFactory {
  readonly #handlers = [inject(PendingEventsEventHandler), inject(DepositsBonusesEventHandler)];

  getEventHandlers(): readonly TrackingEventHandler[] {
    return this.#handlers;
  }
}
