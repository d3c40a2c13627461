import type { Call, Operations } from '../operator.ts';
import { captchaFailure, passesCaptcha } from './captcha.ts';

/** Accepts a message without storing it. Tests find it in the list of requests. */
const acceptMessage = (call: Call) => (passesCaptcha(call) ? { status: 'ok' } : captchaFailure);

export const contact: Operations = {
  'GET /tvexonline/account/sendHelpMail': acceptMessage,
  'GET /tvexonline/account/PhoneCallRegister': acceptMessage,
};
