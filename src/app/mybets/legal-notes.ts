/*
 * Chooses which legal text stands under a bet and hides the whole element when none applies.
 * `firstText` makes the choice from the licence and the kind of ticket, and both the template and
 * `operator` follow it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { bootConfiguration } from '../core/globals';
import { LicenseType } from '../core/licence';
import type { TextKey } from '../core/text-key';
import { Texts } from '../core/texts';
import { TranslatePipe } from '../core/translate-pipe';

/** The legal texts, with markup. All licences show them under paper tickets, and some under every bet. */
@Component({
  selector: 'legal-notes',
  host: { '[hidden]': '!firstText()' },
  imports: [TranslatePipe],
  template: `
    @if (firstText(); as first) {
      <p>
        <span [innerHTML]="first | translate"></span>{{ operator() }}<br />
        <span [innerHTML]="'testBootomTicket' | translate"></span>
      </p>
    }
  `,
  styles: `
    p {
      margin: 0;
      color: var(--text-soft);
      font-size: var(--text-small);
    }
  `,
})
export class LegalNotes {
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(Texts);

  readonly isPaperTicket = input.required<boolean>();

  protected readonly firstText = computed((): TextKey | undefined => {
    const { licenseType } = this.#globalVars;
    // The paper ticket is tested first, so under Nacional a paper ticket gets 'textHistLicen', and
    // only its other bets get 'textBetLicenNac'.
    if (this.isPaperTicket() || licenseType === LicenseType.Madrid) return 'textHistLicen';
    return licenseType === LicenseType.Nacional ? 'textBetLicenNac' : undefined;
  });

  /** The operator's tax number and gaming licences. */
  protected readonly operator = computed(() => {
    // The operator's data goes only with 'textBetLicenNac', and only when both values are
    // configured; with one of them absent, the line ends after the legal text.
    const { COMPANY_TAX_ID: taxId, GAMING_LICENCES: licences } = bootConfiguration();
    return this.firstText() === 'textBetLicenNac' && taxId && licences
      ? ` - CIF: ${taxId} - ${this.#texts.of('con las siguientes licencias:')} ${licences}`
      : '';
  });
}
