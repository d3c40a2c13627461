import { Service } from '@angular/core';
import { finalize, noop, Observable, timeout } from 'rxjs';
import { readCookie } from '../core/cookies';
import { CookieNames } from '../core/cookies.service';
import { BaseService } from '../core/http/base.service';
import { background } from '../core/http/server-request';
import { reactive } from '../core/reactive';
import { startNow } from '../core/http/start-now';
import { closeSession, lastLimits, sessionLimits, SlotSessionLimits } from './session-operations';

/** How long a customer waits for the end of his session; the server hears of it all the same. */
const patience = 5000;

/** Speaks to the servers that run the casino's games. */
@Service()
export class SlotsService extends BaseService {
  /** The small roulette is played, or waits in its drawer. */
  @reactive accessor playingMiniGame = false;

  /** Ends the player's game sessions at once and tells when that is done; it never fails. */
  closeSlotSessions(playerName?: string): Observable<void> {
    const { user } = this.globalVars;
    const player = playerName ?? user.username ?? readCookie(CookieNames.TolvanUser);
    const close = this.send(closeSession(player), noop);
    return startNow(
      close.pipe(
        timeout(patience),
        finalize(() => Object.assign(user, { playingSlots: false, playingCasino: false })),
      ),
    );
  }

  getSessionLimits(): Observable<SlotSessionLimits> {
    return this.send(background(sessionLimits(this.#identifier)));
  }

  /** The same for a customer who logs out. */
  getLastLimits(): Observable<SlotSessionLimits> {
    return this.send(lastLimits(this.#identifier), noop);
  }

  get #identifier(): string | undefined {
    return readCookie(CookieNames.TolvanUser) ?? this.globalVars.user.username;
  }
}
