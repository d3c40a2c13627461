import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { CookieNames, CookiesService } from '../frame/cookies.service';
import { GlobalVars } from '../frame/global-vars';
import { atBest } from '../frame/http/at-best';
import { LicenseType } from '../frame/licence';
import { Utils } from '../frame/utils.service';
import type { SlotSessionLimits } from './session-operations';
import { SessionSummary } from './session-summary';
import { SlotsService } from './slots.service';

/** The game that the customer plays, in this window or in one of its own. */
@Service()
export class RunningGame {
  readonly #globalVars = inject(GlobalVars);
  readonly #slots = inject(SlotsService);
  readonly #cookies = inject(CookiesService);
  readonly #utils = inject(Utils);
  readonly #summary = inject(SessionSummary);

  /** Ends it, if there is one, and tells what was played. */
  async end(): Promise<void> {
    const { user, playingMiniGame, licenseType } = this.#globalVars;
    if (!user.playingSlots && !user.playingCasino && !playingMiniGame) return;
    const limits = await firstValueFrom(this.#slots.getSessionLimits().pipe(atBest(undefined)));
    this.#slots
      .closeSlotSessions(user.username)
      .subscribe(() => this.#cookies.removeCookie(CookieNames.AdviceSlots));
    if (!limits?.Active) return;
    this.#globalVars.slotWindow?.close();
    this.#globalVars.slotWindow = undefined;
    if (licenseType !== LicenseType.Mexico) await this.#tellResult(limits);
  }

  /** Ends when the customer has read it, or at once when another alert is in the way. */
  async #tellResult(limits: SlotSessionLimits): Promise<void> {
    const { promise, resolve } = Promise.withResolvers<void>();
    const { title } = this.#summary;
    if (await this.#utils.alert(title, this.#summary.message(limits), 'OK', resolve)) await promise;
  }
}
