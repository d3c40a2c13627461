import { inject, Service } from '@angular/core';
import { CookieNames, CookiesService } from '../../core/cookies.service';
import { serverDate } from '../../core/format/dates';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { LogService } from '../../core/log.service';
import { Texts } from '../../core/texts';
import { Utils } from '../../core/utils';

const dayMs = 24 * 3_600_000;

/** The number of days after which a licence recommends a new password. */
const maxAgeDays: Partial<Record<LicenseType, number>> = {
  [LicenseType.Nacional]: 180,
  [LicenseType.Colombia]: 250,
};

/** Recommends a new password when the current one is old. The next check follows after the same number of days. */
@Service()
export class PasswordAge {
  readonly #globalVars = inject(GlobalVars);
  readonly #cookies = inject(CookiesService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #log = inject(LogService);

  check(): void {
    const { userRegion, lastPassword } = this.#globalVars.user;
    const limit = userRegion === undefined ? undefined : maxAgeDays[userRegion];
    if (!limit || this.#cookies.getCookie(CookieNames.WarningTolvanPassword) !== null) return;
    const changed = lastPassword instanceof Date ? lastPassword : serverDate(lastPassword);
    const age = Date.now() - Number(changed ?? NaN);
    if (isNaN(age)) {
      this.#log.error('Fail checkPasswordLogTime', lastPassword);
      return;
    }
    if (age > limit * dayMs) void this.#utils.alert('', this.#texts.of('tfailpassrenov'), 'OK');
    this.#cookies.setCookie(CookieNames.WarningTolvanPassword, 'secure', limit * dayMs);
  }
}
