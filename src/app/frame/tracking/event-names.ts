/**
 * These events travel as numbers. Servers may send any of them back, so all have their names here; what the
 * application reports of a sign-up is `FinishRegister`.
 */
export enum AnalyticsEventType {
  PageLoad = 1,
  Login = 2,
  Lead = 3,
  Registration = 4,
  FirstDeposit = 5,
  SubsequentDeposit = 6,
}

export type EventName = string;
