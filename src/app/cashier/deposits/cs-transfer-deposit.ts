/*
 * Shows how to pay by bank transfer, with a copy button beside each account value. The rows come
 * from one of two sources: the language table, if `fromTexts` is set and the table has an account
 * number, or else the operator's data. The licence decides between the Panamanian and the Spanish
 * account, and also the order and labels of the rows.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { transferAccounts } from '../../../../operator/data';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { plainText } from '../../core/plain-text';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { CopyTextDirective } from '../widgets/copy-text';

/**
 * A row with an empty `value` is a line of text without a copy button.
 */
interface Row {
  readonly name: string;
  /** Has a button to copy it. */
  readonly value: string;
}

/** Instructions for a deposit by bank transfer, with the operator's account data to copy. */
@Component({
  selector: 'cs-transfer-deposit',
  imports: [CopyTextDirective, TranslatePipe],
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
          @for (row of rows(); track row) {
            <div class="row">
              <span>
                {{ row.name }} <b class="figures">{{ row.value }}</b>
              </span>
              @if (row.value) {
                <button type="button" class="text-button" [copyText]="row.value">
                  {{ 'Copiar' | translate }}
                </button>
              }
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
  readonly #texts = inject(Texts);
  protected readonly inPanama = inject(GlobalVars).licenseType === LicenseType.Panama;
  /** Prefers the account in the language table, if there is one. The older deposit page needs this. */
  readonly fromTexts = input(false, { transform: booleanAttribute });
  /**
   * Falls back to the operator's data in two cases: when `fromTexts` is off and when the language
   * table has no account number.
   */
  protected readonly rows = computed(
    () => (this.fromTexts() ? this.#accountFromTexts() : undefined) ?? this.#configuredAccount(),
  );

  #accountFromTexts(): readonly Row[] | undefined {
    // Part 02 is looked up as `transferBank02PA` in Panama and as `transferBank02` elsewhere. A
    // result equal to the key means that there is no translation, so it becomes an empty string
    // and the key never appears on the page.
    const partOf = (part: string) => {
      const key = `transferBank${part}${this.inPanama ? 'PA' : ''}`;
      const text = this.#texts.ofAny(key);
      return text === key ? '' : plainText(text);
    };
    // In Panama the label is a text of its own, so `Cuenta` and `0477` become `Cuenta: 0477`.
    const number = { name: this.inPanama ? `${partOf('06')}:` : 'IBAN:', value: partOf('02') };
    // The number decides whether the table has an account at all. The other parts are optional.
    if (!number.value) return undefined;
    // These texts already contain their own label, such as `BIC: …`, so the whole text goes into
    // `name` and nothing can be copied.
    const [bank, holder, kind] = ['03', '04', '05'].map((part) => ({ name: partOf(part), value: '' }));
    // Panama shows the bank first and the number third, and it alone shows part 05. The filter
    // drops the parts that have no text.
    return (this.inPanama ? [bank, holder, number, kind] : [number, bank, holder]).filter(({ name }) => name);
  }

  #configuredAccount(): readonly Row[] {
    const { panama, spain } = transferAccounts;
    // The field `swift` is shown under the bank label in Panama and under the SWIFT/BIC label
    // elsewhere. The account type is added only for Panama, which gives four rows instead of
    // three.
    const { iban, swift, beneficiary, tipoCuenta } = this.inPanama ? panama : spain;
    return [
      { name: this.#texts.of('fb_txt_active0203'), value: iban },
      // `swift_bic` is a label of the withdrawal form, which has no colon.
      {
        name: this.inPanama ? this.#texts.of('bankOfAccount') : `${this.#texts.of('swift_bic')}:`,
        value: swift,
      },
      { name: this.#texts.of('Beneficiario:'), value: beneficiary },
      ...(this.inPanama
        ? [{ name: this.#texts.of('Tipo de Cuenta:'), value: this.#texts.ofAny(tipoCuenta) }]
        : []),
    ];
  }
}
