import { Component, computed, inject, input } from '@angular/core';
import { disabled, required, validate, type FieldTree, type SchemaFn } from '@angular/forms/signals';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import type { PersonalData } from '../../core/operations/profile';
import { FieldHelp } from '../../ui/field-help/field-help';
import { SelectField } from '../../ui/select-field/select-field';
import { TextField } from '../../ui/text-field/text-field';
import { accountFault, holderFault } from './account-rules';
import type { Bank } from './colombian-banks';

export interface TransferValue {
  /** The account's holder. */
  readonly name: string;
  readonly account: string;
  /** The SWIFT/BIC of the bank, or its code when it was chosen from a list. */
  readonly swiftbic: string;
  readonly type: string;
}

const { PaisVasco, Mexico, Colombia } = LicenseType;

export const emptyTransfer = (licence: LicenseType): TransferValue => ({
  name: '',
  account: '',
  swiftbic: licence === Mexico ? 'Mexico' : '',
  type: licence === Colombia ? 'ahorros' : '',
});

/** Some licences pay only to the customer's own account. */
export const paysOwnAccountOnly = (licence: LicenseType) => [PaisVasco, Colombia].includes(licence);

/** The customer's full name, as the holder of the account. */
export const holderOf = ({ Nombre, PrimerApellido, SegundoApellido }: PersonalData) =>
  [Nombre, PrimerApellido, SegundoApellido].filter(Boolean).join(' ');

/** With a known `holder`, the field for the name is disabled and not validated. */
export const transferRules =
  (licence: LicenseType, holder: () => string | undefined): SchemaFn<TransferValue> =>
  (path) => {
    const error = (message: string | undefined) => (message ? { kind: 'account', message } : undefined);
    validate(path.name, ({ value }) => error(holderFault(value())));
    disabled(path.name, { when: () => !!holder() });
    validate(path.account, ({ value }) => error(accountFault(value(), licence)));
    required(path.swiftbic, { message: 'error_form_requiered' });
  };

/** The fields of the bank account for a withdrawal, in the format of the licence's country. */
@Component({
  selector: 'cs-transfer-fields',
  imports: [FieldHelp, SelectField, TextField],
  template: `
    <text-field label="TCobTit" autocomplete="name" [field]="fields().name" />
    @if (inColombia) {
      <select-field label="TCobTC" [field]="fields().type" [choices]="types" />
    }
    <text-field label="TCobIban" autocapitalize="characters" [field]="fields().account">
      <field-help title="TCobIban" [help]="accountHelp" />
    </text-field>
    @if (banks()) {
      <select-field label="Banco" [field]="fields().swiftbic" [choices]="choices()" />
    } @else if (!inMexico) {
      <text-field label="swift_bic" autocapitalize="characters" [field]="fields().swiftbic">
        <field-help title="swift_bic" [help]="{ text: swiftHelp(), topic: 'info SWIFT' }" />
      </text-field>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class CsTransferFields {
  readonly #licence = inject(GlobalVars).licenseType;
  protected readonly inColombia = this.#licence === Colombia;
  protected readonly inMexico = this.#licence === Mexico;

  readonly fields = input.required<FieldTree<TransferValue>>();
  /** If given, the bank is chosen from this list. */
  readonly banks = input<readonly Bank[]>();
  /** The key of the help text for the SWIFT/BIC. */
  readonly swiftHelp = input('swift_bichelp');

  protected readonly accountHelp =
    this.inColombia || this.inMexico ? undefined : { text: 'TCobEjIban', topic: 'info IBAN' };
  protected readonly types = [
    { value: 'ahorros', name: 'TCobTC01' },
    { value: 'corriente', name: 'TCobTC02' },
  ];
  protected readonly choices = computed(
    () => this.banks()?.map(({ value, label }) => ({ value, name: label })) ?? [],
  );
}
