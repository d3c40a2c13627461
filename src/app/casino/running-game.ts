import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { CookieNames, CookiesService } from '../core/cookies.service';
import { GlobalVars } from '../core/global-vars';
import { withFallback } from '../core/http/with-fallback';
import { LicenseType } from '../core/licence';
import { Prompts } from '../core/prompts';
import { sleep } from '../platform/idle';
import { GameWindow } from './game-window';
import { SessionSummary } from './session-summary';
import { SlotsService } from './slots.service';

/** How long the other tabs may take to close their games, in milliseconds. */
const patience = 1000;

/** The game that a customer leaves behind when he logs out. */
@Service()
export class RunningGame {
  readonly #globalVars = inject(GlobalVars);
  readonly #slots = inject(SlotsService);
  readonly #window = inject(GameWindow);
  readonly #cookies = inject(CookiesService);
  readonly #prompts = inject(Prompts);
  readonly #summary = inject(SessionSummary);

  /** Ends it, and tells what was played. Only the server knows of a game from before a reload, or in another tab. */
  async end(): Promise<void> {
    this.#window.close();
    const { user, licenseType } = this.#globalVars;
    if (!user.logged) return;
    const limits = await firstValueFrom(this.#slots.getLastLimits().pipe(withFallback(undefined)));
    const closed = firstValueFrom(this.#slots.closeSlotSessions(user.username), { defaultValue: undefined });
    this.#cookies.removeCookie(CookieNames.AdviceSlots);
    if (!limits?.Active) return;
    if (licenseType !== LicenseType.Mexico)
      await this.#prompts.confirm({ header: this.#summary.title, message: this.#summary.message(limits) });
    // Without a customer the server could no longer close it.
    await closed;
  }

  /** After the logout the other tabs close their games. A window whose tab is gone only the customer can close. */
  async askToCloseWindows(): Promise<void> {
    await sleep(patience);
    if (this.#window.takeLeftOpen()) await this.#prompts.inform('Attention', 'gameWindowOpen');
  }
}
