import type { Limits } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';
import { privately } from './privately.ts';

function asked({ query }: Call): Limits {
  const { newAmountDay: day, newAmountWeek: week, newAmountMonth: month } = query;
  return { day: Number(day), week: Number(week), month: Number(month) };
}

function change(customer: Customer, call: Call) {
  const limits = asked(call);
  if (!Object.values(limits).every((amount) => amount > 0))
    return { StorageResponseCode: 1, StorageResponseDescription: 'Los límites no son válidos.' };
  customer.limits = limits;
  return { StorageResponseCode: 0, StorageResponseDescription: null };
}

/** Stores the limits together with the questionnaire, which must have been passed. */
function changeWithSurvey(customer: Customer, call: Call) {
  const refused = call.query.isApproved !== 'true' || change(customer, call).StorageResponseCode !== 0;
  return { StorageResponseStatus: refused ? 1 : 0 };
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
  'GET /CheckReceiveMailMvc/customization/LimitsChangeRequestStatus': privately(() => ({
    LimitsChangeRequestStatus: 'REQUIRED',
  })),
  'GET /CheckReceiveMailMvc/customization/AppendLimitsSurvey': privately(changeWithSurvey),
  'GET /tvexonline/Colombia/UpdateLimitsColombia': privately(confirmPending),
  'GET /tvexonline/Colombia/CreateSelfExclusion': privately(exclude),
  'GET /tvexonline/Colombia/RemoveSelfExclusion': privately(endExclusion),
};
