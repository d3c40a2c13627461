/*
 * Lets the customer grant or refuse three categories of cookies, one by one or together. The
 * choices are collected in the signal `consentOptions` and reach `CookiesService` only through
 * `acceptCookies`. Leaving in another way saves nothing, and the cleanup registered in the
 * constructor then decides whether the cookie alert has to come back.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { CookiesService } from '../../core/cookies.service';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import type { CookieConsent } from '../../core/globals';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { Dialogs } from '../../platform/dialogs';
import { injectPage } from '../../platform/page';
import { DialogHead } from '../../ui/dialog-head/dialog-head';
import { PageLayout } from '../../ui/page-layout/page-layout';

/**
 * Builds a new object with the same answer for the three categories, used for the initial refusal
 * and for selecting all or none.
 */
const forAllCategories = (granted: boolean): CookieConsent => ({
  customOK: granted,
  analyticsOK: granted,
  advertismentOK: granted,
});

/** The page on which the customer accepts or refuses each category of cookies. */
@Component({
  selector: 'cookies-consent-page',
  imports: [DialogHead, PageLayout, TranslatePipe],
  templateUrl: './cookies-consent-page.html',
  styleUrl: './cookies-consent-page.css',
})
export class CookiesConsentPage {
  protected readonly page = injectPage();
  /** Dialogs already have a close button. */
  protected readonly inDialog = inject(Dialogs).pages().includes(this.page);
  readonly #globalVars = inject(GlobalVars);
  readonly #cookies = inject(CookiesService);

  /**
   * `as const` keeps each `option` a literal type, so that it can be used as a key of the consent.
   */
  protected readonly categories = [
    { option: 'customOK', name: 'personalizationcookies', explanation: 'personalizationcookiestxt' },
    { option: 'analyticsOK', name: 'analyticalcookies', explanation: 'analyticalcookiestxt' },
    { option: 'advertismentOK', name: 'advertisingcookies', explanation: 'advertisingcookiestxt' },
  ] as const;

  /** Starts with the customer's earlier choice. */
  protected readonly consentOptions = signal(this.#cookies.chosenConsent() ?? forAllCategories(false));
  /**
   * Derived rather than stored, so it also follows single choices: true, true, false gives false,
   * and granting the third category turns it true.
   */
  protected readonly allSelect = computed(() => Object.values(this.consentOptions()).every(Boolean));
  /** The customer has left for the cookie policy, so the notice is not shown again yet. */
  #isPolicyOpen = false;

  constructor() {
    inject(TrackingService).event('AccessToOddType', { description: 'Acceder cookies consent' });
    // Fetched here because `inject` works only during construction, whereas the callback below
    // runs when the page is destroyed.
    const events = inject(Events);
    inject(DestroyRef).onDestroy(() => {
      // Publishes only when there is still no stored choice. Both ways out that need no alert
      // therefore have to prepare this check before they close the page.
      if (!this.#cookies.chosenConsent() && !this.#isPolicyOpen) events.publish('cookies:showAlert');
    });
  }

  protected selectAll(granted: boolean): void {
    this.consentOptions.set(forAllCategories(granted));
  }

  protected select(option: keyof CookieConsent, granted: boolean): void {
    // Copies the object instead of changing it, since a signal notifies its readers only when it
    // gets a different reference.
    this.consentOptions.update((options) => ({ ...options, [option]: granted }));
  }

  protected acceptCookies(): void {
    // Stored before closing, so that the check on destruction finds a choice.
    this.#cookies.setCookieConsent(this.consentOptions());
    void this.page.close();
  }

  protected async openPolitCookies(event: Event): Promise<void> {
    event.preventDefault();
    // Set before `close`, because the destruction that follows reads it.
    this.#isPolicyOpen = true;
    // Waits until this page is closed, so that the policy page is not pushed on top of it.
    await this.page.close();
    this.#globalVars.rootScope.gotoPage('InformationPage', { type: 'infocookie' }, 'push');
  }
}
