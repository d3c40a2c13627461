import type { Limits } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';
import { privately } from './privately.ts';

function asked({ query }: Call): Limits {
  const { newAmountDay: day, newAmountWeek: week, newAmountMonth: month } = query;
  return { day: Number(day), week: Number(week), month: Number(month) };
}

const periods = ['day', 'week', 'month'] as const;

/** In Spain all that is asked for holds at once. Elsewhere higher limits wait for the customer's word at his next login. */
function change(customer: Customer, call: Call) {
  const limits = asked(call);
  if (!periods.every((period) => limits[period] > 0))
    return { StorageResponseCode: 1, StorageResponseDescription: 'Los límites no son válidos.' };
  const old = customer.limits;
  const raised = periods.filter((period) => old[period] > 0 && limits[period] > old[period]);
  if (!raised.length || call.world.licence.country === 'ES') {
    Object.assign(customer, { limits, pendingLimits: undefined, limitsExpired: false });
    return { StorageResponseCode: 0, StorageResponseDescription: null };
  }
  customer.limits = { ...limits, ...Object.fromEntries(raised.map((period) => [period, old[period]])) };
  customer.pendingLimits = limits;
  customer.limitsExpired = true;
  const description =
    'Te pediremos que confirmes los límites más altos la próxima vez que entres. Hasta entonces valen los de ahora.';
  return { StorageResponseCode: 0, StorageResponseDescription: description };
}

/** Keeps the answers. Who has not passed stays with his limits, and is not asked again for now. */
function changeWithSurvey(customer: Customer, call: Call) {
  if (call.query.isApproved === 'true')
    return { StorageResponseStatus: change(customer, call).StorageResponseCode };
  customer.limitsTest = 'NOT_AVAILABLE';
  return { StorageResponseStatus: 0 };
}

/** The customer's word on a change that was asked for earlier. */
function confirmPending(customer: Customer, { query }: Call) {
  if (query.accept === 'true' && customer.pendingLimits) customer.limits = customer.pendingLimits;
  customer.pendingLimits = undefined;
  customer.limitsExpired = false;
  return { success: true };
}

function exclude(customer: Customer, { query, world }: Call) {
  const until = Date.parse(query.newDate);
  if (!(until > world.now())) return { success: false };
  customer.excludedUntil = until;
  customer.selfExclusionEnded = false;
  return { success: true };
}

function endExclusion(customer: Customer) {
  customer.excludedUntil = undefined;
  customer.selfExclusionEnded = false;
  return { success: true };
}

/** Deposit limits and self-exclusion. */
export const limits: Operations = {
  'GET /tvexonline/account/GetLimits': privately((customer) => customer.limits),
  'GET /tvexonline/account/ChangeLimits': privately(change),
  'GET /CheckReceiveMailMvc/customization/LimitsChangeRequestStatus': privately(({ limitsTest }) => ({
    LimitsChangeRequestStatus: limitsTest,
  })),
  'GET /CheckReceiveMailMvc/customization/AppendLimitsSurvey': privately(changeWithSurvey),
  'GET /tvexonline/Colombia/UpdateLimitsColombia': privately(confirmPending),
  'GET /tvexonline/Colombia/CreateSelfExclusion': privately(exclude),
  'GET /tvexonline/Colombia/RemoveSelfExclusion': privately(endExclusion),
};
