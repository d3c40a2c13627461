/*
 * Asks a customer who has a promotion whether they want its deposit bonus, and redeems the bonus
 * if they accept. `check` looks up the promotion code, and a code leads to the offer. An accepted
 * offer leads to a redemption request, whose result selects the event, the message or the second
 * offer that follows. The second offer names a maximum amount and redeems with that amount. The
 * class keeps no state between steps: the transaction code is passed from method to method.
 */
import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BaseService } from '../../core/http/base.service';
import { Prompts } from '../../core/prompts';
import type { TextKey } from '../../core/text-key';
import { EventName } from '../../core/tracking/event-names';
import { TrackingService } from '../../core/tracking/tracking.service';
import {
  FdbRedeemResult,
  firstDepositPromotion,
  redeemDepositPromotion,
  Redemption,
} from '../bonus-operations';

/** The texts of the dialogs: title, message and buttons. The last button accepts. */
const dialogs = {
  offer: [
    'ifrFdbAcceptDeclineTitle',
    'ifrFdbAcceptDeclineMsg',
    'ifrFdbAcceptDeclineDeclineBtn',
    'ifrFdbAcceptDeclineAcceptBtn',
  ],
  maximum: [
    'ifrFdbMaxAcceptDeclineTitle',
    'ifrFdbMaxAcceptDeclineMsgTemplate',
    'ifrFdbMaxAcceptDeclineDeclineBtn',
    'ifrFdbMaxAcceptDeclineAcceptBtn',
  ],
  tooLow: ['ifrFdbMinAmountTitle', 'ifrFdbMinAmountMsg', 'ifrFdbMinAmountAcceptBtn'],
  failed: ['ifrFdbGenericErrorTitle', 'ifrFdbGenericErrorMessage', 'ifrFdbGenericErrorAcceptButton'],
} as const;

