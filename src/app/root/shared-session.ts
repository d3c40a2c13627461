import { DOCUMENT } from '@angular/common';
import { computed, effect, inject, Injector, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, noop, timeout } from 'rxjs';
import { GameWindow } from '../casino/game-window';
import { BalancesService } from '../core/balances.service';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { RequestGate } from '../core/http/request-gate';
import { background } from '../core/http/server-request';
import { getCurrentUser } from '../core/operations/account';
import { OtherTabs } from '../core/other-tabs';
import { UserService } from '../core/user.service';

/** For so long out of sight, a tab may have missed a login or a logout. */
const LONG_AWAY = 10_000;
/** Longer than that nobody is kept waiting for the answer. */
const patience = 5_000;

/**
 * All tabs of a browser share one session. A tab that shows somebody else than who is logged in would act in his
 * name, and starts anew.
 */
@Service()
export class SharedSession {
  readonly #injector = inject(Injector);
  readonly #document = inject(DOCUMENT);
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #tabs = inject(OtherTabs);
  readonly #texts = inject(TranslateService);
  readonly #balances = inject(BalancesService);
  readonly #gate = inject(RequestGate);
  readonly #game = inject(GameWindow);
  readonly #shown = computed(() => {
    const { logged, username = '' } = this.#globalVars.user;
    return logged ? username.toLowerCase() : '';
  });
  #leftAt = Date.now();

  watch(): void {
    this.#tabs.on('session:changed', (username) => this.#compare(username));
    this.#tabs.on('language:changed', (language) => {
      this.#globalVars.Idioma = language;
      this.#texts.use(language).subscribe({ error: noop });
    });
    // A logout is told by itself, once the server has ended the session.
    effect(() => this.#shown() && this.#tabs.send('session:changed', this.#shown()), {
      injector: this.#injector,
    });
    this.#events.subscribe('user:other', (username) => this.#compare(username));
    // What has failed may have been the question who is there: he would be taken for a visitor.
    this.#events.subscribe('lists:restart', () => void this.#ask(true));
    this.#document.addEventListener('visibilitychange', () => {
      if (this.#document.hidden) {
        this.#leftAt = Date.now();
        return;
      }
      if (Date.now() - this.#leftAt > LONG_AWAY) this.#comeBack();
    });
    // A step back from another site can wake the page up as it was. Nothing has reached it there, however short the visit.
    this.#document.defaultView?.addEventListener('pageshow', ({ persisted }) => {
      if (persisted) this.#comeBack();
    });
  }

  #comeBack(): void {
    this.#gate.closeUntil(this.#ask());
    // Payments are made in other windows, in the applications of banks, and at the counters of shops.
    this.#balances.refreshBalance(true);
  }

  /** Whatever the customer does in the meantime waits at the gate, which this request has passed by then. */
  async #ask(forOthers = false): Promise<void> {
    const shown = this.#shown();
    const request = this.#users.send(background(getCurrentUser())).pipe(timeout(patience));
    const reply = await firstValueFrom(request).catch(() => null);
    if (!reply?.status || shown !== this.#shown()) return;
    const username = reply.status === 'ok' && !reply.sessionOut ? reply.username : '';
    // Of an end of the session the next request tells, and the customer keeps what he is reading.
    if (username || !forOthers) this.#compare(username);
  }

  #compare(username: string): void {
    if (username.toLowerCase() === this.#shown()) return;
    this.#gate.closeUntil(new Promise(noop));
    // It would go on with the money of whoever has left.
    this.#game.close();
    this.#document.location.reload();
  }
}
