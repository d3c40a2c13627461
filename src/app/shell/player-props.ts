/*
 * Answers two kinds of window messages from the widget, provided that their origin matches the
 * configured address. For a logged-in customer a fresh token is fetched and posted back to the
 * sender. A visitor's bet is kept in GlobalVars and the login opens, while a visitor's start
 * message is passed over.
 */
import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { GlobalVars } from '../frame/global-vars';
import { getAuthToken } from '../frame/operations/bets';
import { UserService } from '../frame/user.service';
import { Utils } from '../frame/utils.service';
import { Access } from './access';

/** Logs customers in to the embedded player-props widget, which asks for it by window messages. */
@Service()
export class PlayerProps {
  readonly #globalVars = inject(GlobalVars);
  readonly #userService = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);
  readonly #access = inject(Access);

  /** The widget cannot place the customer's bet without a login. */
  answerBet(message: MessageEvent): void {
    if (!this.#isFromWidget(message)) return;
    if (this.#globalVars.user.logged) return this.#reply(message, 'ds::loginAndPlace');
    // The whole event is kept, since a reply needs its source and origin.
    this.#globalVars.eventProps = message;
    this.#globalVars.afterLoginUrl = 'PlayerpropsPage';
    this.#access.login();
  }

  /** The widget has started. */
  answerStart(message: MessageEvent): void {
    if (this.#isFromWidget(message) && this.#globalVars.user.logged) this.#reply(message, 'ds::login');
  }

  #isFromWidget({ origin }: MessageEvent): boolean {
    const address = this.#globalVars.features.playerPropsUrl;
    return Boolean(address) && URL.parse(address!, location.href)?.origin === origin;
  }

  #reply({ source, origin }: MessageEvent, answer: 'ds::loginAndPlace' | 'ds::login'): void {
    this.#userService.send(getAuthToken()).subscribe({
      next: ({ token, nodeId }) => {
        const login = { username: String(nodeId), password: token, requester: 'quickBet' };
        const targetOrigin = origin;
        // The browser drops the message if the window has moved to another origin while the token
        // was fetched.
        source?.postMessage(['response', answer, 'authorization', login], { targetOrigin });
      },
      error: () => void this.#utils.showError(this.#texts.instant('m_menu_serverFail')),
    });
  }
}
