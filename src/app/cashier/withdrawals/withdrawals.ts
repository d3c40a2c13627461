import { inject, Service } from '@angular/core';
import { forkJoin, map, of, take, type Observable } from 'rxjs';
import { BalancesService } from '../../core/balances.service';
import { GlobalVars } from '../../core/global-vars';
import { withFallback, settled } from '../../core/http/with-fallback';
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
import { accepting, answering } from '../answer';
import { Attempts, type Ends } from '../attempts';
import { withdrawalRoads } from '../refusal';
import { withoutSpaces } from './account-rules';
import { isBalanceFault, withdrawalAmountFault } from './amount-rules';
import { shopCodeOf, type ShopCode } from './shop-code';
import type { WithdrawalKind, WithdrawalOrder } from './withdrawal-kinds';
import { withdrawalMethods, type WithdrawalMethod } from './withdrawal-methods';

interface OfferedMethods {
  readonly methods: readonly WithdrawalMethod[];
  /** Why the customer can't withdraw to a bank, when he can't. */
  readonly banksRefused: string | undefined;
}

/** What the customer fills in; the customer's name is known. */
export type Filled = Pick<WithdrawalOrder, 'amount'> & Partial<Omit<WithdrawalOrder, 'userName'>>;

/** The licence's ways to withdraw, and the withdrawals themselves. */
@Service()
export class Withdrawals {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #attempts = inject(Attempts);
  readonly #balances = inject(BalancesService);
  readonly #prompts = inject(Prompts);

  /** Fails where the licence has no list. */
  methods(): Observable<OfferedMethods> {
    const { features, licenseType } = this.#globalVars;
    return forkJoin([this.#users.send(getWithdrawalsMethods), this.refusedByBanks()]).pipe(
      map(([entries, banksRefused]) => ({
        methods: withdrawalMethods(entries, !banksRefused, features, licenseType),
        banksRefused,
      })),
    );
  }

  /**
   * Why this customer can't withdraw to a bank, if so. When the server does not tell in time he may try: it looks
   * again before it pays.
   */
  refusedByBanks(): Observable<string | undefined> {
    const unexplained = this.#prompts.text('errorTransBank');
    return this.#users.send(background(CheckBankTransfers())).pipe(
      map(({ success, errMessage }) => (success ? undefined : errMessage || unexplained)),
      withFallback(undefined),
      take(1),
    );
  }

  /** Whether he can withdraw to PayPal. The other ways don't wait long for the answer. */
  paysPayPal(): Observable<boolean> {
    if (!this.#globalVars.features.CobPayPalEnabled) return of(false);
    return this.#users.send(getPaypal()).pipe(withFallback(false));
  }

  /**
   * Asks for the balance before the customer reads that it is too low: won bets are paid without the application hearing
   * of it.
   */
  updateBalance(): Promise<unknown> {
    return settled(this.#balances.refreshBalance(true));
  }

  /** Whether there is anything to withdraw. */
  async hasMoney(): Promise<boolean> {
    const { user } = this.#globalVars;
    if (!(user.balance > 0)) await this.updateBalance();
    return user.balance > 0;
  }

  /** The amount that the customer enters for a method. */
  amountFor(method: WithdrawalMethod): AmountEntry {
    const { licenseType: licence } = this.#globalVars;
    const rule = method.rule(this.#globalVars);
    const faultOf = (entered: string | number) =>
      withdrawalAmountFault(entered, rule, this.#globalVars.user.balance);
    return new AmountEntry(method, {
      licence,
      faultOf,
      update: (entered) => (isBalanceFault(faultOf(entered)) ? this.updateBalance() : undefined),
      instead: () => method[method.fallback],
      pausesAfterKeypad: true,
    });
  }

  /** Withdraws what the customer has confirmed. The result of a withdrawal at a shop has a code (`shopCodeOf`). */
  send(method: WithdrawalKind, filled: Filled, ends: Ends<ProviderCharge>): Promise<void> {
    const { user, licenseType } = this.#globalVars;
    const empty = { incumbent: '', details: '', typeaccount: '', tlf: '', pincode: '' };
    const given = { ...empty, ...filled };
    const order: WithdrawalOrder = {
      ...given,
      account: withoutSpaces(filled.account ?? ''),
      incumbent: given.incumbent.trim(),
      userName: user.username ?? '',
    };
    const { check, checkedIn = [licenseType], request, byProvider, needs } = method;
    return this.#attempts.run(
      {
        check: check && checkedIn.includes(licenseType) ? accepting(check(order)) : undefined,
        request: answering(request(order), (reply) => (needs && !reply[needs] ? undefined : reply)),
        movesMoney: true,
        roads: withdrawalRoads,
        byProvider: !!byProvider,
      },
      ends,
    );
  }

  /**
   * What comes first at a shop: the code that still waits there, or null when the customer has yet to choose an
   * amount. Some Mexican customers get a code at once, for all that they can withdraw.
   */
  openShopCode(ends: Ends<ShopCode | null>): Promise<void> {
    const { licenseType, features } = this.#globalVars;
    const isMade = licenseType === LicenseType.Mexico && features.MexCobLocalEnabled;
    return isMade ? this.makeShopCode(ends) : this.findShopCode(ends);
  }

  /** The code that waits at a shop, or null. */
  findShopCode(ends: Ends<ShopCode | null>): Promise<void> {
    const username = this.#globalVars.user.username ?? '';
    const request = answering(checkPayment(username), (reply) => shopCodeOf(reply) ?? null);
    return this.#attempts.run({ request }, ends);
  }

  /** The same without a word to the customer; nothing when the server does not tell. */
  async lookForShopCode(): Promise<ShopCode | null | undefined> {
    const { username = '' } = this.#globalVars.user;
    const { reply } = await this.#users.request(background(checkPayment(username)));
    return reply?.success ? (shopCodeOf(reply) ?? null) : undefined;
  }

  /** A code for all that the customer can withdraw, once he has confirmed it, here or before. */
  makeShopCode(ends: Ends<ShopCode>, isConfirmed = false): Promise<void> {
    const confirm = isConfirmed ? undefined : this.#acceptsAll;
    const request = answering(createLocalChargeMex(), shopCodeOf);
    return this.#attempts.run({ confirm, request, movesMoney: true, roads: withdrawalRoads }, ends);
  }

  /** A tap on a method, or a link, must not take all of somebody's money. Without any, there is only an earlier code to see. */
  readonly #acceptsAll = async (): Promise<boolean> => {
    if (!(await this.hasMoney())) return true;
    return this.#prompts.confirm({
      header: 'confirm',
      message: this.#prompts.text('codeForAll'),
      ok: 'tAccept',
      cancel: 'tCancel',
      backdropDismiss: true,
    });
  };

  cancelShopCode({ code, amount }: ShopCode, ends: Ends<TransactionResult>): Promise<void> {
    const request = accepting(cancelTransaction(code, amount));
    return this.#attempts.run({ request, movesMoney: true, hidesWords: true }, ends);
  }
}