/** Offers Mexican customers a bonus on their first deposit. */
@Service()
export class FirstDepositOffer extends BaseService {
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);

  /** Starts the offer if the customer has a promotion. After a failure nothing is offered. */
  async check(transaction: string): Promise<void> {
    const track = this.#trackerFor(transaction);
    track(
      'IforiumFDB_CheckUserPromo',
      `First deposit ${transaction}: checking if player has FDB promo in Tolvan ID`,
    );
    // A rejected request becomes null, which stays distinct from an empty code. `firstValueFrom`
    // also rejects when the stream ends without a value, so that case gives null too.
    const code = await firstValueFrom(this.send(firstDepositPromotion)).catch(() => null);
    // The comparison must be with null: an empty code still has to reach the events below, which
    // record that there is no promotion.
    if (code === null) return;
    const found = code
      ? `Player has active FDB promo code ${code} for 1st deposit ${transaction}`
      : `Player doesn't have FDB active promo code for 1st deposit ${transaction}`;
    track('IforiumFDB_CheckUserPromo', found);
    track(code ? 'IforiumFDB_UserHasPromo' : 'IforiumFDB_UserDoesntHavePromo', found);
    if (code) await this.IforiumStartFirstDepositBonusFlow(transaction);
  }

  /**
   * Resolves once the customer has answered and a redemption has finished, but does not wait until
   * a final message is closed.
   */
  async IforiumStartFirstDepositBonusFlow(transaction: string): Promise<void> {
    const track = this.#trackerFor(transaction);
    const offer = this.#prompts.text(dialogs.offer[1]);
    track('IforiumFDB_Offer', `Show FDB offer to user: ${offer}`);
    if (!(await this.#confirm(dialogs.offer, offer)))
      return track('IforiumFDB_Declined', `User declined FDB offering: ${offer}`);
    track('IforiumFDB_Accepted', `User accepted FDB offering: ${offer}`);

    // The first attempt sends no amount. After a failed request the object is empty, so `Result`
    // is undefined and `Amount` becomes 0.
    const { Result, Amount = 0 } = await this.IforiumRedeemDepositPromotion(transaction, true);
    // There is no default branch: an undefined `Result` ends the flow here without an event or a
    // second message.
    switch (Result) {
      case FdbRedeemResult.Created:
        return track('IforiumFDB_Redeemed', 'FDB redeemed to user');
      case FdbRedeemResult.NoPromoAvailable:
        return track(
          'IforiumFDB_NoPromoAvailable',
          'User accepted FDB bonus, but he had no available promotions',
        );
      case FdbRedeemResult.ErrorMinAmount:
        track(
          'IforiumFDB_LowerThanMinumum',
          'User accepted FDB bonus, but the deposit was lower than the minimum required amount',
        );
        return this.#showMessage(dialogs.tooLow);
      case FdbRedeemResult.ErrorMaxAmount:
        // The amount from the reply is shown to the customer and then sent back. If the reply
        // contains 50, the prompt says 50 and the second request redeems with 50.
        return this.#offerMaximum(transaction, Amount);
      case FdbRedeemResult.OtherErrors:
        this.#showMessage(dialogs.failed);
        track(
          'IforiumFDB_Failure',
          'User accpeted bonus, but there was an unexpected error trying to redeem it',
        );
    }
  }

  /** Returns the result. Empty after a failure, for which the user has seen a message already. */
  IforiumRedeemDepositPromotion(
    transaction: string,
    firstDeposit: boolean,
    amount?: number,
  ): Promise<Redemption> {
    // The catch turns a rejection into an object without `Result`, so callers need no error
    // handling of their own but must expect undefined.
    const redemption = this.send(redeemDepositPromotion(transaction, firstDeposit, amount));
    return firstValueFrom(redemption).catch(() => ({}));
  }

  /** Called when the deposit was higher than the maximum for a bonus. */
  async #offerMaximum(transaction: string, amount: number): Promise<void> {
    const track = this.#trackerFor(transaction);
    // Fills the amount in before the prompt is shown, so that the prompt and the events contain
    // the same text. Only the first `{maxamount}` is replaced.
    const offer = this.#prompts.text(dialogs.maximum[1]).replace('{maxamount}', String(amount));
    track(
      'IforiumFDB_HigherThaMaximum',
      `User accepted FDB bonus, but his deposit was higher than maximum bonus amount. Offering: ${offer}`,
    );
    const isAccepted = await this.#confirm(dialogs.maximum, offer);
    const [event, answer] = isAccepted
      ? (['IforiumFDB_HigherThaMaximumAccepted', 'accepted'] as const)
      : (['IforiumFDB_HigherThaMaximumDeclined', 'declined'] as const);
    track(event, `User ${answer} FDB bonus after offering maximum bonus amount ${amount}: ${offer}`);
    if (!isAccepted) return;

    // This attempt is the last one: a result other than `Created` counts as a failure, even
    // another `ErrorMaxAmount`, so the customer is not asked in a loop.
    const { Result } = await this.IforiumRedeemDepositPromotion(transaction, true, amount);
    if (Result === FdbRedeemResult.Created)
      return track('IforiumFDB_Redeemed', 'FDB redeemed to user after accepting max bonus amount');
    track('IforiumFDB_Failure', 'User accepted max maount FDB bonus, but bonus was not redeemed');
    if (Result !== undefined) this.#showMessage(dialogs.failed);
  }

  /**
   * The user name is read when the tracker is created, so the events of one step name the same
   * user even if the login changes while a prompt is open.
   */
  #trackerFor(transaction: string) {
    const data = { transaction, user: this.globalVars.user.username };
    return (name: EventName, description: string) => this.#tracking.event(name, { description, data });
  }

  /** Shows a prompt that "back" does not answer, since a declined bonus isn't offered again. */
  async #confirm([header, , cancel, ok]: readonly TextKey[], message: string): Promise<boolean> {
    // The skipped second key is the message, which callers pass as finished text because it may
    // contain an amount. An answer other than `ok` counts as declined.
    return (await this.#prompts.ask({ header, messageText: message, ok, cancel })) === 'ok';
  }

  /**
   * Expects a list of three keys, such as `tooLow` or `failed`. In a list of four, the third key
   * is the decline button. Callers continue while the message is open.
   */
  #showMessage([header, message, ok]: readonly TextKey[]): void {
    void this.#prompts.confirm({ header, message, ok });
  }
}
