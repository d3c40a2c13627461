/*
 * Shows an alert about cookies and records the customer's answer. The alert on display is held in
 * one field, which showing, closing and opening the detailed choice all go through, so an earlier
 * notice is dismissed before the next is created. The licence decides the look, the button text
 * and what agreeing stores. An answer announced by another tab closes the notice here.
 */
import { inject, Service } from '@angular/core';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../frame/cookies.service';
import { GlobalVars } from '../frame/global-vars';
import { LicenseType } from '../frame/licence';
import { OtherTabs } from '../frame/other-tabs';
import { Alerts, type AlertOptions } from '../platform/alerts';
import { ModalPages } from './modal-pages';

/** Tells about cookies until the customer has agreed. */
@Service()
export class CookieNotice {
  readonly #globalVars = inject(GlobalVars);
  readonly #cookies = inject(CookiesService);
  readonly #alerts = inject(Alerts);
  readonly #modalPages = inject(ModalPages);
  readonly #tabs = inject(OtherTabs);
  #shown: HTMLIonAlertElement | undefined;

  constructor() {
    // Its button would replace what the customer has just chosen elsewhere.
    this.#tabs.hear('cookies:answered', () => this.close());
  }

  async showIfDue(): Promise<void> {
    // Only null counts as unanswered; any stored value keeps the notice away.
    if (this.#cookies.getCookie(CookieNames.TolvanCookie) === null) await this.show();
  }

  async show(): Promise<void> {
    this.close();
    const notice = await this.#alerts.create(this.#options());
    // Kept before it is presented, so that close() can reach it while it is still opening.
    this.#shown = notice;
    await notice.present();
    const choice = notice.querySelector<HTMLAnchorElement>('a.footer-link');
    // A message without this link leaves the button as the only answer.
    if (!choice) return;
    // With an address the keyboard reaches it too.
    choice.href = '#/CookiesConsentPage';
    choice.addEventListener('click', (event) => {
      // Without this the browser would follow the address as well, a step in the history beside
      // the page opened here.
      event.preventDefault();
      this.openChoice();
    });
  }

  close(): void {
    void this.#shown?.dismiss();
    // Forgotten at once, so a second close() does nothing.
    this.#shown = undefined;
  }

  /** The page on which the customer chooses between the kinds of cookies. */
  openChoice(): void {
    this.close();
    this.#modalPages.openModalOrPage('CookiesConsentPage', {}, { backdropDismiss: false });
  }

  #options(): AlertOptions {
    const { licenseType } = this.#globalVars;
    const spanish = licenseType === LicenseType.Nacional;
    return {
      backdropDismiss: false,
      header: this.#cookies.getCookieInfoTitle(),
      message: this.#cookies.getCookieInfoMessage(licenseType),
      cssClass: spanish ? 'alertcookies' : undefined,
      buttons: [
        {
          // The notice names this button.
          text: spanish ? this.#cookies.getAcceptance() : 'OK',
          role: 'accept',
          handler: () => (spanish ? this.#acceptAll() : this.#accept()),
        },
      ],
    };
  }

  #acceptAll(): void {
    this.#cookies.setCookieConsent({ customOK: true, analyticsOK: true, advertismentOK: true });
  }

  #accept(): void {
    this.#cookies.setCookie(CookieNames.TolvanCookie, 'accepted', YEAR_MILLISECONDS);
    // Notices open in other tabs close on this.
    this.#tabs.tell('cookies:answered');
  }
}
