import { get, silently } from '../http/server-request';
import { number, record, text } from '../read';
import type { SuccessReply } from './replies';

export const periods = ['day', 'week', 'month'] as const;
type Period = (typeof periods)[number];

/** The maximum deposits per period: -1 means no limit, 0 the default limit. */
export type DepositLimits = Partial<Record<Period, number>>;
/** The amounts as the customer has typed them. */
export type RequestedLimits = Readonly<Record<Period, string>>;

const newAmounts = ({ day, week, month }: RequestedLimits) => ({
  newAmountDay: day,
  newAmountWeek: week,
  newAmountMonth: month,
});

const depositLimits = record<DepositLimits>({ day: number, week: number, month: number });
const storedLimits = record<{ StorageResponseCode?: number; StorageResponseDescription?: string }>({
  StorageResponseCode: number,
  StorageResponseDescription: text,
});
const storedSurvey = record<{ StorageResponseStatus?: number }>({ StorageResponseStatus: number });

export const getLimits = () => silently(get('main', 'account/GetLimits', undefined, depositLimits));

/** `StorageResponseCode` is 0 when the limits were stored. */
export const changeLimits = (limits: RequestedLimits) =>
  get('main', 'account/ChangeLimits', newAmounts(limits), storedLimits);

/** Whether the customer must pass the responsible-gaming test before the limits can be raised. */
export const limitsChangeRequestStatus = () =>
  get<{ LimitsChangeRequestStatus: 'REQUIRED' | 'NOT_REQUIRED' | 'NOT_AVAILABLE' } | null>(
    'domain',
    '/checkreceivemailmvc/customization/LimitsChangeRequestStatus',
  );

/** `StorageResponseStatus` is 0 when the answers were stored. The limits are only raised if the test was passed. */
export const changeLimitswithTest = (surveyContent: string, isApproved: boolean, limits: RequestedLimits) =>
  get(
    'domain',
    '/checkreceivemailmvc/customization/AppendLimitsSurvey',
    { surveyContent, isApproved, ...newAmounts(limits) },
    storedSurvey,
  );

/** `newDate` is the last day of the exclusion, as YYYY-MM-DD. */
export const createAutoExclusion = (newDate: string, renew: boolean) =>
  get<SuccessReply>('main', 'Colombia/CreateSelfExclusion', { newDate, renew });

export const removeAutoExclusion = () => get<SuccessReply>('main', 'Colombia/RemoveSelfExclusion');

export const updateLimitsColombia = (accept: boolean) =>
  get<SuccessReply>('main', 'Colombia/UpdateLimitsColombia', { accept });
