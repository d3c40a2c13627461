import type { Customer } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';
import { captchaFailure, passesCaptcha } from './captcha.ts';
import { privately } from './privately.ts';

const blocked = 143;

/** No mail leaves the stand-in: the password stays, and an account that was blocked opens again. */
function forgot(call: Call) {
  if (!passesCaptcha(call)) return captchaFailure;
  const name = call.query.userName ?? '';
  const isHis = ({ profile }: Customer) => profile.Direccion_Correo.toLowerCase() === name.toLowerCase();
  const customer = call.world.customer(name) ?? call.world.customers.find(isHis);
  if (!customer) return { status: 'ko', errCode: 101 };
  if (customer.loginError === blocked) customer.loginError = undefined;
  return { status: 'ok' };
}

function change(customer: Customer, { query, world }: Call) {
  if (query.oldpassword !== customer.password) return { status: 'ko', errCode: 107 };
  customer.password = query.newpassword;
  customer.lastPassword = world.now();
  return { status: 'ok' };
}

export const isPassword = (customer: Customer, { body }: Call) =>
  (body as { password?: string }).password === customer.password;

export const password: Operations = {
  'GET /tvexonline/Account/ForgotPassword': forgot,
  'GET /tvexonline/account/resetpassword': privately(change),
  'POST /tvexonline/Account/ValidatePassword': privately((customer, call) =>
    isPassword(customer, call)
      ? { success: true, locked: false }
      : { success: false, locked: false, message: 'La contraseña no es correcta.' },
  ),
};
