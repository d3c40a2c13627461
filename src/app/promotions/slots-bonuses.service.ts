import { inject, Service } from '@angular/core';
import { EMPTY, from, map, Observable, switchMap } from 'rxjs';
import { CookieNames, CookiesService } from '../frame/cookies.service';
import { BaseService, OnError } from '../frame/http/base.service';
import { unasked } from '../frame/http/server-request';
import { LicenseType } from '../frame/licence';
import { LogService } from '../frame/log.service';
import { AffiliateData, pageScripts } from '../frame/page-scripts';
import { AnalyticsEventType } from '../frame/tracking/analytics-event-type';
import { TrackingService } from '../frame/tracking/tracking.service';
import {
  balanceChange,
  bonusCount,
  casinoBalanceDetails,
  signInIforium,
  signInPlaytech,
  storePromotions,
} from './bonus-operations';

/** Speaks to the platforms that run the casino's bonuses. */
@Service()
export class SlotsBonusesService extends BaseService {
  readonly #cookies = inject(CookiesService);
  readonly #log = inject(LogService);
  readonly #tracking = inject(TrackingService);

  /** These requests run beside what the customer does: their failure is no alert and ends nothing. */
  readonly #onlyLogged: OnError = ({ status }) => {
    this.#log.error('Casino bonuses failed', status);
    return EMPTY;
  };

  /** A new customer joins the casino's bonuses with the first login. Until that works, the next one tries again. */
  signupIfRequired(): void {
    const { username } = this.globalVars.user;
    if (!username || !this.#cookies.getCookie(CookieNames.BonusSignupRequired)) return;
    this.#tracking.track({ eventType: AnalyticsEventType.SignUpRequiredByCookie, id: username });
    this.#signUp().subscribe(() => {
      this.#cookies.removeCookie(CookieNames.BonusSignupRequired, true);
      this.#tracking.track({
        eventType: AnalyticsEventType.SignUpCookieRemoved,
        id: username,
        description: 'Playtech IMS Signup succesful: cookie removed',
      });
    });
  }

  /** Hands the server the casino promotion that a Mexican customer came with. */
  storeIforiumPromoCookie(): void {
    const promotion = this.#cookies.getCookie(CookieNames.IforiumPromo);
    if (!promotion || this.globalVars.licenseType !== LicenseType.Mexico) return;
    this.send(unasked(storePromotions(promotion)), this.#onlyLogged).subscribe((answer) => {
      if (answer === 'Handled') this.#cookies.removeCookie(CookieNames.IforiumPromo, true);
    });
  }

  getCasinoBalanceDetails() {
    return this.send(casinoBalanceDetails);
  }

  /** The customer may have played: the platforms look at his balance again. */
  notifyBalanceChange(): void {
    if (this.globalVars.features.NotifyBalanceChange)
      this.send(unasked(balanceChange), this.#onlyLogged).subscribe();
  }

  /** How many bonuses wait for the customer; not a number when the server tells none. */
  getUserBonusCount(userId: string, isDesktop: boolean): Observable<number> {
    return this.send(unasked(bonusCount(userId, !isDesktop))).pipe(
      map((count) => parseInt(String(count), 10)),
    );
  }

  #signUp(): Observable<unknown> {
    switch (this.globalVars.licenseType) {
      case LicenseType.Nacional:
      case LicenseType.Colombia:
        return from(affiliate()).pipe(
          switchMap((data) => this.send(unasked(signInPlaytech(data)), this.#onlyLogged)),
        );
      case LicenseType.Mexico:
        return this.send(unasked(signInIforium), this.#onlyLogged);
      default:
        return EMPTY;
    }
  }
}

/** Who brought the customer. The script that knows may have to ask the server first, or may be missing. */
function affiliate(): Promise<AffiliateData | null | undefined> {
  return new Promise((resolve) => {
    if (pageScripts.tolvanSharedJS) pageScripts.tolvanSharedJS.zunda.getZundaInternalCookieInfo(resolve);
    else resolve(undefined);
  });
}
