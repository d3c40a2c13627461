import { inject, Service } from '@angular/core';
import { forkJoin, map, of, take, type Observable } from 'rxjs';
import { BalancesService } from '../../core/balances.service';
import { GlobalVars } from '../../core/global-vars';
import { withFallback } from '../../core/http/with-fallback';
import { background } from '../../core/http/server-request';
import { LicenseType } from '../../core/licence';
import { cancelTransaction } from '../../core/operations/movements';
import type { TransactionResult } from '../../core/operations/transactions';
import {
  CheckBankTransfers,
  checkPayment,
  createLocalChargeMex,
  getPaypal,
  getWithdrawalsMethods,
  type ProviderCharge,
} from '../../core/operations/withdrawals';
import { Prompts } from '../../core/prompts';
import { UserService } from '../../core/user.service';
import { AmountEntry } from '../amount-entry';
import { checkAccepted, mapAccepted } from '../accepted-or-refused';
import { Attempts, type AttemptHandlers } from '../attempts';
import { withdrawalRefusalActions } from '../refusal';
import { withoutSpaces } from './account-rules';
import { isBalanceFault, withdrawalAmountFault } from './amount-rules';
import { shopCodeOf, type ShopCode } from './shop-code';
import type { WithdrawalKind, WithdrawalOrder } from './withdrawal-kinds';
import { withdrawalMethods, type WithdrawalMethod } from './withdrawal-methods';

interface OfferedMethods {
  readonly methods: readonly WithdrawalMethod[];
  /** The reason why the customer can't withdraw to a bank. Undefined when bank withdrawals are allowed. */
  readonly bankRefusal: string | undefined;
}

/** The values from the withdrawal forms. The user name is added to them. */
export type FilledOrder = Pick<WithdrawalOrder, 'amount'> & Partial<Omit<WithdrawalOrder, 'userName'>>;

/** Lists the withdrawal methods of the licence, and sends withdrawals. */
@Service()
export class Withdrawals {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #attempts = inject(Attempts);
  readonly #balances = inject(BalancesService);
  readonly #prompts = inject(Prompts);

  /** Fails when the licence has no list. */
  methods(): Observable<OfferedMethods> {
    const { features, licenseType } = this.#globalVars;
    return forkJoin([this.#users.send(getWithdrawalsMethods), this.bankRefusal()]).pipe(
      map(([entries, bankRefusal]) => ({
        methods: withdrawalMethods(entries, !bankRefusal, features, licenseType),
        bankRefusal,
      })),
    );
  }

  /**
   * The reason why this customer can't withdraw to a bank. Undefined when bank withdrawals are allowed, and also
   * without a reply in time, since the server checks again before it pays.
   */
  bankRefusal(): Observable<string | undefined> {
    const fallbackText = this.#prompts.text('errorTransBank');
    return this.#users.send(background(CheckBankTransfers())).pipe(
      map(({ success, errMessage }) => (success ? undefined : errMessage || fallbackText)),
      withFallback(undefined),
      take(1),
    );
  }

