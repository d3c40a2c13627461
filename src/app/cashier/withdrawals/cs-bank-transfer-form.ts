import { Component, computed, inject, input, linkedSignal, type OnInit, output, signal } from '@angular/core';
import { disabled, form, FormField, FormRoot, required, validate } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { noop } from 'rxjs';
import { GlobalVars } from '../../frame/global-vars';
import { LicenseType } from '../../frame/licence';
import type { PersonalData } from '../../frame/operations/profile';
import { GetListOfBanksDirect24 } from '../../frame/operations/withdrawals';
import { UserService } from '../../frame/user.service';
import { Utils } from '../../frame/utils.service';
import { FieldError, showFirstError } from '../../ui/field-error/field-error';
import { TolvanIcon } from '../../ui/icon/icon';
import { Attempts } from '../attempts.service';
import { isAccount, isHolder } from './account-rules';
import { colombianBanks, type Bank } from './colombian-banks';

export interface TransferValue {
  /** The account's holder. */
  readonly name: string;
  readonly account: string;
  /** The bank: its SWIFT/BIC, or its code where there is a list. */
  readonly swiftbic: string;
  readonly type: string;
}

const { PaisVasco, Mexico, Colombia } = LicenseType;

/** The account to which a withdrawal goes, as the country's banks know it. */
@Component({
  selector: 'cs-bank-transfer-form',
  imports: [FieldError, FormField, FormRoot, TolvanIcon, TranslatePipe],
  templateUrl: './cs-bank-transfer-form.html',
  styleUrl: '../frame/section.css',
})
export class CsBankTransferForm implements OnInit {
  readonly #userService = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);
  readonly #licence = inject(GlobalVars).licenseType;
  protected readonly busy = inject(Attempts).busy;
  protected readonly inColombia = this.#licence === Colombia;
  protected readonly inMexico = this.#licence === Mexico;

  /** Until it is known the customer can't see whose account it is. */
  readonly userData = input<PersonalData>();
  /** The Mexican banks are chosen from the server's list. */
  readonly banksEnabled = input(false);
  readonly formTransferValue = output<TransferValue>();

  protected readonly banks = signal<readonly Bank[] | undefined>(undefined);

  /** Some licences pay out to the customer's own account only. */
  readonly #holder = computed(() => {
    const data = this.userData();
    if (!data || ![PaisVasco, Colombia].includes(this.#licence)) return undefined;
    return [data.Nombre, data.PrimerApellido, data.SegundoApellido].filter(Boolean).join(' ');
  });
  readonly #value = linkedSignal<string | undefined, TransferValue>({
    source: this.#holder,
    computation: (holder, typed) => {
      const value = typed?.value ?? {
        ...{ name: '', account: '' },
        swiftbic: this.inMexico && !this.banksEnabled() ? 'Mexico' : '',
        type: this.inColombia ? 'ahorros' : '',
      };
      return holder ? { ...value, name: holder } : value;
    },
  });
  protected readonly formTransfer = form(
    this.#value,
    (path) => {
      validate(path.name, ({ value }) => (isHolder(value()) ? undefined : { kind: 'holder' }));
      disabled(path.name, { when: () => !!this.#holder() });
      validate(path.account, ({ value }) =>
        isAccount(value(), this.#licence) ? undefined : { kind: 'account', message: 'TCobEjIban' },
      );
      required(path.swiftbic);
    },
    {
      submission: {
        action: () => Promise.resolve(this.formTransferValue.emit(this.#value())),
        onInvalid: showFirstError,
      },
    },
  );

  ngOnInit(): void {
    if (this.inColombia) this.banks.set(colombianBanks);
    if (!this.banksEnabled()) return;
    this.banks.set([]);
    this.#userService
      .send(GetListOfBanksDirect24())
      .subscribe({ next: (banks) => this.banks.set(banks), error: noop });
  }

  protected showInfo(title: string, text: string): void {
    const [header, message] = [title, text].map((key) => this.#texts.instant(key) as string);
    void this.#utils.showMsg(message, undefined, header);
  }
}
