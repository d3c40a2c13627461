/*
 * Collects the details of a bank account and emits them as one value when a valid form is
 * submitted; sending them is left to the parent. The customer's data may arrive after typing has
 * begun, so the value is a linked signal that replaces the name and keeps the other fields. The
 * licence decides the starting values, the rules and, together with `banksEnabled`, whether the
 * bank comes from a list.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit, output, signal } from '@angular/core';
import { form, FormRoot } from '@angular/forms/signals';
import { noop } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import type { PersonalData } from '../../core/operations/profile';
import { GetListOfBanksDirect24 } from '../../core/operations/withdrawals';
import { TranslatePipe } from '../../core/translate-pipe';
import { UserService } from '../../core/user.service';
import { showFirstError } from '../../ui/field-error/field-error';
import { Attempts } from '../attempts';
import { colombianBanks, type Bank } from './colombian-banks';
import {
  CsTransferFields,
  emptyTransfer,
  holderOf,
  paysOwnAccountOnly,
  transferRules,
  type TransferValue,
} from './cs-transfer-fields';

/** The form for the bank account of a withdrawal. */
@Component({
  selector: 'cs-bank-transfer-form',
  imports: [CsTransferFields, FormRoot, TranslatePipe],
  template: `
    <form class="form" [formRoot]="formTransfer">
      @if (inMexico) {
        <p class="notice" [innerHTML]="'infoCobTransMx' | translate"></p>
      }
      <cs-transfer-fields [fields]="formTransfer" [banks]="banks()" />
      <button class="button button--main" [disabled]="formTransfer().invalid()" [attr.aria-busy]="busy()">
        {{ 'uPCCob' | translate }}
      </button>
    </form>
  `,
  styleUrl: '../page/section.css',
})
export class CsBankTransferForm implements OnInit {
  readonly #users = inject(UserService);
  readonly #licence = inject(GlobalVars).licenseType;
  protected readonly busy = inject(Attempts).busy;
  protected readonly inMexico = this.#licence === LicenseType.Mexico;

  /** Used to fill in the holder's name where only the customer's own account is allowed. */
  readonly userData = input<PersonalData>();
  /** Lets the customer choose the bank from the server's list of Mexican banks. */
  readonly banksEnabled = input(false);
  readonly formTransferValue = output<TransferValue>();

  /**
   * Undefined means no list. Any array, even an empty one, makes the fields show a choice of
   * banks.
   */
  protected readonly banks = signal<readonly Bank[] | undefined>(undefined);
  readonly #holder = computed(() => {
    const data = this.userData();
    return data && paysOwnAccountOnly(this.#licence) ? holderOf(data) : undefined;
  });
  readonly #value = linkedSignal<string | undefined, TransferValue>({
    source: this.#holder,
    // `typed` is undefined on the first run, which starts from the empty transfer. Later runs keep
    // what was entered: with an account already typed, a holder that arrives changes only `name`.
    computation: (holder, typed) => {
      const value = typed?.value ?? emptyTransfer(this.#licence);
      return holder ? { ...value, name: holder } : value;
    },
  });
  protected readonly formTransfer = form(this.#value, transferRules(this.#licence, this.#holder), {
    submission: {
      action: () => Promise.resolve(this.formTransferValue.emit(this.#value())),
      onInvalid: showFirstError,
    },
  });

  /**
   * `banksEnabled` is read here because inputs don't have the parent's value yet during
   * construction.
   */
  ngOnInit(): void {
    if (this.#licence === LicenseType.Colombia) this.banks.set(colombianBanks);
    if (!this.banksEnabled()) return;
    // Removes the prefilled 'Mexico', which would satisfy the `required` rule without a bank being
    // chosen.
    this.#value.update((value) => ({ ...value, swiftbic: '' }));
    // Shows the choice before the answer arrives. If the request fails, the list stays empty and
    // the form invalid.
    this.banks.set([]);
    this.#users
      .send(GetListOfBanksDirect24())
      .subscribe({ next: (banks) => this.banks.set(banks), error: noop });
  }
}
