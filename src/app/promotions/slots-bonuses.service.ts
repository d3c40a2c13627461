import { inject, injectAsync, Service } from '@angular/core';
import { EMPTY, filter, firstValueFrom, from, map, merge, noop, Observable, of, switchMap } from 'rxjs';
import { CookieNames, CookiesService } from '../core/cookies.service';
import { BaseService, OnError } from '../core/http/base.service';
import { background } from '../core/http/server-request';
import { LogService } from '../core/log.service';
import { AffiliateData, pageScripts } from '../core/page-scripts';
import type { C_User } from '../core/models/user';
import { librarySettled } from '../core/tracking/tracking-library';
import { TrackingService } from '../core/tracking/tracking.service';
import { Dialogs } from '../platform/dialogs';
import type { PageName } from '../platform/page-name';
import { isLobby } from '../platform/route-table';
import {
  availableBonuses,
  balanceChange,
  bonusDetails,
  BonusState,
  BonusTriggerType,
  cancelSportBonus,
  CasinoBonus,
  playerBonuses,
  signInIforium,
  signInPlaytech,
  storePromotions,
  triggerDepositBonus,
} from './bonus-operations';
import { bonusPlatform } from '../core/operations/casino-platform';

/** A bonus that the customer has yet to accept or decline, with the names that tracking uses. */
export interface WaitingBonus {
  marketingName?: string;
  name?: string;
  triggerType?: BonusTriggerType;
  triggerTypeName?: string;
  bonusInstanceCode?: string;
}

/** Pages on which no offer may open: the customer pays, reads the result of a payment, or plays. */
const blockingPages: readonly (PageName | undefined)[] = [
  'CashierPage',
  'DepositPaymentOkPage',
  'PlaytechIframePage',
  'SlotsGamePage',
];

/** Requests to the platforms that run the casino's bonuses. */
@Service()
export class SlotsBonusesService extends BaseService {
  readonly #cookies = inject(CookiesService);
  readonly #log = inject(LogService);
  readonly #tracking = inject(TrackingService);
  readonly #dialogs = inject(Dialogs);
  readonly #availableBonuses = new WeakMap<C_User, readonly unknown[]>();
  /** How often an offer has been opened. */
  #offerCount = 0;
  #gameStart: Promise<unknown> = Promise.resolve();

