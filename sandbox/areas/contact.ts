import type { Call, Operations } from '../operator.ts';
import { captchaFailure, passesCaptcha } from './captcha.ts';

/** Nobody reads these messages; the list of requests shows them. */
const received = (call: Call) => (passesCaptcha(call) ? { status: 'ok' } : captchaFailure);

export const contact: Operations = {
  'GET /tvexonline/account/sendHelpMail': received,
  'GET /tvexonline/account/PhoneCallRegister': received,
};
