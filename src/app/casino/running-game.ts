import { inject, Service } from '@angular/core';
import { firstValueFrom, noop } from 'rxjs';
import { CookieNames, CookiesService } from '../frame/cookies.service';
import { GlobalVars } from '../frame/global-vars';
import { atBest } from '../frame/http/at-best';
import { LicenseType } from '../frame/licence';
import { Utils } from '../frame/utils.service';
import { GameWindow } from './game-window';
import type { SlotSessionLimits } from './session-operations';
import { SessionSummary } from './session-summary';
import { SlotsService } from './slots.service';

/** The game that a customer leaves behind when he logs out. */
@Service()
export class RunningGame {
  readonly #globalVars = inject(GlobalVars);
  readonly #slots = inject(SlotsService);
  readonly #window = inject(GameWindow);
  readonly #cookies = inject(CookiesService);
  readonly #utils = inject(Utils);
  readonly #summary = inject(SessionSummary);

  /** Ends it, and tells what was played. Only the server knows of a game from before a reload, or in another tab. */
  async end(): Promise<void> {
    this.#window.close();
    const { user, licenseType } = this.#globalVars;
    if (!user.logged) return;
    // The session may be over already: that has been told.
    const asked = this.#slots.getSessionLimits(noop);
    const limits = await firstValueFrom(asked.pipe(atBest(undefined)));
    const closed = firstValueFrom(this.#slots.closeSlotSessions(user.username), { defaultValue: undefined });
    this.#cookies.removeCookie(CookieNames.AdviceSlots);
    if (!limits?.Active) return;
    if (licenseType !== LicenseType.Mexico) await this.#tellResult(limits);
    // Without a customer the server could no longer close it.
    await closed;
  }

  /** Ends when the customer has read it, or at once when another alert is in the way. */
  async #tellResult(limits: SlotSessionLimits): Promise<void> {
    const { promise, resolve } = Promise.withResolvers<void>();
    const { title } = this.#summary;
    if (await this.#utils.alert(title, this.#summary.message(limits), 'OK', resolve)) await promise;
  }
}
