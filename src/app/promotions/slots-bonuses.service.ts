import { inject, Service } from '@angular/core';
import { map, Observable } from 'rxjs';
import { deleteCookie, readCookie, siteDomain } from '../frame/cookies';
import { BaseService, OnError } from '../frame/http/base.service';
import { LicenseType } from '../frame/licence';
import { LogService } from '../frame/log.service';
import { bonusCount, casinoBalanceDetails, storePromotions } from './bonus-operations';

/** Speaks to the platforms that run the casino's bonuses. */
@Service()
export class SlotsBonusesService extends BaseService {
  readonly #log = inject(LogService);
  /** These requests run beside what the customer does: their failure is no alert. */
  readonly #onlyLogged: OnError = ({ status }) => this.#log.error('casino bonuses', status);

  /** Hands the server the casino promotion that a Mexican customer came with. */
  storeIforiumPromoCookie(): void {
    const promotion = readCookie('ifr_bns');
    if (!promotion || this.globalVars.licenseType !== LicenseType.Mexico) return;
    this.send(storePromotions(this.globalVars.user.username, promotion), this.#onlyLogged).subscribe({
      next: (answer) => {
        if (answer === 'Handled') deleteCookie('ifr_bns', siteDomain());
      },
      error: () => undefined,
    });
  }

  getCasinoBalanceDetails() {
    return this.send(casinoBalanceDetails);
  }

  /** How many bonuses wait for the customer; not a number when the server tells none. */
  getUserBonusCount(userId: string, isDesktop: boolean): Observable<number> {
    return this.send(bonusCount(userId, !isDesktop)).pipe(map((count) => parseInt(String(count), 10)));
  }
}
