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

/** A bonus that the customer has yet to accept or decline, as reports tell it. */
export interface WaitingBonus {
  marketingName?: string;
  name?: string;
  triggerType?: BonusTriggerType;
  triggerTypeName?: string;
  bonusInstanceCode?: string;
}

/** Where the customer pays, reads how that went, or plays: an offer would cover it, or go with it. */
const busyPages: readonly (PageName | undefined)[] = [
  'CashierPage',
  'DepositPaymentOkPage',
  'PlaytechIframePage',
  'SlotsGamePage',
];

/** Speaks to the platforms that run the casino's bonuses. */
@Service()
export class SlotsBonusesService extends BaseService {
  readonly #cookies = inject(CookiesService);
  readonly #log = inject(LogService);
  readonly #tracking = inject(TrackingService);
  readonly #dialogs = inject(Dialogs);
  readonly #available = new WeakMap<C_User, readonly unknown[]>();
  /** How many times bonuses have been offered. */
  #offers = 0;

  readonly #firstDepositOffer = injectAsync(() =>
    import('./mexico/first-deposit-offer').then((file) => file.FirstDepositOffer),
  );

  readonly #logged: OnError = ({ status }) => this.#log.error('Casino bonuses failed', status);

  /** These requests run beside what the customer does: their failure is no alert and ends nothing. */
  readonly #onlyLogged: OnError = (...failure) => {
    this.#logged(...failure);
    return EMPTY;
  };

  /** A new customer joins the casino's bonuses with the first login. Until that works, the next one tries again. */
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

  /** Hands the server the casino promotion that a Mexican customer came with. */
  storeIforiumPromoCookie(): void {
    const promotion = this.#cookies.getCookie(CookieNames.IforiumPromo);
    if (!promotion || bonusPlatform(this.globalVars) !== 'iforium') return;
    this.send(background(storePromotions(promotion)), this.#onlyLogged).subscribe((answer) => {
      if (answer === 'Handled') this.#cookies.removeCookie(CookieNames.IforiumPromo, true);
    });
  }

  /** A deposit may bring bonuses. */
  notifyDeposit(transactionCode: string, firstDeposit: boolean): void {
    const platform = bonusPlatform(this.globalVars);
    if (platform === 'playtech') {
      this.send(triggerDepositBonus(transactionCode, firstDeposit)).subscribe({
        next: (bonuses) => bonuses.length && this.showBonusesWaitingMessages(),
        error: noop,
      });
    } else if (platform === 'iforium' && firstDeposit) {
      void this.#firstDepositOffer().then((offer) => offer.check(transactionCode));
    }
  }

  /** All bonuses of the customer, whatever has become of them. */
  getPlayerBonuses(): Observable<CasinoBonus[]> {
    if (!this.globalVars.user.logged || !bonusPlatform(this.globalVars)) return of([]);
    return this.send(background(playerBonuses), this.#logged);
  }

  /** The bonuses that the customer could get. They are asked for once. */
  getPlayerAvailableBonuses(): Observable<readonly unknown[]> {
    const { user } = this.globalVars;
    if (!user.logged) return of([]);
    const known = this.#available.get(user);
    if (known) return of(known);
    return this.send(background(availableBonuses), this.#logged).pipe(
      map((bonuses) => {
        if (!Array.isArray(bonuses)) return [];
        this.#available.set(user, bonuses);
        return bonuses;
      }),
    );
  }

  /** Lets the customer accept or decline the bonuses that wait for it, but for the one that he has just `answered`. */
  showBonusesWaitingMessages(answered = ''): void {
    const { user } = this.globalVars;
    const offers = this.#offers;
    // One offer serves all requests that were made before it opened: closing it must not open the next.
    const isDue = () => user === this.globalVars.user && offers === this.#offers;
    this.getPlayerBonuses().subscribe({
      next: (bonuses) => {
        const others = bonuses.filter(({ BonusInstanceCode }) => BonusInstanceCode !== answered);
        void this.#offer(others, isDue);
      },
      error: noop,
    });
  }

  /** A bonus of the casino can end one for bets. */
  cancelSportBonusIfNeeded(bonusInstanceCode: string) {
    return this.send(cancelSportBonus(bonusInstanceCode));
  }

  /** Where the platform shows a bonus. */
  getUserBonusDetailIframeUrl(bonus: CasinoBonus): string | undefined {
    return this.globalVars.user.logged ? this.addressOf(bonusDetails(bonus)(this.globalVars)) : undefined;
  }

  /** The customer may have played: the platforms look at his balance again. */
  notifyBalanceChange(): void {
    if (this.globalVars.features.NotifyBalanceChange) this.send(balanceChange, this.#onlyLogged).subscribe();
  }

  #signUp(): Observable<unknown> {
    const { user } = this.globalVars;
    const isHis = () => user === this.globalVars.user;
    switch (bonusPlatform(this.globalVars)) {
      case 'playtech':
        return from(affiliate()).pipe(
          filter(isHis),
          switchMap((data) => this.send(background(signInPlaytech(data)), this.#onlyLogged)),
        );
      case 'iforium':
        return this.send(background(signInIforium), this.#onlyLogged);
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
    await this.#untilFree();
    if (!isDue()) return;
    this.#offers += 1;
    this.#tracking.event('CasinoBonus_ShowWaitingMessages', {
      description: 'Show playtechiframe because there are waiting bonuses (see additional data)',
      data: { waitingBonuses },
    });
    const options = { backdropDismiss: true, cssClass: 'modalh320' };
    this.globalVars.rootScope.openModalOrPage('PlaytechIframePage', { waitingBonuses }, options);
  }

  /** Ends when the customer has come to rest on a page that an offer may cover. */
  async #untilFree(): Promise<void> {
    const { gNav } = this.globalVars;
    const isBusy = () => this.#dialogs.pages().length > 0 || busyPages.includes(gNav.top()?.name);
    do {
      while (isBusy()) await firstValueFrom(merge(this.#dialogs.changes, gNav.entering));
      await gNav.settled();
    } while (isBusy());
  }
}

/** Who brought the customer. The script that knows may have to ask the server first, and browsers may keep it away. */
async function affiliate(): Promise<AffiliateData | null | undefined> {
  await librarySettled;
  const { promise, resolve } = Promise.withResolvers<AffiliateData | null | undefined>();
  if (pageScripts.tolvanSharedJS) pageScripts.tolvanSharedJS.zunda.getZundaInternalCookieInfo(resolve);
  else resolve(undefined);
  return promise;
}
