import { bootConfiguration } from '../core/globals';
import type { GlobalVars } from '../core/global-vars';
import { stringFormat } from '../core/string-format';

/** Reports a sign-up to the advertising network, if the customer has consented to advertising cookies. */
export function sendSignUpPixel(event: 'complete_registration' | 'Lead', { cookies }: GlobalVars): void {
  const { SIGN_UP_PIXEL_URL } = bootConfiguration();
  if (SIGN_UP_PIXEL_URL && cookies.advertismentOK) new Image().src = stringFormat(SIGN_UP_PIXEL_URL, [event]);
}
