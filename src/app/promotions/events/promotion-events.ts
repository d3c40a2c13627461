import { inject, injectAsync, Service } from '@angular/core';
import { noop } from 'rxjs';
import { CookieNames, CookiesService } from '../../core/cookies.service';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { TrackingEventHandler, TrackingService } from '../../core/tracking/tracking.service';

/** Passes tracked events to the promotions. The handlers are loaded with the first event. */
@Service()
export class PromotionEvents implements TrackingEventHandler {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #cookies = inject(CookiesService);
  readonly #tracking = inject(TrackingService);
  readonly #handlers = injectAsync(() =>
    import('./event-handlers').then((file) => file.TolvanEventHandlersFactory),
  );
  readonly #signUpBonus = injectAsync(() =>
    import('../mexico/bonus.service').then((file) => file.BonusService),
  );

  listen(): void {
    this.#tracking.handlers.push(this);
    for (const topic of ['user:login', 'start:casino'] as const)
      this.#events.subscribe(topic, () => void this.#offerSignUpBonus().catch(noop));
  }

  handleEvent(...event: Parameters<TrackingEventHandler['handleEvent']>): void {
    this.#handlers()
      .then((factory) => factory.getEventHandlers().forEach((handler) => handler.handleEvent(...event)))
      .catch(noop);
  }

  /** The site for new customers sets a cookie for those who have won a bonus. The bonus is offered after the login. */
  async #offerSignUpBonus(): Promise<void> {
    const hasWon = this.#cookies.getCookie(CookieNames.IforiumPromo) !== null;
    if (!hasWon || !this.#globalVars.user.logged) return;
    const offers = await this.#signUpBonus();
    await offers.signUpBonusFlow();
  }
}
