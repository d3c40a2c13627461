import { inject, Service } from '@angular/core';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../core/cookies.service';
import { GlobalVars } from '../core/global-vars';
import { LicenseType } from '../core/licence';
import { OtherTabs } from '../core/other-tabs';
import { Texts } from '../core/texts';
import { presentNotice, showCookieNotice } from '../pages/cookies/cookie-notice';
import { Alerts } from '../platform/alerts';
import { ModalPages } from './modal-pages';

/** Tells about cookies until the customer has agreed. */
@Service()
export class CookieNotice {
  readonly #globalVars = inject(GlobalVars);
  readonly #cookies = inject(CookiesService);
  readonly #texts = inject(Texts);
  readonly #alerts = inject(Alerts);
  readonly #modalPages = inject(ModalPages);
  readonly #tabs = inject(OtherTabs);

  constructor() {
    // Its button would replace what the customer has just chosen elsewhere.
    this.#tabs.on('cookies:answered', () => this.close());
  }

  /** The hosting page may have shown it already, and the customer may have answered. */
  showIfDue(): void {
    // Another tab may have got the answer since the hosting page has asked.
    if (this.#cookies.getCookie(CookieNames.TolvanCookie) !== null) return this.close();
    const early = presentNotice();
    if (early) this.#follow(early);
    else this.show();
  }

  show(): void {
    this.close();
    this.#follow(showCookieNotice(this.#globalVars.licenseType, (key) => this.#texts.of(key)));
  }

  close(): void {
    const notice = presentNotice();
    notice?.close('');
    notice?.remove();
  }

  /** The page on which the customer chooses between the kinds of cookies. */
  openChoice(): void {
    this.close();
    this.#modalPages.openModalOrPage('CookiesConsentPage', {}, { backdropDismiss: false });
  }

  #follow(notice: HTMLDialogElement): void {
    const take = () => {
      notice.remove();
      if (notice.returnValue === 'accept') this.#accept();
      if (notice.returnValue === 'choose') this.openChoice();
    };
    if (!notice.open) return take();
    this.#alerts.trackDialog(notice);
    notice.addEventListener('close', take);
  }

  #accept(): void {
    if (this.#globalVars.licenseType === LicenseType.Nacional)
      return this.#cookies.setCookieConsent({ customOK: true, analyticsOK: true, advertismentOK: true });
    this.#cookies.setCookie(CookieNames.TolvanCookie, 'accepted', YEAR_MILLISECONDS);
    this.#tabs.send('cookies:answered');
  }
}
