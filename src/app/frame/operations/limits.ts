import { get, silently } from '../http/server-request';
import type { SuccessReply } from './replies';

/** The most that a customer may deposit: -1 is no limit, 0 the default one. */
export type DepositLimits = Record<'day' | 'week' | 'month', number | string>;

const newAmounts = ({ day, week, month }: DepositLimits) => ({
  newAmountDay: day,
  newAmountWeek: week,
  newAmountMonth: month,
});

export const getLimits = () => silently(get<DepositLimits>('main', 'account/GetLimits'));

/** `StorageResponseCode` is 0 when the limits were stored. */
export const changeLimits = (limits: DepositLimits) =>
  get<{ StorageResponseCode: number; StorageResponseDescription?: string | null }>(
    'main',
    'account/ChangeLimits',
    newAmounts(limits),
  );

/** Whether the customer must pass the responsible-gaming questionnaire before the limits rise. */
export const limitsChangeRequestStatus = () =>
  get<{ LimitsChangeRequestStatus: 'REQUIRED' | 'NOT_REQUIRED' | 'NOT_AVAILABLE' }>(
    'domain',
    '/checkreceivemailmvc/customization/LimitsChangeRequestStatus',
  );

export const changeLimitswithTest = (surveyContent: string, isApproved: boolean, limits: DepositLimits) =>
  get<{ StorageResponseStatus: number }>('domain', '/checkreceivemailmvc/customization/AppendLimitsSurvey', {
    surveyContent,
    isApproved,
    ...newAmounts(limits),
  });

/** `newDate` is the last day of the exclusion, as YYYY-MM-DD. */
export const createAutoExclusion = (newDate: string, renew: boolean) =>
  get<SuccessReply>('main', 'Colombia/CreateSelfExclusion', { newDate, renew });

export const removeAutoExclusion = () => get<SuccessReply>('main', 'Colombia/RemoveSelfExclusion');

export const updateLimitsColombia = (accept: boolean) =>
  get<SuccessReply>('main', 'Colombia/UpdateLimitsColombia', { accept });
