import { serverAddress } from '../../core/http/server-bases';
import { bootConfiguration } from '../../core/globals';
import { licenceOf, LicenseType } from '../../core/licence';
import { plainText } from '../../core/plain-text';
import type { TextKey } from '../../core/text-key';
import { ignoreClicks } from '../../platform/ignore-clicks';

/** Where the operator tells all about cookies. */
export const cookiePolicyOf = (licence: LicenseType): string =>
  bootConfiguration().COOKIE_POLICY_URL || serverAddress('domain') + licenceOf(licence).cookiePolicy;

/** The one that is on the screen, or that the customer has answered before the application could hear him. */
export const findCookieNotice = () => document.querySelector<HTMLDialogElement>('dialog.cookie-notice');

function link(text: string, href: string, more: Partial<HTMLAnchorElement>): HTMLAnchorElement {
  return Object.assign(document.createElement('a'), { textContent: plainText(text), href }, more);
}

/**
 * Shows the notice about cookies over everything else. It needs nothing of the application, so that the hosting page
 * can show it first. `returnValue` tells how it was closed: "accept", or "choose" for the page of that name.
 */
export function showCookieNotice(licence: LicenseType, say: (key: TextKey) => string): HTMLDialogElement {
  const policy = link(say('ftCookies'), cookiePolicyOf(licence), { target: '_blank' });
  const choice = link(say('uso_cookiesES_title'), '#/CookiesConsentPage', { className: 'footer-link' });
  const acceptance = say('tAccept').toUpperCase();
  // Only the Spanish licence lets the customer choose.
  const choosing = licence === LicenseType.Nacional;
  const bold = Object.assign(document.createElement('b'), { textContent: acceptance });
  const parts = choosing
    ? [say('uso_cookiesES'), bold, say('uso_cookiesES02'), choice, say('uso_cookiesES03'), policy]
    : [say('uso_cookies'), policy];

  const notice = document.createElement('dialog');
  notice.className = 'cookie-notice';
  notice.setAttribute('role', 'alertdialog');
  notice.setAttribute('aria-labelledby', 'cookie-notice-title');
  notice.setAttribute('aria-describedby', 'cookie-notice-text');
  // Only an answer closes it.
  notice.setAttribute('closedby', 'none');
  notice.addEventListener('cancel', (event) => event.preventDefault());
  notice.innerHTML = `
    <form method="dialog">
      <h2 id="cookie-notice-title"></h2>
      <p id="cookie-notice-text"></p>
      <button class="button button--main" value="accept" autofocus></button>
    </form>`;
  notice.querySelector('h2')!.textContent = plainText(say('uso_cookiesT'));
  notice.querySelector('button')!.textContent = choosing ? acceptance : 'OK';
  const text = notice.querySelector('p')!;
  for (const part of parts)
    text.append(typeof part === 'string' ? plainText(part) : part, part === choice ? '. ' : ' ');
  text.lastChild!.textContent = '.';
  choice.addEventListener('click', (event) => {
    // The address names what the customer has come for, and the application may have yet to read it.
    event.preventDefault();
    notice.close('choose');
  });
  document.body.append(notice);
  notice.showModal();
  ignoreClicks({ within: notice, isHarmless: true });
  return notice;
}
