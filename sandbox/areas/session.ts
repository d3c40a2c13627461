/*
 * Logs customers in and out and answers who is logged in. The function `login` builds one handler
 * for each login address from a reply format and the names of the form fields, so all of them
 * share the same checks. A successful login puts the customer and the start time into the session,
 * which GetCurrentUser and GetCurrentSessionStart read later and `endSession` clears.
 */
import { settle } from '../betting/bets.ts';
import type { Customer } from '../customers.ts';
import { licenceOf } from '../licences.ts';
import { Reply } from '../operator.ts';
import type { Call, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import type { Session } from '../sessions.ts';

/** The reply without a session has status 200: a 401 would open the time-out message. */
const noSession = { status: 'ko' };

/** The encrypted password, which the automatic login sends. */
const encryptedPassword = ({ idWYB, lastPassword }: Customer) => `${idWYB}-${lastPassword}`;

/** The account endpoints and the login services use different names and date formats. */
const replyFormats = {
  // Dates go through `serverDate` here, and the names of the two flags are all in lower case.
  account: (customer: Customer) => ({
    username: customer.username,
    lastLogin: serverDate(customer.lastLogin),
    lastPassword: serverDate(customer.lastPassword),
    selfexclusion: customer.selfExclusionEnded,
    limitsexpired: customer.limitsExpired,
  }),
  // The same values as in `account`, but with ISO dates and with capitals inside the names of the
  // flags, so the two formats cannot replace each other.
  loginServices: (customer: Customer) => ({
    userName: customer.username,
    lastLogin: new Date(customer.lastLogin).toISOString(),
    lastPassword: new Date(customer.lastPassword).toISOString(),
    selfExclusion: customer.selfExclusionEnded,
    limitsExpired: customer.limitsExpired,
  }),
};

type Secret = 'password' | 'encryptedPassword';

/** Creates a login operation. `name` and `secret` are the names of its form fields. */
function login(format: keyof typeof replyFormats, name: string, secret: string, kind: Secret = 'password') {
  return ({ world, session, query, body }: Call) => {
    // Fields of the body win over those of the query. The automatic login by GET has its fields in
    // the query alone.
    const form = { ...query, ...(body as Record<string, string>) };
    const customer = world.customer(form[name] ?? '');
    // The encrypted form contains `lastPassword`, so a stored value stops matching once that date
    // changes.
    const expected = customer && (kind === 'password' ? customer.password : encryptedPassword(customer));
    // An unknown name and a wrong password give the same code, 107. The checks below run only
    // after the password has matched.
    if (!customer || form[secret] !== expected) return { success: false, status: 'ko', errorCode: 107 };
    const { loginStatus: status, balance, idWYB, activeSmsEmail, region } = customer;
    // A running exclusion comes before the account's own error. Without `excludedUntil` the
    // comparison is with 0, so `loginError` decides.
    const errorCode = world.now() < (customer.excludedUntil ?? 0) ? 112 : customer.loginError;
    if (errorCode) return { success: false, status: 'ko', errorCode };
    // A pending status such as new terms stops the login without an error code, and the session
    // stays as it was.
    if (status) return { success: false, status, license: licenceOf(region).region };

    // Must be built before `lastLogin` is overwritten below, so that the reply shows the previous
    // login and not this one.
    const loginData = replyFormats[format](customer);
    session.customer = customer;
    session.startedAt = customer.lastLogin = world.now();
    return {
      success: true,
      status: 'ok',
      balance,
      idWYB,
      activeSmsEmail,
      userRegionAux: region,
      ...loginData,
      encryptedPassword: encryptedPassword(customer),
    };
  };
}

/** Logs the customer out. The tokens of his games are no longer valid then. */
export function endSession(session: Session): void {
  // The slip stays in the session with its other fields; just its voucher and review are cleared.
  if (session.slip) Object.assign(session.slip, { voucher: undefined, review: undefined });
  session.customer = undefined;
  session.startedAt = undefined;
}

function logout({ session }: Call) {
  endSession(session);
  return { success: true };
}

export const session: Operations = {
  'GET /tvexonline/account/newAntiForgeryPartial': () =>
    new Reply(`<input name="__RequestVerificationToken" type="hidden" value="${crypto.randomUUID()}">`),
  'GET /tvexonline/account/GetCurrentUser': ({ session: { customer }, world }) => {
    if (!customer) return noSession;
    // Runs before the balance is read, so that the reply includes what settling has changed.
    settle(customer, world.offer, world.now());
    const { username, balance, idWYB } = customer;
    return { status: 'ok', success: true, username, balance, idWYB };
  },
  'GET /tvexonline/account/GetCurrentSessionStart': ({ session }) =>
    session.startedAt === undefined ? undefined : serverDate(session.startedAt),

  'POST /tvexonline/account/loginjson': login('account', 'loginName', 'password'),
  'POST /tvexonline/NativeApps/NewLogin': login('account', 'user', 'password'),
  'GET /tvexonline/NativeApps/NewAutoLogin': login(
    'account',
    'user',
    'encryptedPassword',
    'encryptedPassword',
  ),
  'POST /LoginServicesApi/login/web': login('loginServices', 'loginName', 'password'),
  'POST /LoginServicesApi/login/native': login('loginServices', 'loginName', 'password'),
  'POST /LoginServicesApi/login/native/auto': login(
    'loginServices',
    'loginName',
    'password',
    'encryptedPassword',
  ),
  'GET /tvexonline/account/logOff': logout,
  'GET /LoginServicesApi/logout': logout,
  'POST /LoginServicesApi/cookie/renamekey': () => undefined,
};
