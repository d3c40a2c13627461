/*
 * Draws a picture of random digits and checks the digits that a request brings back. The session
 * links the two steps, so a picture must be requested before a check can succeed.
 */
import { Reply } from '../operator.ts';
import type { Call, Operations } from '../operator.ts';

/** Whether a request contains the digits of the session's last captcha picture. */
export const passesCaptcha = ({ session, query }: Call) =>
  session.captcha !== undefined && query.captcha === session.captcha;

export const captchaFailure = {
  success: false,
  status: 'ko',
  errCode: 'CaptchaFailure',
  errMessage: 'CaptchaFailure',
};

function picture({ session }: Call): Reply {
  // A 16-bit number is at most 65535, so five characters are enough: 42 becomes '00042'. It stays
  // a string because the check compares the zeros too.
  session.captcha = String(crypto.getRandomValues(new Uint16Array(1))[0]).padStart(5, '0');
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 56" width="160" height="56">
<rect width="160" height="56" fill="#eef1f4"/><path d="M0 40Q40 8 80 30T160 18" fill="none" stroke="#9aa5b1"/>
<text x="80" y="39" text-anchor="middle" font-family="monospace" font-size="30" letter-spacing="4" fill="#1d242c">${session.captcha}</text></svg>`;
  return new Reply(svg, { type: 'image/svg+xml' });
}

export const captcha: Operations = { 'GET /tvexonline/ViewTicket/CaptchaImage': picture };
