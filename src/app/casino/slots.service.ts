import { Service } from '@angular/core';
import { finalize, noop, Observable, timeout } from 'rxjs';
import { readCookie } from '../frame/cookies';
import { CookieNames } from '../frame/cookies.service';
import { BaseService } from '../frame/http/base.service';
import { unasked } from '../frame/http/server-request';
import { reactive } from '../frame/reactive';
import { startNow } from '../frame/http/start-now';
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
    return this.send(unasked(sessionLimits(this.#identifier)));
  }

  /** The same for a customer who logs out. */
  getLastLimits(): Observable<SlotSessionLimits> {
    return this.send(lastLimits(this.#identifier), noop);
  }

  get #identifier(): string | undefined {
    return readCookie(CookieNames.TolvanUser) ?? this.globalVars.user.username;
  }
}
