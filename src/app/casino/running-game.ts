import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { CookieNames, CookiesService } from '../core/cookies.service';
import { GlobalVars } from '../core/global-vars';
import { withFallback } from '../core/http/with-fallback';
import { LicenseType } from '../core/licence';
import type { C_User } from '../core/models/user';
import { Prompts } from '../core/prompts';
import { sleep } from '../platform/idle';
import { GameWindow } from './game-window';
import type { SlotSessionLimits } from './session-operations';
import { SessionSummary } from './session-summary';
import { SlotsService } from './slots.service';

/** The time in which the other tabs close their games after a logout, in milliseconds. */
const tabsDelayMs = 1000;

/** Ends the customer's running game at the logout. */
@Service()
export class RunningGame {
  readonly #globalVars = inject(GlobalVars);
  readonly #slots = inject(SlotsService);
  readonly #window = inject(GameWindow);
  readonly #cookies = inject(CookiesService);
  readonly #prompts = inject(Prompts);
  readonly #summary = inject(SessionSummary);

  /** True while the summary is open. */
  isSummaryOpen = false;

  /**
   * Closes the game and its session. The session is looked up at the server, because the game may have been started
   * before a reload or in another tab. Its summary opens, but the logout does not wait until it is read.
   */
  async end(): Promise<void> {
    this.#window.close();
    const { user, licenseType } = this.#globalVars;
    if (!user.logged) return;
    const limits = await firstValueFrom(this.#slots.getLimitsAtLogout().pipe(withFallback(undefined)));
    const closed = firstValueFrom(this.#slots.closeSlotSessions(user.username), { defaultValue: undefined });
    this.#cookies.removeCookie(CookieNames.AdviceSlots);
    if (!limits?.Active) return;
    // The server can close the session only while the customer is logged in.
    await closed;
    if (licenseType !== LicenseType.Mexico) void this.#showSummary(limits, user);
  }

  /** Closes the summary when another customer logs in. */
  async #showSummary(limits: SlotSessionLimits, customer: C_User): Promise<void> {
    const isRelevant = () => customer === this.#globalVars.user || !this.#globalVars.user.logged;
    this.isSummaryOpen = true;
    const summary = { headerText: this.#summary.title, messageText: this.#summary.message(limits) };
    await this.#prompts.confirm(summary, isRelevant).finally(() => (this.isSummaryOpen = false));
  }

  /**
   * The other tabs close their own games after a logout. A window whose tab has been closed can only be closed by the
   * customer.
   */
  async askToCloseWindows(): Promise<void> {
    await sleep(tabsDelayMs);
    if (this.#window.takeLeftOpen()) await this.#prompts.inform('Attention', 'gameWindowOpen');
  }
}
