import { inject, Service, signal } from '@angular/core';
import { defer, EMPTY, map, merge, noop, Observable, Subscription, takeWhile, tap, timer } from 'rxjs';
import { isLobby } from '../platform/route-table';
import { BaseService } from './http/base.service';
import { Operation, background } from './http/server-request';
import { startNow } from './http/start-now';
import { settled } from './http/with-fallback';
import { retryUntilAnswered } from './http/retry-until-answered';
import { LicenseType } from './licence';
import type { C_User } from './models/user';
import { BalanceDetails, getGenericBalanceDetails } from './operations/account';
import { AccountBalance, accountBalance } from './operations/balance';
import { CasinoBalanceDetails, getCasinoBalanceDetails } from './operations/casino-platform';
import { OtherTabs } from './other-tabs';
import { reactive } from './reactive';

const licencesWithCasinoBalance = [LicenseType.Nacional, LicenseType.Colombia, LicenseType.Mexico];
const gamesWithCasinoBalance = ['casino', 'jackpot'];

/** When to refresh the balance after a payment that the bank may still approve, in seconds. */
const approvalDelays = [10, 30, 60, 180];

/** How long a refusal waits for the current balance. */
const balanceTimeoutMs = 10_000;

/** The parts of a customer's balance. */
export type ShownDetails = { user: C_User } & (
  { isCasino: true; details: CasinoBalanceDetails } | { isCasino: false; details: BalanceDetails }
);

/** Refreshes the customer's balance and loads its parts. */
@Service()
export class BalancesService extends BaseService {
  readonly #tabs = inject(OtherTabs);
  readonly #shown = signal<ShownDetails | undefined>(undefined);
  #request = Subscription.EMPTY;
  #approval = Subscription.EMPTY;
  /** The kind of games in the open lobby. */
  @reactive accessor slotsGameType = 'slot';
  /** The number of the last request for the balance, and of the request whose reply is shown. */
  #lastRequest = 0;
  #shownRequest = 0;
  /** The number of the first request after the last payment. Replies to earlier ones are outdated. */
  #firstCurrentRequest = 0;

