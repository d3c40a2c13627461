import type { EventName } from './event-names';

/**
 * These travel as numbers. Servers may send back any of them, so all have their names here; what the application itself
 * tells of a sign-up is `FinishRegister`.
 */
export enum AnalyticsEventType {
  PageLoad = 1,
  Login = 2,
  Lead = 3,
  Registration = 4,
  FirstDeposit = 5,
  SubsequentDeposit = 6,
}

/** The trackers know these too, from other pages of the operator. */
type OutsideEvent =
  | 'ClickOpenDeposit'
  | 'DepositSelectPaymentMethod'
  | 'FastBetCompleted'
  | 'MiniCasinoClose'
  | 'MiniCasinoOpen';

/** An event as it reaches whoever listens. */
export type EventKey =
  AnalyticsEventType | Exclude<EventName, keyof typeof AnalyticsEventType> | OutsideEvent;
