/*
 * Offers the languages of the licence and switches the application to the chosen one. The choice
 * is applied to the selection and to `Idioma` at once, then the texts are loaded. Success makes it
 * permanent, tells the other tabs and goes to the home page; failure restores the previous
 * language here and on the server.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { noop } from 'rxjs';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../../core/cookies.service';
import { GlobalVars } from '../../core/global-vars';
import { background } from '../../core/http/server-request';
import { setLanguageCode } from '../../core/operations/texts';
import { OtherTabs } from '../../core/other-tabs';
import { TrackingService } from '../../core/tracking/tracking.service';
import { UserService } from '../../core/user.service';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { RadioList } from '../../ui/radio-list/radio-list';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { languagesOf } from './languages';

/** The page on which the customer chooses the language. */
@Component({
  selector: 'lenguage-page',
  imports: [PageLayout, RadioList, UserSectionTitle],
  templateUrl: './language-page.html',
})
export class LanguagePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(TranslateService);
  readonly #cookies = inject(CookiesService);
  readonly #page = injectPage();
  readonly #tabs = inject(OtherTabs);
  readonly #users = inject(UserService);

  protected readonly languages = computed(() => languagesOf(this.#globalVars.licenseType));
  /**
   * Kept apart from `Idioma` as a signal, so that the list also follows when a failed change is
   * undone.
   */
  protected readonly selectedLanguage = signal(this.#globalVars.Idioma);

  constructor() {
    inject(TrackingService).event('AccessToLanguage', { description: 'Acceder a idioma' });
  }

  protected changeLanguage(language: string): void {
    // Read before `select` overwrites it, as the error handler needs it to go back.
    const previous = this.#globalVars.Idioma;
    if (language === previous) return;
    // Changes both places together, so that the list and the global language cannot differ.
    const select = (code: string) => {
      this.selectedLanguage.set(code);
      this.#globalVars.Idioma = code;
    };
    select(language);
    this.#texts.use(language).subscribe({
      next: () => {
        // Written only after the texts have loaded, so a failed change leaves the earlier cookie
        // as it was.
        this.#cookies.setCookie(CookieNames.Idioma, language, YEAR_MILLISECONDS);
        this.#tabs.send('language:changed', language);
        // The customer may have opened another page while the texts were loading.
        const { gNav, rootScope } = this.#globalVars;
        // Goes home only if this page is still on top; otherwise the customer stays on the page
        // opened meanwhile.
        if (gNav.top() === this.#page) rootScope.gotoPage('HomePage');
      },
      error: () => {
        // The texts stay in the previous language, and the server's texts have to match them.
        select(previous);
        // The empty error handler keeps a second failure from being reported as an unhandled
        // error.
        this.#users.send(background(setLanguageCode(previous))).subscribe({ error: noop });
      },
    });
  }
}
