import { Reply, serverDate } from '../operator.ts';
import type { Call, Operations } from '../operator.ts';

/** No session is an ordinary answer: a 401 would raise the time-out alert. */
export const noSession = { status: 'ko' };

interface LoginForm {
  loginName: string;
  password: string;
}

function login({ world, session, body }: Call) {
  const { loginName, password } = body as LoginForm;
  const customer = world.customer(loginName);
  if (!customer || customer.password !== password) return { success: false, status: 'ko', errorCode: 101 };
  session.customer = customer;
  session.startedAt = world.now();
  const { username, balance, idWYB } = customer;
  return { success: true, status: 'ok', username, userName: username, balance, idWYB };
}

function logout({ session }: Call) {
  session.customer = undefined;
  session.startedAt = undefined;
  return { success: true };
}

export const session: Operations = {
  'GET /tvexonline/account/newAntiForgeryPartial': ({ session }) => {
    session.token = crypto.randomUUID();
    return new Reply(`<input name="__RequestVerificationToken" type="hidden" value="${session.token}">`);
  },
  'GET /tvexonline/account/GetCurrentUser': ({ session: { customer } }) =>
    customer
      ? {
          status: 'ok',
          success: true,
          username: customer.username,
          balance: customer.balance,
          idWYB: customer.idWYB,
        }
      : noSession,
  'GET /tvexonline/account/GetCurrentSessionStart': ({ session }) =>
    session.startedAt === undefined ? undefined : serverDate(session.startedAt),
  'POST /tvexonline/account/loginjson': login,
  'GET /tvexonline/account/logOff': logout,
  'GET /LoginServicesApi/logout': logout,
};
