/*
 * Collects the PIN and phone for a cash withdrawal and emits both when a valid form is submitted.
 * A registered phone fills its field and locks it, even if it arrives after typing has begun, and
 * the PIN entered so far is kept. The phone is checked by the licence's rule.
 */
import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { disabled, form, FormField, FormRoot, maxLength, validate } from '@angular/forms/signals';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { Attempts } from '../attempts';
import { FieldError, showFirstError } from '../../ui/field-error/field-error';
import { isHalcashPhone, isPin } from './account-rules';

/**
 * Both are strings: a PIN such as 0123 would lose its zero as a number. `tlf` can be empty, which
 * the rules accept.
 */
export interface HalcashValue {
  readonly pincode: string;
  readonly tlf: string;
}

/** The form for HalCash: a PIN, and the phone that receives the code for the cash machine. */
@Component({
  selector: 'cs-halcash-form',
  imports: [FieldError, FormField, FormRoot, TranslatePipe],
  template: `
    <form class="form" [formRoot]="formHalcash">
      <div class="field">
        <label for="halcash-pin">{{ 'tKey' | translate }}</label>
        <div class="field__box">
          <input id="halcash-pin" inputmode="numeric" autocomplete="off" [formField]="formHalcash.pincode" />
        </div>
        <field-error [of]="formHalcash.pincode" />
      </div>
      <div class="field">
        <label for="halcash-phone">{{ 'pIMvl' | translate }}</label>
        <div class="field__box">
          <input id="halcash-phone" type="tel" autocomplete="tel-national" [formField]="formHalcash.tlf" />
        </div>
        <field-error [of]="formHalcash.tlf" />
      </div>
      <button class="button button--main" [disabled]="formHalcash().invalid()" [attr.aria-busy]="busy()">
        {{ 'uPCCob' | translate }}
      </button>
    </form>
  `,
  styleUrl: '../page/section.css',
})
export class CsHalcashForm {
  readonly #licence = inject(GlobalVars).licenseType;
  protected readonly busy = inject(Attempts).busy;

  /** The customer's registered number. If it is known, no other one can be entered. */
  readonly phoneNumber = input<string>();
  readonly formHalcashValue = output<HalcashValue>();

  readonly #value = linkedSignal<string | undefined, HalcashValue>({
    source: this.phoneNumber,
    // Runs again when the registered phone changes. If the customer has typed the PIN 0123 and a
    // phone arrives, the PIN stays and the phone replaces what was typed; without a registered
    // phone, the typed one stays.
    computation: (phone, typed) => ({
      pincode: typed?.value.pincode ?? '',
      tlf: phone || (typed?.value.tlf ?? ''),
    }),
  });
  protected readonly formHalcash = form(
    this.#value,
    (path) => {
      // Refuses only what is too long; `isPin` below demands exactly four digits, so 123 fails
      // there.
      maxLength(path.pincode, 4);
      validate(path.pincode, ({ value }) => (isPin(value()) ? undefined : { kind: 'pin' }));
      validate(path.tlf, ({ value }) =>
        isHalcashPhone(value(), this.#licence) ? undefined : { kind: 'phone', message: 'error_mvlRule' },
      );
      // A disabled field isn't validated, so a registered number in another format doesn't block
      // the form.
      disabled(path.tlf, { when: () => !!this.phoneNumber() });
    },
    {
      submission: {
        // Reads the signal behind the form, so the phone is included even when its field is
        // disabled.
        action: () => Promise.resolve(this.formHalcashValue.emit(this.#value())),
        onInvalid: showFirstError,
      },
    },
  );
}
