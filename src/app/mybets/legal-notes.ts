import { Component, computed, inject } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';
import { bootConfiguration } from '../frame/globals';
import { LicenseType } from '../frame/licence';
import type { TextKey } from '../frame/text-key';
import { Texts } from '../frame/texts';
import { TranslatePipe } from '../frame/translate-pipe';

/** What some licences ask for under every bet. The texts hold markup. */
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

  protected readonly firstText = computed((): TextKey | undefined => {
    const { licenseType } = this.#globalVars;
    if (licenseType === LicenseType.Madrid) return 'textHistLicen';
    return licenseType === LicenseType.Nacional ? 'textBetLicenNac' : undefined;
  });

  /** By which numbers the authorities know the operator. */
  protected readonly operator = computed(() => {
    const { COMPANY_TAX_ID: taxId, GAMING_LICENCES: licences } = bootConfiguration();
    return this.#globalVars.licenseType === LicenseType.Nacional && taxId && licences
      ? ` - CIF: ${taxId} - ${this.#texts.of('con las siguientes licencias:')} ${licences}`
      : '';
  });
}
