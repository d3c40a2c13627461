/*
 * Shows two separate settings: the format of odds, which is handled here, and the acceptance of
 * changed odds, which OddsAcceptance handles alone. A chosen format goes into the global variables
 * and into a cookie. The page does not listen to `saved`, so it stays open after a choice, and its
 * button only leads to the home page.
 */
import { Component, inject } from '@angular/core';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../../core/cookies.service';
import { GlobalVars } from '../../core/global-vars';
import type { OddType } from '../../core/licence';
import type { TextKey } from '../../core/text-key';
import { reportEntries } from '../../core/tracking/report-entries';
import { TranslatePipe } from '../../core/translate-pipe';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { Choice, RadioList } from '../../ui/radio-list/radio-list';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { OddsAcceptance } from './odds-acceptance';

/**
 * Each value is also what the cookie stores, so a renamed value would no longer match the choices
 * saved earlier.
 */
const formats: readonly Choice<OddType, TextKey>[] = [
  { value: 'dec', name: 'tOddDec' },
  { value: 'fra', name: 'tOddFra' },
  { value: 'ame', name: 'tOddAme' },
];

/** The settings for the format of odds and for accepting changed odds. Each choice is saved at once. */
@Component({
  selector: 'cuota-type-page',
  imports: [OddsAcceptance, PageLayout, RadioList, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="bettingOptions" />
      <h2>{{ 'oSubT' | translate }}</h2>
      <radio-list
        label="oSubT"
        [choices]="formats"
        [selected]="globalVars.oddType"
        (choose)="changeOddsType($event)"
      />
      <h2>{{ 'bettingOptions' | translate }}</h2>
      <odds-acceptance />
      <button type="button" class="button button--main" (click)="update()">
        {{ 'tInPUpd' | translate }}
      </button>
    </page-layout>
  `,
  styles: `
    h2 {
      margin: var(--gap-4) 0 var(--gap-2);
      font-size: var(--text-normal);
    }

    .button {
      width: 100%;
      margin-top: var(--gap-6);
    }
  `,
})
export class CuotaTypePage {
  readonly #cookies = inject(CookiesService);
  protected readonly globalVars = inject(GlobalVars);
  /**
   * Templates can read only members of the class, hence this reference to the constant.
   */
  protected readonly formats = formats;

  constructor() {
    reportEntries('AccessToOddType', { description: 'Acceder tipo de cuota' });
  }

  protected changeOddsType(type: OddType): void {
    // The radio list reads its selection from this variable, and the cookie keeps the same value
    // for later visits. Choosing 'fra' puts 'fra' in both.
    this.globalVars.oddType = type;
    this.#cookies.setCookie(CookieNames.Cuota, type, YEAR_MILLISECONDS);
  }

  protected update(): void {
    this.globalVars.rootScope.gotoPage('HomePage', {}, 'push');
  }
}
