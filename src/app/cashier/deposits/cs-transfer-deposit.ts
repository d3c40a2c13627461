import { Component, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { GlobalVars } from '../../frame/global-vars';
import { LicenseType } from '../../frame/licence';
import { Copies } from '../widgets/copies';
import { transferAccountOf } from './transfer-account';

/** How to deposit by a transfer from one's own bank, with the account's data to copy. */
@Component({
  selector: 'cs-transfer-deposit',
  imports: [Copies, TranslatePipe],
  template: `
    <h2>{{ 'depTransf' | translate }}</h2>
    <ol>
      <li>{{ 'depTransf01' | translate }}</li>
      <li>
        {{ 'fb_txt_active02' | translate }}
        <p>
          <b class="important">{{ 'Important2' | translate }}</b> {{ 'fb_txt_active0201' | translate }}
          {{ 'transferBank01' | translate }}
        </p>
        <div class="rows">
          @for (row of rows; track row.value) {
            <div class="row">
              <span>
                {{ row.name }} <b class="figures">{{ row.value }}</b>
              </span>
              <button type="button" class="text-button" [copies]="row.value">Copiar</button>
            </div>
          }
        </div>
      </li>
      <li>
        @if (inPanama) {
          <b class="terms">{{ 'ftCondiciones' | translate }}</b>
          <span [innerHTML]="'depTransf03PA' | translate"></span>
        } @else {
          {{ 'depTransf03' | translate }}
        }
      </li>
    </ol>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-3);
      padding: var(--gap-4);
    }

    ol {
      display: grid;
      gap: var(--gap-3);
      margin: 0;
      padding-left: 1.4em;
    }

    p {
      margin: var(--gap-2) 0;
    }

    .terms {
      display: block;
    }

    .important {
      color: var(--bad);
      text-transform: uppercase;
    }

    .row {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--gap-3);
      padding: var(--gap-1) 0;
    }
  `,
})
export class CsTransferDeposit {
  readonly #texts = inject(TranslateService);
  readonly #licence = inject(GlobalVars).licenseType;
  protected readonly inPanama = this.#licence === LicenseType.Panama;
  protected readonly rows = this.#rows();

  #rows() {
    const { iban, swift, beneficiary, tipoCuenta } = transferAccountOf(this.#licence);
    return [
      { name: this.#texts.instant('fb_txt_active0203') as string, value: iban },
      { name: this.#texts.instant('swift_bic') as string, value: swift },
      { name: 'Beneficiario:', value: beneficiary },
      ...(this.inPanama ? [{ name: 'Tipo de Cuenta:', value: tipoCuenta }] : []),
    ];
  }
}
