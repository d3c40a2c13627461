import { inject, Service } from '@angular/core';
import { firstValueFrom, race, timer } from 'rxjs';
import { BalancesService } from '../core/balances.service';
import { GlobalVars } from '../core/global-vars';
import { silently } from '../core/http/server-request';
import type { C_UserCustomization } from '../core/models/user';
import { isStill } from './is-still';
import { SlipDialogs } from './slip-dialogs';
import { SlipTracking } from './slip-tracking';
import { StakeKeypad } from './stake-keypad';
import type { C_TicketApuestas } from './ticket';
import { closeBet } from './ticket-operations';
import { Answer, patience, Step, TicketService } from './ticket.service';
import { TraderReview } from './trader-review';

/** Sends bets, and asks for the answer of the traders when they look at one. */
@Service()
export class BetPlacement {
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #balances = inject(BalancesService);
  readonly #review = inject(TraderReview);
  readonly #keypad = inject(StakeKeypad);
  readonly #dialogs = inject(SlipDialogs);
  readonly #tracking = inject(SlipTracking);

  /** A bet of this page whose outcome is still to be reported. */
  #isSent = false;

  /** The customer's press on the bet button, under the slip that he sees. */
  press(seen: C_TicketApuestas): Step | void {
    const { user } = this.#globalVars;
    const { isTyping } = this.#keypad;
    const isReady = seen.outcome === 'offer' || (seen.isOpen && (isTyping || !seen.hasChangesInOdds));
    if (this.#server.busy() || !isReady || !seen.playing.length) return;
    if (!user.logged) return void this.#dialogs.login();
    if (isTyping) return this.#keypad.finish();
    const cost = seen.hasFreebet ? 0 : (seen.OveraskInfo?.MaxStake ?? seen.Total);
    // What the customer accepts at the press counts.
    const { customization } = user;
    return this.#placing({
      ready: () => this.#canPay(cost),
      send: (ticket) => this.#sendAsSeen(seen, ticket, customization),
    });
  }

  /** Won bets are paid, and deposits made elsewhere, without the application hearing of it. */
  async #canPay(cost: number): Promise<boolean> {
    const { user } = this.#globalVars;
    const isPoor = () => user.balance < cost;
    if (isPoor()) await this.#balanceKnown();
    if (isPoor() && user === this.#globalVars.user) void this.#dialogs.openDeposits();
    return !isPoor();
  }

  follow({ now, before }: Answer): void {
    this.#review.follow(now, () => this.#server.ask(this.#askTraders()));
    if (this.#review.hasVanished(now)) void this.#tellLost();
    if (!this.#isSent) return;
    this.#tracking.placement(now, before);
    // The balance that the customer sees may be why he has staked too much.
    if (now.isOpen && now.hasErrors) this.#balances.refreshBalance(true);
    this.#isSent = now.outcome === 'pending' || now.outcome === 'offer';
  }

  /** The customer wants to hear no more of the bet. */
  letGo(): void {
    this.#review.letGo();
    this.#isSent = false;
  }

  /** The server has forgotten a bet that the traders looked at, as it does when the session ends. */
  async #tellLost(): Promise<void> {
    // The question for the balance tells whether it has.
    await this.#balanceKnown();
    this.#dialogs.showReviewLost();
  }

  #balanceKnown(): Promise<unknown> {
    return firstValueFrom(race(this.#balances.refreshBalance(true), timer(patience)));
  }

  /** The bet that the customer saw at his press, and no other. */
  #sendAsSeen(seen: C_TicketApuestas, ticket: C_TicketApuestas, accepted: C_UserCustomization) {
    if (isStill(seen, ticket, accepted)) {
      this.#isSent = true;
      return closeBet(accepted);
    }
    // Errors and outcomes speak for themselves.
    if (ticket.isOpen && !ticket.hasErrors) this.#dialogs.showChange();
    return undefined;
  }

  /** Only while they look at the bet: once they have made an offer, the same request would accept it. */
  #askTraders(): Step {
    const { user } = this.#globalVars;
    return this.#placing({
      own: true,
      send: ({ outcome }) =>
        user.logged && outcome === 'pending' ? silently(closeBet(user.customization)) : undefined,
    });
  }

  #placing(step: Step): Step {
    return { ...step, places: true, reduce: (answer) => answer.filterConfirmation() };
  }
}
