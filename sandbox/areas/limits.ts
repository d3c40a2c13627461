/*
 * Lets customers change deposit limits and exclude themselves for a time. Every operation needs a
 * login and works on fields of the customer. A change either applies at once or is split: the
 * higher values wait in pendingLimits until confirmPending accepts or drops them. An exclusion
 * stores its end and closes the customer's sessions, and it can be removed only once that end has
 * been reached.
 */
import type { Limits } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';
import { requiresLogin } from './requires-login.ts';
import { endSession } from './session.ts';

function requestedLimits({ query }: Call): Limits {
  const { newAmountDay: day, newAmountWeek: week, newAmountMonth: month } = query;
  // A missing amount becomes NaN and an empty one 0. Both fail the check for positive limits in
  // change.
  return { day: Number(day), week: Number(week), month: Number(month) };
}

const periods = ['day', 'week', 'month'] as const;

/**
 * Changes the deposit limits. In Spain all changes apply at once. Elsewhere the customer must confirm higher limits at
 * his next login.
 */
function change(customer: Customer, call: Call) {
  const limits = requestedLimits(call);
  if (!periods.every((period) => limits[period] > 0))
    return { StorageResponseCode: 1, StorageResponseDescription: 'Los límites no son válidos.' };
  const old = customer.limits;
  // Only a limit that was above zero and now grows counts as raised. Setting one where the old
  // value was 0 does not need confirmation.
  const raised = periods.filter((period) => old[period] > 0 && limits[period] > old[period]);
  if (!raised.length || call.world.licence.country === 'ES') {
    // Also drops an earlier request that still waits, so that it can't replace these newer limits
    // later.
    Object.assign(customer, { limits, pendingLimits: undefined, limitsExpired: false });
    return { StorageResponseCode: 0, StorageResponseDescription: null };
  }
  // Lower limits apply at once while raised ones keep their old value. With old limits of 600,
  // 1500 and 3000, a request for 1200, 1000 and 3000 gives 600, 1000 and 3000 for now, and all
  // three requested values wait as pending.
  customer.limits = { ...limits, ...Object.fromEntries(raised.map((period) => [period, old[period]])) };
  customer.pendingLimits = limits;
  customer.limitsExpired = true;
  const description =
    'Te pediremos que confirmes los límites más altos la próxima vez que entres. Hasta entonces valen los de ahora.';
  return { StorageResponseCode: 0, StorageResponseDescription: description };
}

/** Changes the limits after a passed test. A customer who has failed can't take it again for now. */
function changeWithSurvey(customer: Customer, call: Call) {
  if (customer.limitsTest !== 'REQUIRED') return { StorageResponseStatus: 1 };
  if (call.query.isApproved === 'true')
    return { StorageResponseStatus: change(customer, call).StorageResponseCode };
  // Anything but the text 'true' counts as a failed test. Later calls then stop at the first
  // check.
  customer.limitsTest = 'NOT_AVAILABLE';
  return { StorageResponseStatus: 0 };
}

/** The customer accepts or declines the higher limits that he has requested earlier. */
function confirmPending(customer: Customer, { query }: Call) {
  // Without a pending request, or with any other answer, the current limits stay. The request is
  // cleared in every case, so it can be answered only once.
  if (query.accept === 'true' && customer.pendingLimits) customer.limits = customer.pendingLimits;
  customer.pendingLimits = undefined;
  customer.limitsExpired = false;
  return { success: true };
}

/** The midnight at which a day (YYYY-MM-DD) begins in a time zone. */
function startOfDay(day: string, timeZone: string): number {
  // Formats the day only to learn the zone's offset on that date, including summer time. For
  // 2027-04-01 in Madrid this is +02:00, so the day begins at 22:00 UTC on 31 March.
  const withOffset = new Date(day).toLocaleString('en', { timeZone, timeZoneName: 'longOffset' });
  return Date.parse(`${day}T00:00${/[+-]\d\d:\d\d$/.exec(withOffset)?.[0]}`);
}

function exclude(customer: Customer, { query, world }: Call) {
  const until = startOfDay(query.newDate, world.licence.timeZone);
  // Written as a negation so that NaN, from a day that can't be parsed, is refused too. A test for
  // until <= now would let it pass.
  if (!(until > world.now())) return { success: false };
  customer.excludedUntil = until;
  customer.selfExclusionEnded = false;
  // This includes the session that sent the request, so the customer is logged out everywhere.
  world.sessions.ofCustomer(customer).forEach(endSession);
  return { success: true };
}

function endExclusion(customer: Customer, { world }: Call) {
  // The end itself no longer counts as excluded. A customer without an exclusion passes as well,
  // since 0 stands in for the end.
  if (world.now() < (customer.excludedUntil ?? 0)) return { success: false };
  customer.excludedUntil = undefined;
  customer.selfExclusionEnded = false;
  return { success: true };
}

/** Operations for deposit limits and self-exclusion. */
export const limits: Operations = {
  'GET /tvexonline/account/GetLimits': requiresLogin((customer) => customer.limits),
  'GET /tvexonline/account/ChangeLimits': requiresLogin(change),
  'GET /CheckReceiveMailMvc/customization/LimitsChangeRequestStatus': requiresLogin(({ limitsTest }) => ({
    LimitsChangeRequestStatus: limitsTest,
  })),
  'GET /CheckReceiveMailMvc/customization/AppendLimitsSurvey': requiresLogin(changeWithSurvey),
  'GET /tvexonline/Colombia/UpdateLimitsColombia': requiresLogin(confirmPending),
  'GET /tvexonline/Colombia/CreateSelfExclusion': requiresLogin(exclude),
  'GET /tvexonline/Colombia/RemoveSelfExclusion': requiresLogin(endExclusion),
};