  /** Whether the customer can withdraw to PayPal. False without a reply in time, so that other methods don't wait. */
  isPayPalAllowed(): Observable<boolean> {
    if (!this.#globalVars.features.CobPayPalEnabled) return of(false);
    return this.#users.send(getPaypal()).pipe(withFallback(false));
  }

  /** Whether the customer has any money to withdraw. */
  hasMoney(): Promise<boolean> {
    return this.#balances.covers(0.01);
  }

  /** Creates the amount input for a method. */
  amountFor(method: WithdrawalMethod): AmountEntry {
    const { licenseType: licence } = this.#globalVars;
    const rule = method.rule(this.#globalVars);
    const validate = (entered: string | number) =>
      withdrawalAmountFault(entered, rule, this.#globalVars.user.balance);
    return new AmountEntry(method, {
      licence,
      validate,
      update: (entered) =>
        isBalanceFault(validate(entered)) ? this.#balances.covers(Number(entered)) : undefined,
      replacementFor: () => method[method.fallbackAmount],
      ignoresClickAfterKeypad: true,
    });
  }

  /** Sends a confirmed withdrawal. The result of a withdrawal at a shop contains a code (`shopCodeOf`). */
  send(
    method: WithdrawalKind,
    filled: FilledOrder,
    handlers: AttemptHandlers<ProviderCharge>,
  ): Promise<void> {
    const { user, licenseType } = this.#globalVars;
    const empty = { incumbent: '', details: '', typeaccount: '', tlf: '', pincode: '' };
    const values = { ...empty, ...filled };
    const order: WithdrawalOrder = {
      ...values,
      account: withoutSpaces(filled.account ?? ''),
      incumbent: values.incumbent.trim(),
      userName: user.username ?? '',
    };
    const { check, checkedLicences = [licenseType], request, byProvider, requiredReplyField } = method;
    return this.#attempts.run(
      {
        check: check && checkedLicences.includes(licenseType) ? checkAccepted(check(order)) : undefined,
        request: mapAccepted(request(order), (reply) =>
          requiredReplyField && !reply[requiredReplyField] ? undefined : reply,
        ),
        movesMoney: true,
        actions: withdrawalRefusalActions,
        byProvider: !!byProvider,
      },
      handlers,
    );
  }

  /**
   * Starts a withdrawal at a shop. Passes an unused code to `accepted`, or null when the customer has to enter an
   * amount first. Some Mexican customers get a code for the whole balance at once.
   */
  openShopCode(handlers: AttemptHandlers<ShopCode | null>): Promise<void> {
    const { licenseType, features } = this.#globalVars;
    const isCreatedAtOnce = licenseType === LicenseType.Mexico && features.MexCobLocalEnabled;
    return isCreatedAtOnce ? this.createShopCode(handlers) : this.findShopCode(handlers);
  }

  /** Loads the unused code, and passes null to `accepted` if there is none. */
  findShopCode(handlers: AttemptHandlers<ShopCode | null>): Promise<void> {
    const username = this.#globalVars.user.username ?? '';
    const request = mapAccepted(checkPayment(username), (reply) => shopCodeOf(reply) ?? null);
    return this.#attempts.run({ request }, handlers);
  }

  /** Loads the unused code in the background: null if there is none, undefined without a reply. */
  async loadShopCode(): Promise<ShopCode | null | undefined> {
    const { username = '' } = this.#globalVars.user;
    const { reply } = await this.#users.request(background(checkPayment(username)));
    return reply?.success ? (shopCodeOf(reply) ?? null) : undefined;
  }

  /** Creates a code for the whole balance. Asks for confirmation, unless `isConfirmed` is set. */
  createShopCode(handlers: AttemptHandlers<ShopCode>, isConfirmed = false): Promise<void> {
    const confirm = isConfirmed ? undefined : this.#confirmFullBalance;
    const request = mapAccepted(createLocalChargeMex(), shopCodeOf);
    return this.#attempts.run(
      { confirm, request, movesMoney: true, actions: withdrawalRefusalActions },
      handlers,
    );
  }

  /**
   * A tap on a method, or a link, must not withdraw the whole balance without confirmation. With an empty balance the
   * server only returns the earlier code, so nothing has to be confirmed.
   */
  readonly #confirmFullBalance = async (): Promise<boolean> => {
    if (!(await this.hasMoney())) return true;
    return this.#prompts.confirm({
      header: 'confirm',
      messageText: this.#prompts.text('codeForAll'),
      ok: 'tAccept',
      cancel: 'tCancel',
      backdropDismiss: true,
    });
  };

  cancelShopCode({ code, amount }: ShopCode, handlers: AttemptHandlers<TransactionResult>): Promise<void> {
    const request = checkAccepted(cancelTransaction(code, amount));
    return this.#attempts.run({ request, movesMoney: true, hidesServerText: true }, handlers);
  }
}
