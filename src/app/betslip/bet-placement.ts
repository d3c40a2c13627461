import { inject, Service } from '@angular/core';
import { BalancesService } from '../core/balances.service';
import { GlobalVars } from '../core/global-vars';
import { silently } from '../core/http/server-request';
import { settled } from '../core/http/with-fallback';
import type { C_UserCustomization } from '../core/models/user';
import { accountBalance } from '../core/operations/balance';
import { UserService } from '../core/user.service';
import { isSameBet } from './same-bet';
import { SlipDialogs } from './slip-dialogs';
import { SlipTracking } from './slip-tracking';
import { StakeKeypad } from './stake-keypad';
import type { C_TicketApuestas } from './ticket';
import { closeBet } from './ticket-operations';
import { Answer, replyTimeoutMs, Step, TicketService } from './ticket.service';
import { TraderReview } from './trader-review';

/** Places bets. While the traders review a bet, polls the server for their decision. */
@Service()
export class BetPlacement {
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #balances = inject(BalancesService);
  readonly #users = inject(UserService);
  readonly #review = inject(TraderReview);
  readonly #keypad = inject(StakeKeypad);
  readonly #dialogs = inject(SlipDialogs);
  readonly #tracking = inject(SlipTracking);

  /** A bet has been sent from this tab, and its result has not been tracked yet. */
  #awaitsResult = false;

  /** Handles a click on the bet button. `seen` is the slip that the customer saw at that moment. */
  place(seen: C_TicketApuestas): Step | void {
    const { user } = this.#globalVars;
    const { isTyping } = this.#keypad;
    const isReady = seen.outcome === 'offer' || (seen.isOpen && (isTyping || !seen.hasChangesInOdds));
    if (this.#server.busy() || !isReady || !seen.includedEntries.length) return;
    if (!user.logged) return void this.#dialogs.login();
    if (isTyping) return this.#keypad.finish();
    const cost = seen.hasFreebet ? 0 : (seen.OveraskInfo?.MaxStake ?? seen.Total);
    // The setting at the time of the click applies, also when the customer changes it before the bet is sent.
    const { customization } = user;
    return this.#placementStep({
      canSend: () => this.#canPay(cost),
      createRequest: (ticket) => this.#requestIfUnchanged(seen, ticket, customization),
    });
  }

  async #canPay(cost: number): Promise<boolean> {
    const { user } = this.#globalVars;
    const isCovered = await this.#balances.covers(cost);
    if (!isCovered && user === this.#globalVars.user) void this.#dialogs.openDeposits();
    return isCovered;
  }

  onAnswer({ now, before }: Answer): void {
    this.#review.onAnswer(now, () => this.#server.enqueue(this.#pollReview()));
    if (this.#review.isLost(now)) void this.#showReviewLost();
    if (!this.#awaitsResult) return;
    this.#tracking.placement(now, before);
    // An outdated balance on screen may be the reason why the stake was too high.
    if (now.isOpen && now.hasErrors) this.#balances.refreshBalance(true);
    this.#awaitsResult = now.outcome === 'pending' || now.outcome === 'offer';
  }

  /** The customer has closed the bet: its result is no longer reported. */
  forget(): void {
    this.#review.forget();
    this.#awaitsResult = false;
  }

  /** The server has dropped a bet under review, as it does when the session ends. */
  async #showReviewLost(): Promise<void> {
    // This request also finds out whether the session has ended, which is then reported.
    await settled(this.#balances.refreshBalance(true), replyTimeoutMs);
    this.#dialogs.showReviewLost();
  }

  /** Sends the bet only if the slip is still the one that the customer saw when he clicked. */
  #requestIfUnchanged(seen: C_TicketApuestas, ticket: C_TicketApuestas, accepted: C_UserCustomization) {
    if (isSameBet(seen, ticket, accepted)) {
      this.#awaitsResult = true;
      return closeBet(accepted);
    }
    // The slip itself shows errors and results.
    if (ticket.isOpen && !ticket.hasErrors) void this.#showChange(ticket);
    return undefined;
  }

  /** The server also empties the slip when the session ends. This request finds that out, and reports it. */
  async #showChange({ numberOfSelections }: C_TicketApuestas): Promise<void> {
    // The customer must read about another bet before the next click can place it.
    if (numberOfSelections) return this.#dialogs.showChange();
    const { state } = await this.#users.request(silently(accountBalance));
    if (state !== 'ended') this.#dialogs.showChange();
  }

  /** Polls only while the review is pending: after an offer, the same request would accept the offer. */
  #pollReview(): Step {
    const { user } = this.#globalVars;
    return this.#placementStep({
      isBackground: true,
      createRequest: ({ outcome }) =>
        user.logged && outcome === 'pending' ? silently(closeBet(user.customization)) : undefined,
    });
  }

  #placementStep(step: Step): Step {
    return { ...step, placesBet: true, mapAnswer: (answer) => answer.filterConfirmation() };
  }
}
