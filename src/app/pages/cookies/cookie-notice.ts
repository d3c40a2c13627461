import { serverAddress } from '../../core/http/server-bases';
import { bootConfiguration } from '../../core/globals';
import { licenceOf, LicenseType } from '../../core/licence';
import { plainText } from '../../core/plain-text';
import type { TextKey } from '../../core/text-key';
import { ignoreClicks } from '../../platform/ignore-clicks';

/** The address of the operator's cookie policy. */
export const cookiePolicyOf = (licence: LicenseType): string =>
  bootConfiguration().COOKIE_POLICY_URL || serverAddress('domain') + licenceOf(licence).cookiePolicy;

/** Finds the notice in the page. The customer may have closed it before the application was loaded. */
export const findCookieNotice = () => document.querySelector<HTMLDialogElement>('dialog.cookie-notice');

function link(text: string, href: string, attributes: Partial<HTMLAnchorElement>): HTMLAnchorElement {
  return Object.assign(document.createElement('a'), { textContent: plainText(text), href }, attributes);
}

/**
 * Shows the cookie notice above everything else. The function uses no service, so that the hosting page can call it
 * before the application is loaded. The dialog's `returnValue` is "accept", or "choose" to open the cookie settings.
 */
export function showCookieNotice(licence: LicenseType, textOf: (key: TextKey) => string): HTMLDialogElement {
  const policy = link(textOf('ftCookies'), cookiePolicyOf(licence), { target: '_blank' });
  const choice = link(textOf('uso_cookiesES_title'), '#/CookiesConsentPage', { className: 'footer-link' });
  const acceptance = textOf('tAccept').toUpperCase();
  const hasChoice = licence === LicenseType.Nacional;
  const bold = Object.assign(document.createElement('b'), { textContent: acceptance });
  const parts = hasChoice
    ? [textOf('uso_cookiesES'), bold, textOf('uso_cookiesES02'), choice, textOf('uso_cookiesES03'), policy]
    : [textOf('uso_cookies'), policy];

  const notice = document.createElement('dialog');
  notice.className = 'cookie-notice';
  notice.setAttribute('role', 'alertdialog');
  notice.setAttribute('aria-labelledby', 'cookie-notice-title');
  notice.setAttribute('aria-describedby', 'cookie-notice-text');
  // The dialog closes only by its buttons, not by Escape or a click outside.
  notice.setAttribute('closedby', 'none');
  notice.addEventListener('cancel', (event) => event.preventDefault());
  notice.innerHTML = `
    <form method="dialog">
      <h2 id="cookie-notice-title"></h2>
      <p id="cookie-notice-text"></p>
      <button class="button button--main" value="accept" autofocus></button>
    </form>`;
  notice.querySelector('h2')!.textContent = plainText(textOf('uso_cookiesT'));
  notice.querySelector('button')!.textContent = hasChoice ? acceptance : 'OK';
  const text = notice.querySelector('p')!;
  for (const part of parts)
    text.append(typeof part === 'string' ? plainText(part) : part, part === choice ? '. ' : ' ');
  text.lastChild!.textContent = '.';
  choice.addEventListener('click', (event) => {
    // The address bar must keep the address of the requested page, which the application may not have read yet.
    event.preventDefault();
    notice.close('choose');
  });
  document.body.append(notice);
  notice.showModal();
  ignoreClicks({ within: notice, isHarmless: true });
  return notice;
}
