import { inject, Service, signal } from '@angular/core';
import { defer, EMPTY, map, merge, noop, Observable, Subscription, takeWhile, tap, timer } from 'rxjs';
import { isLobby } from '../platform/route-table';
import { BaseService } from './http/base.service';
import { Operation, background } from './http/server-request';
import { startNow } from './http/start-now';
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

/** When banks have mostly approved a payment, in seconds after the customer has left it. */
const approvals = [10, 30, 60, 180];

/** The parts of a balance, and whose it is. */
export type ShownDetails = { user: C_User } & (
  { isCasino: true; details: CasinoBalanceDetails } | { isCasino: false; details: BalanceDetails }
);

/** Keeps the balance that the customer sees up to date, and tells what it is made of. */
@Service()
export class BalancesService extends BaseService {
  readonly #tabs = inject(OtherTabs);
  readonly #shown = signal<ShownDetails | undefined>(undefined);
  #request = Subscription.EMPTY;
  #approval = Subscription.EMPTY;
  /** The kind of games that the open lobby shows. */
  @reactive accessor slotsGameType = 'slot';
  /** How often the balance has been asked for, and which answer is on the screen. */
  #asked = 0;
  #answered = 0;
  /** The number of the first question that was asked after money had moved: only answers from there on are true. */
  #due = 0;

  constructor() {
    super();
    // It stands under the top bar of the page on which it was opened.
    this.globalVars.gNav.entering.subscribe(() => this.hideBalanceDetails());
    this.#tabs.on('money:moved', () => {
      if (this.globalVars.user.logged) this.#follow();
    });
  }

  /** What the top bar shows under the balance. */
  get popover(): ShownDetails | undefined {
    const shown = this.#shown();
    return shown?.user === this.globalVars.user ? shown : undefined;
  }

  /** The icon beside the balance in the top bar. */
  get balanceDetailsIcon() {
    return this.popover ? 'md-arrow-dropup' : 'md-arrow-dropdown';
  }

  /** Whether the server has told the balance since money has moved. */
  get isCurrent(): boolean {
    return this.#answered >= this.#due;
  }

  /** Loads the balance anew and tells when that has ended. */
  refreshBalance(silent = false): Observable<void> {
    // The reply belongs to the customer who asked, who may have logged out by the time it comes.
    const { user } = this.globalVars;
    if (!user.logged) return startNow(EMPTY);
    if (this.inCasino()) {
      const details = this.send(getCasinoBalanceDetails);
      return startNow(details.pipe(tap((reply) => update(user, reply?.TotalBalance))));
    }
    return startNow(this.#accountBalance(silent ? background(accountBalance) : accountBalance));
  }

  /**
   * After a payment the old balance would be wrong, in every tab: asks until the server has told the new one, and says
   * when it has.
   */
  followPayment(): Observable<void> {
    this.#tabs.send('money:moved');
    return this.#follow();
  }

  /** The customer has left a payment that his bank may still approve: looks again a few times. */
  awaitApproval(): void {
    const { user } = this.globalVars;
    this.#approval.unsubscribe();
    this.#approval = merge(...approvals.map((seconds) => timer(1000 * seconds)))
      .pipe(takeWhile(() => user === this.globalVars.user))
      .subscribe(() => this.refreshBalance(true));
  }

  #follow(): Observable<void> {
    // At a start the slip can tell of a placed bet before it is known who is there: he would count as somebody else.
    if (!this.globalVars.user.logged) return startNow(EMPTY);
    this.#due = this.#asked + 1;
    const told = this.#accountBalance(background(accountBalance)).pipe(
      tap(({ success }) => {
        if (success === undefined) throw new Error('The balance came empty.');
      }),
    );
    return startNow(told.pipe(retryUntilAnswered(this.globalVars)));
  }

  /** In the casino's lobby the customer sees the casino's balance in place of the account's. */
  inCasino(): boolean {
    const { currentPage, licenseType } = this.globalVars;
    return (
      isLobby(currentPage) &&
      gamesWithCasinoBalance.includes(this.slotsGameType) &&
      licencesWithCasinoBalance.includes(licenseType)
    );
  }

  /** Opens the parts of the balance, or closes them. While they are on their way, another tap changes nothing. */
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

  /** Answers may overtake one another: an older one than that on the screen no longer counts. */
  #accountBalance(operation: Operation<AccountBalance>): Observable<AccountBalance> {
    const { user } = this.globalVars;
    return defer(() => {
      const number = (this.#asked += 1);
      return this.send(operation).pipe(
        tap((reply) => {
          if (!reply.success || number < this.#answered) return;
          this.#answered = number;
          const { username = user.username } = reply;
          if (username?.toLowerCase() !== user.username?.toLowerCase())
            return this.events.publish('user:other', username!);
          user.username = username;
          update(user, reply.balance);
        }),
      );
    });
  }

  hideBalanceDetails(): void {
    this.#request.unsubscribe();
    this.#shown.set(undefined);
  }
}

/** An answer without an amount leaves the last one. */
function update(user: C_User, balance: unknown): void {
  if (typeof balance === 'number') user.balance = balance;
}
