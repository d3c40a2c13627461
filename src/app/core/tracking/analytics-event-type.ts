import type { EventName } from './event-names';

/**
 * Events that are reported as numbers. The list is complete because servers may return any of them. The application
 * itself reports a sign-up as `FinishRegister`.
 */
export enum AnalyticsEventType {
  PageLoad = 1,
  Login = 2,
  Lead = 3,
  Registration = 4,
  FirstDeposit = 5,
  SubsequentDeposit = 6,
}

/** Events that other pages of the operator report. */
type ExternalEvent =
  | 'ClickOpenDeposit'
  | 'DepositSelectPaymentMethod'
  | 'FastBetCompleted'
  | 'MiniCasinoClose'
  | 'MiniCasinoOpen';

/** The key of an event, as trackers and handlers receive it. */
export type EventKey =
  AnalyticsEventType | Exclude<EventName, keyof typeof AnalyticsEventType> | ExternalEvent;