  readonly #firstDepositOffer = injectAsync(() =>
    import('./mexico/first-deposit-offer').then((file) => file.FirstDepositOffer),
  );

  readonly #logFailure: OnError = ({ status }) => this.#log.error('Casino bonuses failed', status);

  /** For background requests: a failure is logged, but neither shown nor passed on to the subscriber. */
  readonly #ignoreFailure: OnError = (...failure) => {
    this.#logFailure(...failure);
    return EMPTY;
  };

  /**
   * Registers a new customer at the bonus platform after the first login, and tries again with each login until it
   * succeeds.
   */
  signupIfRequired(): void {
    const { username } = this.globalVars.user;
    if (!username || !this.#cookies.getCookie(CookieNames.BonusSignupRequired)) return;
    this.#tracking.event('SignUpRequiredByCookie', { id: username });
    this.#signUp().subscribe(() => {
      this.#cookies.removeCookie(CookieNames.BonusSignupRequired, true);
      this.#tracking.event('SignUpCookieRemoved', {
        id: username,
        description: 'Playtech IMS Signup succesful: cookie removed',
      });
    });
  }

  /** Sends the casino promotion of a new Mexican customer from the cookie to the server. */
  storeIforiumPromoCookie(): void {
    const promotion = this.#cookies.getCookie(CookieNames.IforiumPromo);
    if (!promotion || bonusPlatform(this.globalVars) !== 'iforium') return;
    this.send(background(storePromotions(promotion)), this.#ignoreFailure).subscribe((answer) => {
      if (answer === 'Handled') this.#cookies.removeCookie(CookieNames.IforiumPromo, true);
    });
  }

  /** Checks whether a deposit has triggered bonuses, and offers them. */
  notifyDeposit(transactionCode: string, firstDeposit: boolean): void {
    const platform = bonusPlatform(this.globalVars);
    if (platform === 'playtech') {
      this.send(triggerDepositBonus(transactionCode, firstDeposit)).subscribe({
        next: (bonuses) => bonuses.length && this.#offerWaiting(),
        error: noop,
      });
    } else if (platform === 'iforium' && firstDeposit) {
      void this.#firstDepositOffer().then((offer) => offer.check(transactionCode));
    }
  }

  /** All bonuses of the customer, in any state. */
  getPlayerBonuses(): Observable<CasinoBonus[]> {
    if (!this.globalVars.user.logged || !bonusPlatform(this.globalVars)) return of([]);
    return this.send(background(playerBonuses), this.#logFailure);
  }

  /** The bonuses that the customer could get. They are loaded once for each login. */
  getPlayerAvailableBonuses(): Observable<readonly unknown[]> {
    const { user } = this.globalVars;
    if (!user.logged) return of([]);
    const loaded = this.#availableBonuses.get(user);
    if (loaded) return of(loaded);
    return this.send(background(availableBonuses), this.#logFailure).pipe(
      map((bonuses) => {
        if (!Array.isArray(bonuses)) return [];
        this.#availableBonuses.set(user, bonuses);
        return bonuses;
      }),
    );
  }

  /** Lets the customer accept or decline waiting bonuses, except the one with the code `answered`. */
  showBonusesWaitingMessages(answered = ''): void {
    const { gNav } = this.globalVars;
    const page = gNav.top();
    // A late reply must not disturb a customer who has left the lobby: the next visit looks for bonuses again.
    this.#offerWaiting(answered, () => page === gNav.top() || !isLobby(page?.name));
  }

  #offerWaiting(answered = '', isWanted = () => true): void {
    const { user } = this.globalVars;
    const offerCount = this.#offerCount;
    // Requests that were sent before an offer opened must not open another one after it.
    const isDue = () => user === this.globalVars.user && offerCount === this.#offerCount && isWanted();
    this.getPlayerBonuses().subscribe({
      next: (bonuses) => {
        const others = bonuses.filter(({ BonusInstanceCode }) => BonusInstanceCode !== answered);
        void this.#offer(others, isDue);
      },
      error: noop,
    });
  }

  /** Delays offers until a game has started or failed to start, since they would cover it or cancel its start. */
  waitForGame(start: Promise<unknown>): void {
    this.#gameStart = start.catch(noop);
  }

  /** Accepting a casino bonus can end a sports bonus. */
  cancelSportBonusIfNeeded(bonusInstanceCode: string) {
    return this.send(cancelSportBonus(bonusInstanceCode));
  }

  /** The address of the platform's page about a bonus. */
  getUserBonusDetailIframeUrl(bonus: CasinoBonus): string | undefined {
    return this.globalVars.user.logged ? this.addressOf(bonusDetails(bonus)(this.globalVars)) : undefined;
  }

  /** Notifies the platforms that the customer's balance may have changed. */
  notifyBalanceChange(): void {
    if (this.globalVars.features.NotifyBalanceChange)
      this.send(balanceChange, this.#ignoreFailure).subscribe();
  }

  #signUp(): Observable<unknown> {
    const { user } = this.globalVars;
    const isSameUser = () => user === this.globalVars.user;
    switch (bonusPlatform(this.globalVars)) {
      case 'playtech':
        return from(loadAffiliate()).pipe(
          filter(isSameUser),
          switchMap((data) => this.send(background(signInPlaytech(data)), this.#ignoreFailure)),
        );
      case 'iforium':
        return this.send(background(signInIforium), this.#ignoreFailure);
      default:
        return EMPTY;
    }
  }

  async #offer(bonuses: readonly CasinoBonus[], isDue: () => boolean): Promise<void> {
    const waitingBonuses = bonuses
      .filter(({ ProviderId, StateKey }) => ProviderId && StateKey === BonusState.Waiting)
      .map(({ MarketingName, BonusName, TriggerType, BonusInstanceCode }): WaitingBonus => ({
        marketingName: MarketingName,
        name: BonusName,
        triggerType: TriggerType,
        triggerTypeName: TriggerType && BonusTriggerType[TriggerType],
        bonusInstanceCode: BonusInstanceCode,
      }));
    if (!waitingBonuses.length) return;
    await this.#pageReady();
    if (!isDue()) return;
    this.#offerCount += 1;
    this.#tracking.event('CasinoBonus_ShowWaitingMessages', {
      description: 'Show playtechiframe because there are waiting bonuses (see additional data)',
      data: { waitingBonuses },
    });
    const options = { backdropDismiss: true, cssClass: 'modalh320' };
    this.globalVars.rootScope.openModalOrPage('PlaytechIframePage', { waitingBonuses }, options);
  }

  /** Resolves when no dialog is open, no game is starting, and an offer may open on the current page. */
  async #pageReady(): Promise<void> {
    const { gNav } = this.globalVars;
    const isBlocked = () => this.#dialogs.pages().length > 0 || blockingPages.includes(gNav.top()?.name);
    let gameStart: Promise<unknown>;
    do {
      while (isBlocked()) await firstValueFrom(merge(this.#dialogs.changes, gNav.entering));
      gameStart = this.#gameStart;
      await gameStart;
      await gNav.settled();
    } while (isBlocked() || gameStart !== this.#gameStart);
  }
}

/**
 * Loads the affiliate that referred the customer. The affiliate script may have to request this from a server, and
 * browsers may block the script.
 */
async function loadAffiliate(): Promise<AffiliateData | null | undefined> {
  await librarySettled;
  const { promise, resolve } = Promise.withResolvers<AffiliateData | null | undefined>();
  if (pageScripts.tolvanSharedJS) pageScripts.tolvanSharedJS.zunda.getZundaInternalCookieInfo(resolve);
  else resolve(undefined);
  return promise;
}