  constructor() {
    super();
    // The details belong to the top bar of the page on which they were opened.
    this.globalVars.gNav.entering.subscribe(() => this.hideBalanceDetails());
    this.#tabs.on('money:moved', () => {
      if (this.globalVars.user.logged) this.#refreshUntilCurrent();
    });
  }

  /** The parts of the balance while the top bar shows them. */
  get popover(): ShownDetails | undefined {
    const shown = this.#shown();
    return shown?.user === this.globalVars.user ? shown : undefined;
  }

  /** The icon next to the balance in the top bar. */
  get balanceDetailsIcon() {
    return this.popover ? 'md-arrow-dropup' : 'md-arrow-dropdown';
  }

  /** Whether the balance has been loaded since the last payment. */
  get isCurrent(): boolean {
    return this.#shownRequest >= this.#firstCurrentRequest;
  }

  /** Loads the balance. The observable emits when the request has ended, with or without an error. */
  refreshBalance(silent = false): Observable<void> {
    if (!this.globalVars.user.logged) return startNow(EMPTY);
    if (this.inCasino()) return this.#refreshCasinoBalance(getCasinoBalanceDetails);
    return startNow(this.#accountBalance(silent ? background(accountBalance) : accountBalance));
  }

  /** Shows the casino's balance again when the cashier or a payment has loaded the account's, if a lobby is shown. */
  restoreCasinoBalance(): void {
    if (this.globalVars.user.logged && this.inCasino())
      this.#refreshCasinoBalance(background(getCasinoBalanceDetails));
  }

  #refreshCasinoBalance(operation: Operation<CasinoBalanceDetails>): Observable<void> {
    // The customer may have logged out, or left the lobby, before the reply arrives.
    const { user } = this.globalVars;
    const details = this.send(operation);
    return startNow(details.pipe(tap((reply) => this.inCasino() && update(user, reply?.TotalBalance))));
  }

  /**
   * Whether the balance covers an amount. Loads the balance again before the answer is no, since won bets are paid without
   * a notification.
   */
  async covers(amount: number): Promise<boolean> {
    const { user } = this.globalVars;
    if (user.balance < amount) await settled(this.refreshBalance(true), balanceTimeoutMs);
    return user.balance >= amount;
  }

  /**
   * Called after a payment: refreshes the balance in every tab, and retries until the server has answered. The observable
   * emits then.
   */
  refreshAfterPayment(): Observable<void> {
    this.#tabs.send('money:moved');
    return this.#refreshUntilCurrent();
  }

  /** Refreshes the balance several times after the customer has left a payment that the bank may still approve. */
  refreshUntilApproved(): void {
    const { user } = this.globalVars;
    this.#approval.unsubscribe();
    this.#approval = merge(...approvalDelays.map((seconds) => timer(1000 * seconds)))
      .pipe(takeWhile(() => user === this.globalVars.user))
      .subscribe(() => this.refreshBalance(true));
  }

  #refreshUntilCurrent(): Observable<void> {
    // At the start, the bet slip can report a placed bet before the session is known. The reply would then seem to
    // belong to another customer.
    if (!this.globalVars.user.logged) return startNow(EMPTY);
    this.#firstCurrentRequest = this.#lastRequest + 1;
    const balance = this.#accountBalance(background(accountBalance)).pipe(
      tap(({ success }) => {
        if (success === undefined) throw new Error('The reply has no balance.');
      }),
    );
    return startNow(balance.pipe(retryUntilAnswered(this.globalVars)));
  }

  /** Whether the page shows the casino's balance instead of the account's. */
  inCasino(): boolean {
    const { currentPage, licenseType } = this.globalVars;
    return (
      isLobby(currentPage) &&
      gamesWithCasinoBalance.includes(this.slotsGameType) &&
      licencesWithCasinoBalance.includes(licenseType)
    );
  }

  /** Shows or hides the parts of the balance. Further taps are ignored while they are loading. */
  showBalanceDetails(): void {
    if (this.popover) return this.hideBalanceDetails();
    if (!this.#request.closed) return;
    const { user } = this.globalVars;
    const request: Observable<ShownDetails> = this.inCasino()
      ? this.send(getCasinoBalanceDetails).pipe(map((details) => ({ user, isCasino: true, details })))
      : this.send(getGenericBalanceDetails()).pipe(map((details) => ({ user, isCasino: false, details })));
    this.#request = request.subscribe({
      next: (shown) => {
        if (!shown.details) return;
        this.#shown.set(shown);
        update(user, shown.isCasino ? shown.details.TotalBalance : shown.details.WithdrawableBalance);
      },
      error: noop,
    });
  }

  /** Loads the balance and ignores a reply that arrives after the one to a later request. */
  #accountBalance(operation: Operation<AccountBalance>): Observable<AccountBalance> {
    const { user } = this.globalVars;
    return defer(() => {
      const number = (this.#lastRequest += 1);
      return this.send(operation).pipe(
        tap((reply) => {
          if (!reply.success || number < this.#shownRequest) return;
          this.#shownRequest = number;
          const { username = user.username } = reply;
          if (username?.toLowerCase() !== user.username?.toLowerCase())
            return this.events.publish('user:other', username!);
          user.username = username;
          // The reply to a request from the cashier, or after a payment, can arrive while a lobby is shown.
          if (this.inCasino()) this.restoreCasinoBalance();
          else update(user, reply.balance);
        }),
      );
    });
  }

  hideBalanceDetails(): void {
    this.#request.unsubscribe();
    this.#shown.set(undefined);
  }
}

/** Keeps the previous balance if the reply has none. */
function update(user: C_User, balance: unknown): void {
  if (typeof balance === 'number') user.balance = balance;
}
