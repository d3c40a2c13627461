/*
 * Answers requests to reset, change or check a password, working directly on the customer records
 * in world. Resetting needs a passed captcha and no session, while changing and checking go
 * through requiresLogin, which settles bets first and hands over the session's customer.
 */
import type { Customer } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';
import { captchaFailure, passesCaptcha } from './captcha.ts';
import { requiresLogin } from './requires-login.ts';

/**
 * Compared with loginError on a reset; a customer with another login error keeps it.
 */
const blocked = 143;

/** Sends no mail and keeps the password, but unblocks a blocked account. */
function resetPassword(call: Call) {
  if (!passesCaptcha(call)) return captchaFailure;
  const name = call.query.userName ?? '';
  const hasAddress = ({ profile }: Customer) => profile.Direccion_Correo.toLowerCase() === name.toLowerCase();
  // The lookup by name goes first, and the mail address, compared without regard to case, is tried
  // when that finds nobody.
  const customer = call.world.customer(name) ?? call.world.customers.find(hasAddress);
  if (!customer) return { status: 'ko', errCode: 101 };
  if (customer.loginError === blocked) customer.loginError = undefined;
  return { status: 'ok' };
}

function changePassword(customer: Customer, { query, world }: Call) {
  // Checked before either write, so a wrong old password leaves both the password and its date as
  // they were.
  if (query.oldpassword !== customer.password) return { status: 'ko', errCode: 107 };
  customer.password = query.newpassword;
  customer.lastPassword = world.now();
  return { status: 'ok' };
}

export const isPassword = (customer: Customer, { body }: Call) =>
  (body as { password?: string }).password === customer.password;

export const password: Operations = {
  'GET /tvexonline/Account/ForgotPassword': resetPassword,
  'GET /tvexonline/account/resetpassword': requiresLogin(changePassword),
  'POST /tvexonline/Account/ValidatePassword': requiresLogin((customer, call) =>
    isPassword(customer, call)
      ? { success: true, locked: false }
      : { success: false, locked: false, message: 'La contraseña no es correcta.' },
  ),
};
