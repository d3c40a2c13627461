import { Component, computed, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../../frame/cookies.service';
import { GlobalVars } from '../../frame/global-vars';
import { TrackingService } from '../../frame/tracking/tracking.service';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { RadioList } from '../../ui/radio-list/radio-list';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { languagesOf } from './languages';

/** Where the customer picks the language. */
@Component({
  selector: 'lenguage-page',
  imports: [PageLayout, RadioList, UserSectionTitle],
  templateUrl: './language-page.html',
})
export class LanguagePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(TranslateService);
  readonly #cookies = inject(CookiesService);

  protected readonly languages = computed(() => languagesOf(this.#globalVars.licenseType));
  /** A licence's own Spanish need not be among them: then it counts as the one that is. */
  protected readonly selectedLanguage = signal(
    this.languages().some(({ value }) => value === this.#globalVars.Idioma)
      ? this.#globalVars.Idioma
      : this.#globalVars.Idioma.split('-')[0],
  );

  constructor() {
    inject(TrackingService).trackEvent(['AccessToLanguage', '', '', 'Acceder a idioma', 'event']);
  }

  protected changeLanguage(language: string): void {
    const before = this.#globalVars.Idioma;
    if (language === before) return;
    const select = (code: string) => {
      this.selectedLanguage.set(code);
      this.#globalVars.Idioma = code;
    };
    select(language);
    this.#texts.use(language).subscribe({
      next: () => {
        this.#cookies.setCookie(CookieNames.Idioma, language, YEAR_MILLISECONDS);
        this.#globalVars.rootScope.gotoPage('HomePage');
      },
      // The texts stay as they were, and the choice can be tried again.
      error: () => select(before),
    });
  }
}
