import { inject, Service } from '@angular/core';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../core/cookies.service';
import { GlobalVars } from '../core/global-vars';
import { LicenseType } from '../core/licence';
import { OtherTabs } from '../core/other-tabs';
import { Texts } from '../core/texts';
import { findCookieNotice, showCookieNotice } from '../pages/cookies/cookie-notice';
import { Alerts } from '../platform/alerts';
import { ModalPages } from './modal-pages';

/** Shows the cookie notice until the customer has accepted it. */
@Service()
export class CookieNotice {
  readonly #globalVars = inject(GlobalVars);
  readonly #cookies = inject(CookiesService);
  readonly #texts = inject(Texts);
  readonly #alerts = inject(Alerts);
  readonly #modalPages = inject(ModalPages);
  readonly #tabs = inject(OtherTabs);

  constructor() {
    // The customer has answered in another tab. A second answer in this tab would overwrite that choice.
    this.#tabs.on('cookies:answered', () => this.close());
  }

  /** The hosting page may have shown the notice already, and the customer may have answered it. */
  showIfDue(): void {
    // The customer may have answered in another tab since the hosting page has shown the notice.
    if (this.#cookies.getCookie(CookieNames.TolvanCookie) !== null) return this.close();
    const shown = findCookieNotice();
    if (shown) this.#handleAnswer(shown);
    else this.show();
  }

  show(): void {
    this.close();
    this.#handleAnswer(showCookieNotice(this.#globalVars.licenseType, (key) => this.#texts.of(key)));
  }

  close(): void {
    const notice = findCookieNotice();
    notice?.close('');
    notice?.remove();
  }

  /** Opens the page on which the customer chooses between categories of cookies. */
  openChoice(): void {
    this.close();
    this.#modalPages.openModalOrPage('CookiesConsentPage', {}, { backdropDismiss: false });
  }

  #handleAnswer(notice: HTMLDialogElement): void {
    const handle = () => {
      notice.remove();
      if (notice.returnValue === 'accept') this.#accept();
      if (notice.returnValue === 'choose') this.openChoice();
    };
    if (!notice.open) return handle();
    this.#alerts.trackDialog(notice);
    notice.addEventListener('close', handle);
  }

  #accept(): void {
    if (this.#globalVars.licenseType === LicenseType.Nacional)
      return this.#cookies.setCookieConsent({ customOK: true, analyticsOK: true, advertismentOK: true });
    this.#cookies.setCookie(CookieNames.TolvanCookie, 'accepted', YEAR_MILLISECONDS);
    this.#tabs.send('cookies:answered');
  }
}
