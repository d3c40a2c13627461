/*
 * Checks the dialog that `showCookieNotice` builds: the policy address for two licences, and that
 * markup in the texts does not become elements.
 */
import { testServer } from '../../core/http/testing';
import { LicenseType } from '../../core/licence';
import { findCookieNotice, showCookieNotice } from './cookie-notice';

describe('the cookie notice', () => {
  beforeEach(() => {
    testServer();
    // jsdom does not implement `showModal`.
    HTMLDialogElement.prototype.showModal ??= vi.fn();
  });

  it.each([
    [LicenseType.Nacional, 'https://tolvan.test/informaci%C3%B3n-legal/politica-de-cookies'],
    [LicenseType.Mexico, 'https://tolvan.test/informaci%C3%B3n-legal/aviso-de-privacidad'],
  ])('links to the policy of licence %i, and removes markup from the texts', (licence, policy) => {
    // Each text carries a tag pair, an image and an entity, so the title has to come out as its
    // key, a no-break space and "!".
    const notice = showCookieNotice(licence, (key) => `<i>${key}</i><img src="x" onerror="alert(1)">&nbsp;!`);
    expect(notice.querySelector<HTMLAnchorElement>('a[target=_blank]')!.href).toBe(policy);
    expect(notice.querySelector('i, img')).toBeNull();
    expect(notice.textContent).toContain('uso_cookiesT\u00a0!');
    // The notice is appended to the document that both cases share, so each case takes its own
    // away.
    findCookieNotice()!.remove();
  });
});
