import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { BalancesService } from '../../../core/balances.service';
import { Events } from '../../../core/events';
import { GlobalVars } from '../../../core/global-vars';
import { background } from '../../../core/http/server-request';
import { AfterLogin } from '../../../core/after-login';
import { NativeService } from '../../../core/native.service';
import { getAuthToken } from '../../../core/operations/account';
import { Texts } from '../../../core/texts';
import { UserService } from '../../../core/user.service';
import { Utils } from '../../../core/utils';
import type { C_Evento } from '../../data/event';

/** What the widget calls the answers to its start and to a bet: by itself on a page, and within that of an event. */
const answers = {
  page: { start: 'ds::login', bet: 'ds::loginAndPlace' },
  event: { start: 'ds::widgets::login', bet: 'ds::widgets::loginAndPlace' },
} as const;

/** The leagues whose players can be bet on. */
const leagues = [
  '103852954',
  '103846129',
  '103860942',
  '103856868',
  '996842985',
  '978215466',
  '978215262',
  '1025083770',
  '103849007',
  '1167881490',
  '103843133',
];

type Form = keyof typeof answers;

/** The widget's messages are lists: its event's name stands second, what belongs to it fourth. */
export function parseMessage({ data }: MessageEvent<unknown>): { id?: unknown; eventData?: unknown } {
  const [, id, , eventData] = Array.isArray(data) ? (data as unknown[]) : [];
  return { id, eventData };
}

/** Answers the widget in which customers bet on single players. Its messages come checked by `FrameMessages`. */
@Service()
export class PlayerPropsService {
  readonly #balances = inject(BalancesService);
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #native = inject(NativeService);
  readonly #afterLogin = inject(AfterLogin);
  readonly #texts = inject(Texts);
  readonly #users = inject(UserService);
  readonly #utils = inject(Utils);
  #waitingBet: (() => void) | undefined;

  isOfferedFor({ ParentNodeId }: C_Evento): boolean {
    return Boolean(this.#globalVars.features.playerPropsEventUrl) && leagues.includes(String(ParentNodeId));
  }

  handleEvents(message: MessageEvent<unknown>, form: Form): void {
    const { logged } = this.#globalVars.user;
    const { start, bet } = answers[form];
    const { id } = parseMessage(message);
    // It starts by itself, and does without a login until the customer bets.
    if (id === 'ds::ready' && logged) this.#logIn(message, start, noop);
    if (id === 'ds::login') this.#placeBet(() => this.#logIn(message, bet, this.#tellFailure));
    if (id !== 'ds::bet::placed') return;
    this.#events.publish('ticket:statusChanged');
    this.#balances.followPayment();
  }

  /** Goes on, after a login, with the bet that asked for it. Tells whether there was one. */
  resumeBet(): boolean {
    const resume = this.#waitingBet;
    this.#waitingBet = undefined;
    resume?.();
    return resume !== undefined;
  }

  #placeBet(answer: () => void): void {
    if (this.#globalVars.user.logged) return answer();
    this.#waitingBet = answer;
    this.#afterLogin.set('PlayerpropsPage');
    // Whoever closes the login has changed his mind. A later login must not place the bet.
    this.#native.checkTouchId(() => {
      if (!this.#globalVars.user.logged) this.#forgetBet();
    });
  }

  #forgetBet(): void {
    this.#waitingBet = undefined;
    if (this.#afterLogin.page === 'PlayerpropsPage') this.#afterLogin.clear();
  }

  readonly #tellFailure = () => void this.#utils.showError(this.#texts.of('m_menu_serverFail'));

  #logIn({ source, origin }: MessageEvent, answer: string, otherwise: () => void): void {
    this.#users.send(background(getAuthToken())).subscribe({
      next: ({ token, nodeId }) => {
        const login = { username: String(nodeId), password: token, requester: 'quickBet' };
        const targetOrigin = origin;
        source?.postMessage(['response', answer, 'authorization', login], { targetOrigin });
      },
      error: otherwise,
    });
  }
}
