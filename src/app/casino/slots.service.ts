import { Service } from '@angular/core';
import { finalize, noop, Observable, timeout } from 'rxjs';
import { readCookie } from '../core/cookies';
import { CookieNames } from '../core/cookies.service';
import { BaseService } from '../core/http/base.service';
import { background } from '../core/http/server-request';
import { reactive } from '../core/reactive';
import { startNow } from '../core/http/start-now';
import { closeSession, limitsAtLogout, sessionLimits, SlotSessionLimits } from './session-operations';

/** How long to wait until a session is closed, in milliseconds. After that the server closes it in the background. */
const closeTimeoutMs = 5000;

/** Requests to the servers that run the casino's games. */
@Service()
export class SlotsService extends BaseService {
  /** True while the mini roulette has an open session, also with its drawer closed. */
  @reactive accessor playingMiniGame = false;

  /** Closes the player's game sessions, even without a subscriber. Completes when they are closed, and never fails. */
  closeSlotSessions(playerName?: string): Observable<void> {
    const { user } = this.globalVars;
    const player = playerName ?? user.username ?? readCookie(CookieNames.TolvanUser);
    const close = this.send(closeSession(player), noop);
    return startNow(
      close.pipe(
        timeout(closeTimeoutMs),
        finalize(() => Object.assign(user, { playingSlots: false, playingCasino: false })),
      ),
    );
  }

  getSessionLimits(): Observable<SlotSessionLimits> {
    return this.send(background(sessionLimits(this.#identifier)));
  }

  /** Like `getSessionLimits`, but for the logout: shows no messages about failures. */
  getLimitsAtLogout(): Observable<SlotSessionLimits> {
    return this.send(limitsAtLogout(this.#identifier), noop);
  }

  get #identifier(): string | undefined {
    return readCookie(CookieNames.TolvanUser) ?? this.globalVars.user.username;
  }
}
