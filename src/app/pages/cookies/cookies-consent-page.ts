import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { CookiesService } from '../../core/cookies.service';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import type { CookieConsent } from '../../core/globals';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { Dialogs } from '../../platform/dialogs';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';

const all = (granted: boolean): CookieConsent => ({
  customOK: granted,
  analyticsOK: granted,
  advertismentOK: granted,
});
import { DialogHead } from '../../ui/dialog-head/dialog-head';

/** Where the customer says which kinds of cookies he admits. */
@Component({
  selector: 'cookies-consent-page',
  imports: [DialogHead, PageLayout, TranslatePipe],
  templateUrl: './cookies-consent-page.html',
  styleUrl: './cookies-consent-page.css',
})
export class CookiesConsentPage {
  protected readonly page = injectPage();
  /** Which has a way out already. */
  protected readonly inDialog = inject(Dialogs).pages().includes(this.page);
  readonly #globalVars = inject(GlobalVars);
  readonly #cookies = inject(CookiesService);

  protected readonly kinds = [
    { option: 'customOK', name: 'personalizationcookies', explanation: 'personalizationcookiestxt' },
    { option: 'analyticsOK', name: 'analyticalcookies', explanation: 'analyticalcookiestxt' },
    { option: 'advertismentOK', name: 'advertisingcookies', explanation: 'advertisingcookiestxt' },
  ] as const;

  /** Whoever has chosen before begins with that. */
  protected readonly consentOptions = signal(this.#cookies.chosenConsent() ?? all(false));
  protected readonly allSelect = computed(() => Object.values(this.consentOptions()).every(Boolean));
  #readsPolicy = false;

  constructor() {
    inject(TrackingService).event('AccessToOddType', { description: 'Acceder cookies consent' });
    const events = inject(Events);
    inject(DestroyRef).onDestroy(() => {
      if (!this.#cookies.chosenConsent() && !this.#readsPolicy) events.publish('cookies:showAlert');
    });
  }

  protected selectAll(granted: boolean): void {
    this.consentOptions.set(all(granted));
  }

  protected select(option: keyof CookieConsent, granted: boolean): void {
    this.consentOptions.update((options) => ({ ...options, [option]: granted }));
  }

  protected acceptCookies(): void {
    this.#cookies.setCookieConsent(this.consentOptions());
    void this.page.close();
  }

  protected async openPolitCookies(event: Event): Promise<void> {
    event.preventDefault();
    this.#readsPolicy = true;
    await this.page.close();
    this.#globalVars.rootScope.gotoPage('InformationPage', { type: 'infocookie' }, 'push');
  }
}
