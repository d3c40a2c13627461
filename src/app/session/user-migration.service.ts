import { inject, Service } from '@angular/core';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../frame/cookies.service';
import { BaseService } from '../frame/http/base.service';
import { LicenseType } from '../frame/licence';
import { LogService } from '../frame/log.service';
import { migrateMadridUser } from './migration-operations';

/** Moves accounts of the Madrid licence to the national one. */
@Service()
export class UserMigrationService extends BaseService {
  readonly #cookies = inject(CookiesService);
  readonly #log = inject(LogService);

  /** Whether the server has to be asked about this customer's account. */
  isMadridUserMigrationRequired(): boolean {
    const { user, licenseType, features } = this.globalVars;
    if (!user.logged) return false;
    const completed = this.#cookies.getCookiePerUser(CookieNames.MigrationCompleted);
    const checked = this.#cookies.getCookiePerUser(CookieNames.MigrationChecked);
    const region = this.#cookies.getCookie(CookieNames.TolvanUserRegion);
    const inDoubt =
      !checked ||
      licenseType === LicenseType.Madrid ||
      (licenseType === LicenseType.Nacional && region === null);
    const required = features.MadridMigrationEnabled === true && !completed && inDoubt;
    const inputs = { enabled: features.MadridMigrationEnabled, checked, licenseType, region };
    this.#log.log('isMadridUserMigrationRequired', { ...inputs, required });
    this.#cookies.setCookiePerUser(CookieNames.MigrationChecked, 'true', YEAR_MILLISECONDS);
    return required;
  }

  /** Asks for the move. The login goes on whatever the answer: the customer is logged in either way. */
  migrateMadridUser(): void {
    this.send({ ...migrateMadridUser, silent: this.globalVars.firstLoad }).subscribe({
      next: (reply) => {
        if (reply?.success) this.#takeOver();
        else this.#cookies.removeCookiePerUser(CookieNames.MigrationChecked);
        this.#goOn();
      },
      error: () => this.#goOn(),
    });
  }

  #takeOver(): void {
    const { user } = this.globalVars;
    this.#cookies.setCookiePerUser(CookieNames.MigrationCompleted, 'true', YEAR_MILLISECONDS);
    if (this.globalVars.licenseType === LicenseType.Madrid)
      this.globalVars.licenseType = LicenseType.Nacional;
    if (user.userRegion === LicenseType.Madrid) user.userRegion = LicenseType.Nacional;
  }

  #goOn(): void {
    if (!this.globalVars.user.logged) return;
    this.events.publish('user:login');
    this.events.publish('navbarpc:refresh');
  }
}
