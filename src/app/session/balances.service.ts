import { inject, Service } from '@angular/core';
import { EMPTY, Observable, tap } from 'rxjs';
import { BaseService } from '../frame/http/base.service';
import { startNow } from '../frame/http/start-now';
import { LicenseType } from '../frame/licence';
import { reactive } from '../frame/reactive';
import { SlotsBonusesService } from '../promotions/slots-bonuses.service';
import { accountBalance } from './balance-operations';

const licencesWithCasinoBalance = [LicenseType.Nacional, LicenseType.Colombia, LicenseType.Mexico];
const gamesWithCasinoBalance = ['casino', 'jackpot'];

/** Keeps the balance that the customer sees up to date. */
@Service()
export class BalancesService extends BaseService {
  readonly #bonuses = inject(SlotsBonusesService);

  /** The icon beside the balance in the top bar. */
  @reactive accessor balanceDetailsIcon = 'md-arrow-dropdown';

  /** Loads the balance anew and tells when that has ended. */
  refreshBalance(silent = false): Observable<void> {
    // The reply belongs to the customer who asked, who may have logged out by the time it comes.
    const { user } = this.globalVars;
    if (!user.logged) return startNow(EMPTY);
    if (this.inCasino()) {
      const details = this.#bonuses.getCasinoBalanceDetails();
      return startNow(details.pipe(tap(({ TotalBalance }) => (user.balance = TotalBalance))));
    }
    const refresh = this.send({ ...accountBalance, silent }).pipe(
      tap(({ success, username, balance }) => {
        if (success) Object.assign(user, { username, balance, logged: true });
      }),
    );
    return startNow(refresh);
  }

  /** In the casino's lobby the customer sees the casino's balance in place of the account's. */
  inCasino(): boolean {
    const { currentPage, slotsGameType, licenseType } = this.globalVars;
    return (
      currentPage === 'LobbyCasinoPlaygroundPage' &&
      gamesWithCasinoBalance.includes(slotsGameType) &&
      licencesWithCasinoBalance.includes(licenseType)
    );
  }
}
