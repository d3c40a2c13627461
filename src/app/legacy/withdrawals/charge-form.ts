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
import { isBalanceFault, takenBy, withdrawalAmountFault } from '../../cashier/withdrawals/amount-rules';
import { colombianBanks } from '../../cashier/withdrawals/colombian-banks';
import {
  CsTransferFields,
  emptyTransfer,
  holderOf,
  paysOwnAccountOnly,
  transferRules,
} from '../../cashier/withdrawals/cs-transfer-fields';
import { Withdrawals, type Filled } from '../../cashier/withdrawals/withdrawals';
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

/** What the amount begins with. */
const usualAmounts: Partial<Record<LicenseType, number>> = {
  [LicenseType.Mexico]: 400,
  [LicenseType.Colombia]: 60_000,
};

/** Stands before every phone number that this page sends for a HalCash withdrawal, in every country. */
const halcashPrefix = '00034000';

/** Nequi has a tile of its own. */
const banks = colombianBanks.filter(({ label }) => label !== 'Nequi');

/** All that the customer fills in for one way to withdraw. What is told about it stands inside. */
@Component({
  selector: 'charge-form',
  imports: [AmountField, CsTransferFields, FormRoot, ClickGuardDirective, TextField, TranslatePipe],
  template: `
    <form class="form" [formRoot]="order">
      @if (!order.amount().hidden()) {
        <amount-field [field]="order.amount" [amounts]="amounts()" (quickAmount)="track($event.amount)" />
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
          [swiftHelp]="aboutSwift"
        />
      }
      <ng-content />
      <!-- It can stand where the customer has just chosen this way to withdraw, with two taps. -->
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
  readonly #withdrawals = inject(Withdrawals);
  readonly #life = inject(DestroyRef);
  readonly #licence = this.#globalVars.licenseType;

  readonly kind = input.required<ChargeKind>();
  /** The customer wants to withdraw this. */
  readonly confirmed = output<Filled>();

  protected readonly inColombia = this.#licence === LicenseType.Colombia;
  protected readonly banks = banks;
  protected readonly aboutSwift = [
    this.#texts.of(
      'El código SWIFT o BIC sirve para identificar a tu banco. Puedes encontrar este código en el pie de la web de tu banco o pulsando',
    ),
    `<a href="${bicList}" target="_blank" rel="noopener">${this.#texts.of('aquí.')}</a>`,
  ].join(' ');
  protected readonly amounts = computed(() => {
    const { trackAmount, isPayPal } = this.kind();
    if (!trackAmount) return [];
    const rule = this.kind().rule(this.#globalVars);
    return quickAmounts(this.#globalVars.features.amountChargeValues, isPayPal).filter(takenBy(rule));
  });

  /** The number that gets the code for the cash machine: nothing until the server has told, empty without one. */
  protected readonly phone = signal<string | undefined>(undefined);
  protected readonly busy = computed(
    () => this.#attempts.busy() || (this.kind().form === 'halcash' && this.phone() === undefined),
  );
  readonly #holder = signal('');
  /** The server's texts for the limits of cash machines, by the keys of those that stand in for them. */
  readonly #limits = signal<Partial<Record<string, string>>>({});

  readonly #usualAmount = String(usualAmounts[this.#licence] ?? 20);
  protected readonly order = form(
    signal({ amount: this.#usualAmount, pincode: '', phone: '', transfer: emptyTransfer(this.#licence) }),
    (path) => {
      const isTransfer = () => ['transfer', 'clabe'].includes(this.kind().form ?? '');
      hidden(path.amount, { when: () => this.kind().form === 'clabe' });
      hidden(path.pincode, { when: () => this.kind().form !== 'halcash' });
      // A number that the server knows cannot be changed here.
      hidden(path.phone, { when: () => this.kind().form !== 'halcash' || this.phone() !== '' });
      hidden(path.transfer, { when: () => !isTransfer() });
      validate(path.amount, ({ value }) => this.#amountError(value()));
      maxLength(path.pincode, 4);
      validate(path.pincode, ({ value }) =>
        isPin(value())
          ? undefined
          : { kind: 'pin', message: value() ? 'error_pincodeRule' : 'error_form_requiered' },
      );
      validate(path.phone, ({ value }) =>
        isHalcashPhone(value(), this.#licence) ? undefined : { kind: 'phone', message: 'error_mvlRule' },
      );
      apply(path.transfer, transferRules(this.#licence, this.#holder));
      if (this.inColombia) maxLength(path.transfer.account, 16);
    },
    {
      submission: {
        action: () => Promise.resolve(this.#confirm()),
        onInvalid: () => void this.#confirmWithNewBalance(),
      },
    },
  );

  constructor() {
    effect(() => {
      const name = this.order.transfer.name();
      // What he has typed is nobody else's business.
      if (name.value() && name.invalid() && !this.order.transfer().hidden())
        this.#tracking.event('ValidateNameTranfer', {
          second: 'Icon',
          description: 'Validar nombre transferencia',
        });
    });
  }

  ngOnInit(): void {
    void this.#withdrawals.updateBalance();
    if (this.kind().form === 'halcash') {
      this.#loadPhone();
      void this.#loadLimits();
    } else if (this.kind().form && paysOwnAccountOnly(this.#licence)) this.#loadHolder();
  }

  /** Begins anew with an amount. */
  restart(amount = this.#usualAmount): void {
    this.order().reset({ ...this.order().value(), amount });
  }

  protected track(amount: number): void {
    this.#tracking.event(this.kind().trackAmount!, { second: String(amount) });
  }

  #confirm(): void {
    if (this.busy()) return;
    const { amount, pincode, phone: typed, transfer } = this.order().value();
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

  /** Tells what is wrong, unless it was only the balance as the application knew it. */
  async #confirmWithNewBalance(): Promise<void> {
    const pressed = this.order().value();
    if (isBalanceFault(this.#amountFault(pressed.amount))) await this.#withdrawals.updateBalance();
    if (this.#life.destroyed) return;
    if (this.order().valid() && pressed === this.order().value()) this.#confirm();
    else showFirstError(this.order);
  }

  #amountFault(entered: string) {
    const rule = this.kind().rule(this.#globalVars);
    return withdrawalAmountFault(plainAmount(entered), rule, this.#globalVars.user.balance);
  }

  #amountError(entered: string) {
    const fault = this.#amountFault(entered);
    if (!fault) return undefined;
    return { kind: 'amount', message: this.#limits()[fault.key ?? ''] ?? messageText(fault, this.#texts) };
  }

  #loadPhone(): void {
    this.#users.send(background(getHalcash())).subscribe({
      next: (data) => this.phone.set(data?.NumMovil ?? ''),
      error: () => this.phone.set(''),
    });
  }

  #loadHolder(): void {
    this.#users.send(background(getUserData)).subscribe({
      next: (data) => {
        if (!data) return;
        const name = holderOf(data);
        this.#holder.set(name);
        this.order.transfer.name().value.set(name);
      },
      error: noop,
    });
  }

  async #loadLimits(): Promise<void> {
    const { HalCashMinAmount, HalCashMaxAmount } = this.#globalVars.features;
    const textOf = (key: string, limit = '') =>
      limit ? this.#users.failureText(key, [limit]).catch(() => undefined) : undefined;
    const [least, most] = await Promise.all([
      textOf('error2007', HalCashMinAmount),
      textOf('error2201', HalCashMaxAmount),
    ]);
    this.#limits.set({ error_cob_cant_min20: least, error_dep_cant_maxmoney600: most });
  }
}
