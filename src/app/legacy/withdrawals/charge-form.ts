/*
 * Draws the form for one withdrawal method and turns its input into a FilledOrder for the parent.
 * The kind input decides which of the amount, PIN, phone and transfer fields are hidden, and
 * hidden fields don't count towards validity. At the start the form asks the server for the
 * balance and, depending on the method, for a phone number, limit texts or the account holder. The
 * replies land in signals that the validators and the busy state read, so errors and button follow
 * without further calls. A valid submit goes straight to the output; an invalid one may first
 * reload the balance and then continue or show the first error.
 */
import {
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { apply, form, FormRoot, hidden, maxLength, validate } from '@angular/forms/signals';
import { noop } from 'rxjs';
import { Attempts } from '../../cashier/attempts';
import { messageText } from '../../cashier/message';
import { quickAmounts } from '../../cashier/payment-method';
import { isHalcashPhone, isPin } from '../../cashier/withdrawals/account-rules';
import { isBalanceFault, acceptsAmount, withdrawalAmountFault } from '../../cashier/withdrawals/amount-rules';
import { colombianBanks } from '../../cashier/withdrawals/colombian-banks';
import {
  CsTransferFields,
  emptyTransfer,
  holderOf,
  paysOwnAccountOnly,
  transferRules,
} from '../../cashier/withdrawals/cs-transfer-fields';
import type { FilledOrder } from '../../cashier/withdrawals/withdrawals';
import { BalancesService } from '../../core/balances.service';
import { plainAmount } from '../../core/format/money';
import { GlobalVars } from '../../core/global-vars';
import { background } from '../../core/http/server-request';
import { LicenseType } from '../../core/licence';
import { getHalcash, getUserData } from '../../core/operations/profile';
import { bicList } from '../../core/site-addresses';
import { Texts } from '../../core/texts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { UserService } from '../../core/user.service';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { showFirstError } from '../../ui/field-error/field-error';
import { TextField } from '../../ui/text-field/text-field';
import { AmountField } from '../amount-field';
import type { ChargeKind } from './charge-tiles';

/** The initial amount. */
const defaultAmounts: Partial<Record<LicenseType, number>> = {
  [LicenseType.Mexico]: 400,
  [LicenseType.Colombia]: 60_000,
};

/** The server expects this prefix before the phone number of a HalCash withdrawal, in every country. */
const halcashPrefix = '00034000';

/** Nequi is left out, since it is a separate withdrawal method. */
const banks = colombianBanks.filter(({ label }) => label !== 'Nequi');

/** The form for one withdrawal method. Information about the method is passed as content. */
@Component({
  selector: 'charge-form',
  imports: [AmountField, CsTransferFields, FormRoot, ClickGuardDirective, TextField, TranslatePipe],
  template: `
    <form class="form" [formRoot]="order">
      @if (!order.amount().hidden()) {
        <amount-field
          whole
          [field]="order.amount"
          [amounts]="amounts()"
          (quickAmount)="track($event.amount)"
        />
      }
      @if (!order.pincode().hidden()) {
        <text-field label="tKey" inputmode="numeric" [field]="order.pincode" />
        @if (order.phone().hidden()) {
          <dl class="facts">
            <dt>{{ 'pIMvl' | translate }}</dt>
            <dd class="figures">{{ phone() }}</dd>
          </dl>
        } @else {
          <text-field label="pIMvl" inputmode="numeric" [field]="order.phone" />
        }
      }
      @if (!order.transfer().hidden()) {
        <cs-transfer-fields
          [fields]="order.transfer"
          [banks]="inColombia ? banks : undefined"
          [swiftHelp]="swiftHelp"
        />
      }
      <ng-content />
      <!-- The button may appear where the customer has just clicked the method: a double click must not submit. -->
      <div class="buttons" [clickGuard]="kind()">
        <button class="button button--main" [attr.aria-busy]="busy()">{{ 'tCont' | translate }}</button>
      </div>
    </form>
  `,
})
export class ChargeForm implements OnInit {
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(Texts);
  readonly #tracking = inject(TrackingService);
  readonly #users = inject(UserService);
  readonly #attempts = inject(Attempts);
  readonly #balances = inject(BalancesService);
  readonly #destroyRef = inject(DestroyRef);
  readonly #licence = this.#globalVars.licenseType;

  readonly kind = input.required<ChargeKind>();
  /** Emits when the customer submits a valid form. */
  readonly confirmed = output<FilledOrder>();

  protected readonly inColombia = this.#licence === LicenseType.Colombia;
  protected readonly banks = banks;
  protected readonly swiftHelp = [
    this.#texts.of(
      'El código SWIFT o BIC sirve para identificar a tu banco. Puedes encontrar este código en el pie de la web de tu banco o pulsando',
    ),
    `<a href="${bicList}" target="_blank" rel="noopener">${this.#texts.of('aquí.')}</a>`,
  ].join(' ');
  /**
   * Without trackAmount the list stays empty, so no quick amount can be clicked. Otherwise the
   * configured amounts are cut down to those that the rule of this method accepts.
   */
  protected readonly amounts = computed(() => {
    const { trackAmount, isPayPal } = this.kind();
    if (!trackAmount) return [];
    const rule = this.kind().rule(this.#globalVars);
    return quickAmounts(this.#globalVars.features.amountChargeValues, isPayPal).filter(acceptsAmount(rule));
  });

  /**
   * The phone number that receives the code for the cash machine. Undefined until loaded, empty if the server has none.
   */
  protected readonly phone = signal<string | undefined>(undefined);
  /**
   * True while an invalid submit waits for a fresh balance. It marks the button as busy and stops
   * a second submit from starting another reload.
   */
  readonly #isLoadingBalance = signal(false);
  /**
   * For HalCash the form also stays busy until the phone number request has ended, because until
   * then it is unknown whether the customer must type a number. An empty string counts as ended,
   * undefined does not.
   */
  protected readonly busy = computed(
    () =>
      this.#attempts.busy() ||
      this.#isLoadingBalance() ||
      (this.kind().form === 'halcash' && this.phone() === undefined),
  );
  /**
   * Passed to the transfer rules as a signal and not as a value, since the rules are set up before
   * the name has been loaded.
   */
  readonly #accountHolder = signal('');
  /** The server's texts for the limits of cash machines, by the keys of the texts that they replace. */
  readonly #limitTexts = signal<Partial<Record<string, string>>>({});

  /**
   * Kept as text because the amount field holds what the customer types. It is 400 in Mexico,
   * 60000 in Colombia and 20 under any other licence.
   */
  readonly #defaultAmount = String(defaultAmounts[this.#licence] ?? 20);
  /**
   * One model serves all methods; fields that a method doesn't use keep their initial values. The
   * kind is read inside the callbacks and not directly here, since a required input has no value
   * yet while the class fields are being initialised.
   */
  protected readonly order = form(
    signal({ amount: this.#defaultAmount, pincode: '', phone: '', transfer: emptyTransfer(this.#licence) }),
    (path) => {
      // A method without a form name matches neither entry, so its form consists of the amount
      // alone.
      const isTransfer = () => ['transfer', 'clabe'].includes(this.kind().form ?? '');
      // With 'clabe' the customer enters no amount. The model still holds the default, and that
      // number is what gets emitted.
      hidden(path.amount, { when: () => this.kind().form === 'clabe' });
      hidden(path.pincode, { when: () => this.kind().form !== 'halcash' });
      // The field is only needed if the server has no phone number.
      hidden(path.phone, { when: () => this.kind().form !== 'halcash' || this.phone() !== '' });
      hidden(path.transfer, { when: () => !isTransfer() });
      // The validator reads the balance rule and the server's limit texts on each run, so a
      // message is replaced when the texts arrive after the error.
      validate(path.amount, ({ value }) => this.#amountError(value()));
      maxLength(path.pincode, 4);
      // An empty PIN gets the message for a required field, any other wrong PIN the one that
      // explains the rule.
      validate(path.pincode, ({ value }) =>
        isPin(value())
          ? undefined
          : { kind: 'pin', message: value() ? 'error_pincodeRule' : 'error_form_requiered' },
      );
      validate(path.phone, ({ value }) =>
        isHalcashPhone(value(), this.#licence) ? undefined : { kind: 'phone', message: 'error_mvlRule' },
      );
      apply(path.transfer, transferRules(this.#licence, this.#accountHolder));
      if (this.inColombia) maxLength(path.transfer.account, 16);
    },
    {
      submission: {
        // Runs for a valid form. The submission expects a promise, while confirming is
        // synchronous.
        action: () => Promise.resolve(this.#confirm()),
        // A form can be invalid just because the known balance is out of date, so an invalid
        // submit is not rejected at once.
        onInvalid: () => void this.#confirmWithNewBalance(),
      },
    },
  );

  constructor() {
    // Runs again when the name, its validity or the visibility of the transfer fields changes, so
    // one customer can cause several events while correcting the name.
    effect(() => {
      const name = this.order.transfer.name();
      // The name itself is personal data, and is not tracked.
      if (name.value() && name.invalid() && !this.order.transfer().hidden())
        this.#tracking.event('ValidateNameTranfer', {
          second: 'Icon',
          description: 'Validar nombre transferencia',
        });
    });
  }

  /**
   * The loading starts here and not in the constructor because it depends on the kind, which
   * Angular sets after construction.
   */
  ngOnInit(): void {
    this.#balances.refreshBalance(true);
    if (this.kind().form === 'halcash') {
      this.#loadPhone();
      void this.#loadLimitTexts();
    } else if (this.kind().form && paysOwnAccountOnly(this.#licence)) this.#loadAccountHolder();
  }

  /** Resets the form to an amount. */
  reset(amount = this.#defaultAmount): void {
    // The other fields keep their values; the spread only replaces the amount.
    this.order().reset({ ...this.order().value(), amount });
  }

  /**
   * The assertion on trackAmount holds because the quick amounts that lead here are offered only
   * if it is set.
   */
  protected track(amount: number): void {
    this.#tracking.event(this.kind().trackAmount!, { second: String(amount) });
  }

  #confirm(): void {
    // Drops a submit while another attempt runs or the phone number is still loading. The
    // aria-busy attribute alone does not disable the button.
    if (this.busy()) return;
    const { amount, pincode, phone: typed, transfer } = this.order().value();
    // The loaded number wins, and the typed one counts only if the server has none. With an empty
    // loaded number and '600000000' typed, tlf becomes '00034000600000000'. For methods without a
    // phone, tlf is just the prefix.
    const phone = this.phone() || typed;
    this.confirmed.emit({
      amount: Number(plainAmount(amount)),
      pincode,
      tlf: halcashPrefix + phone,
      incumbent: transfer.name,
      account: transfer.account,
      details: transfer.swiftbic,
      typeaccount: transfer.type,
    });
  }

  /** Shows the first error. If the balance is too low, it is reloaded first, since it may have changed. */
  async #confirmWithNewBalance(): Promise<void> {
    if (this.#isLoadingBalance()) return;
    // Kept to find out after the wait whether the customer has edited the form. An edit replaces
    // the value object, so comparing references is enough.
    const submitted = this.order().value();
    // Other faults, such as a wrong PIN or an amount beyond a limit, don't depend on the balance
    // and go straight to the error.
    if (isBalanceFault(this.#amountFault(submitted.amount))) {
      this.#isLoadingBalance.set(true);
      await this.#balances.covers(Number(plainAmount(submitted.amount)));
      // Must come before confirming: while this flag is set the form is busy, and #confirm would
      // return without emitting.
      this.#isLoadingBalance.set(false);
    }
    // The customer may have chosen another tile during the wait, and an output of a destroyed
    // component throws when it emits.
    if (this.#destroyRef.destroyed) return;
    // Validity is computed anew from the reloaded balance. If the customer has changed a field
    // meanwhile, the order is not sent, since they submitted different values.
    if (this.order().valid() && submitted === this.order().value()) this.#confirm();
    else showFirstError(this.order);
  }

  /**
   * Shared by the validator and by the check after an invalid submit, so both judge the amount by
   * the same rule and balance.
   */
  #amountFault(amount: string) {
    const rule = this.kind().rule(this.#globalVars);
    return withdrawalAmountFault(plainAmount(amount), rule, this.#globalVars.user.balance);
  }

  #amountError(amount: string) {
    const fault = this.#amountFault(amount);
    if (!fault) return undefined;
    // A server text for the key of the fault takes precedence. If it is not loaded, or the key has
    // none, the local message is used.
    return {
      kind: 'amount',
      message: this.#limitTexts()[fault.key ?? ''] ?? messageText(fault, this.#texts),
    };
  }

  #loadPhone(): void {
    this.#users.send(background(getHalcash())).subscribe({
      // A reply without a number and a failed request both give an empty string. That reveals the
      // field for typing the number and ends the busy state.
      next: (data) => this.phone.set(data?.NumMovil ?? ''),
      error: () => this.phone.set(''),
    });
  }

  #loadAccountHolder(): void {
    this.#users.send(background(getUserData)).subscribe({
      next: (data) => {
        if (!data) return;
        const name = holderOf(data);
        // The name is stored twice: here for the validation rules, and below in the field. On an
        // empty reply or an error both stay as they were.
        this.#accountHolder.set(name);
        this.order.transfer.name().value.set(name);
      },
      error: noop,
    });
  }

  async #loadLimitTexts(): Promise<void> {
    const { HalCashMinAmount, HalCashMaxAmount } = this.#globalVars.features;
    // Without a configured limit no request is made. A failed request gives undefined, so one
    // missing text neither blocks the other nor hides the local message.
    const textOf = (key: string, limit = '') =>
      limit ? this.#users.failureText(key, [limit]).catch(() => undefined) : undefined;
    const [min, max] = await Promise.all([
      textOf('error2007', HalCashMinAmount),
      textOf('error2201', HalCashMaxAmount),
    ]);
    // Stored under the keys that the amount faults carry, where #amountError looks them up.
    this.#limitTexts.set({ error_cob_cant_min20: min, error_dep_cant_maxmoney600: max });
  }
}
