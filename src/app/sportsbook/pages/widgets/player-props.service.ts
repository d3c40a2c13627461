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

/** The names of the replies that the widget expects at its start and for a bet, on its own page or on an event's. */
const replyNames = {
  page: { start: 'ds::login', bet: 'ds::loginAndPlace' },
  event: { start: 'ds::widgets::login', bet: 'ds::widgets::loginAndPlace' },
} as const;

/** The leagues with bets on players. */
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

type WidgetPlace = keyof typeof replyNames;

/** The messages of the widget are arrays, with the name of the event at index 1 and its data at index 3. */
export function parseMessage({ data }: MessageEvent<unknown>): { id?: unknown; eventData?: unknown } {
  const [, id, , eventData] = Array.isArray(data) ? (data as unknown[]) : [];
  return { id, eventData };
}

/** Handles the messages of the widget for bets on players, whose origin `FrameMessages` has already checked. */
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
  #pendingBet: (() => void) | undefined;

  isOfferedFor({ ParentNodeId }: C_Evento): boolean {
    return Boolean(this.#globalVars.features.playerPropsEventUrl) && leagues.includes(String(ParentNodeId));
  }

  handleEvents(message: MessageEvent<unknown>, place: WidgetPlace): void {
    const { logged } = this.#globalVars.user;
    const { start, bet } = replyNames[place];
    const { id } = parseMessage(message);
    // At its start the widget works without a login. It needs one when the customer bets.
    if (id === 'ds::ready' && logged) this.#logIn(message, start, noop);
    if (id === 'ds::login') this.#placeBet(() => this.#logIn(message, bet, this.#showFailure));
    if (id !== 'ds::bet::placed') return;
    this.#events.publish('ticket:statusChanged');
    this.#balances.refreshAfterPayment();
  }

  /** Places the bet that was waiting for the login. Returns whether there was one. */
  resumeBet(): boolean {
    const resume = this.#pendingBet;
    this.#pendingBet = undefined;
    resume?.();
    return resume !== undefined;
  }

  #placeBet(sendCredentials: () => void): void {
    if (this.#globalVars.user.logged) return sendCredentials();
    this.#pendingBet = sendCredentials;
    this.#afterLogin.set('PlayerpropsPage');
    // When the customer closes the login dialog, a later login must not place the bet.
    this.#native.checkTouchId(() => {
      if (!this.#globalVars.user.logged) this.#dropBet();
    });
  }

  #dropBet(): void {
    this.#pendingBet = undefined;
    if (this.#afterLogin.page === 'PlayerpropsPage') this.#afterLogin.clear();
  }

  readonly #showFailure = () => void this.#utils.showError(this.#texts.of('m_menu_serverFail'));

  #logIn({ source, origin }: MessageEvent, replyName: string, onError: () => void): void {
    this.#users.send(background(getAuthToken())).subscribe({
      next: ({ token, nodeId }) => {
        const login = { username: String(nodeId), password: token, requester: 'quickBet' };
        const targetOrigin = origin;
        source?.postMessage(['response', replyName, 'authorization', login], { targetOrigin });
      },
      error: onError,
    });
  }
}
