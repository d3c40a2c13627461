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

/** The dialogs: title, message, and the buttons, of which the one that accepts is the last. */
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

  /** Begins with the deposit, if the customer has come with a promotion. Without an answer nothing is offered. */
  async check(transaction: string): Promise<void> {
    const report = this.#reporter(transaction);
    report(
      'IforiumFDB_CheckUserPromo',
      `First deposit ${transaction}: checking if player has FDB promo in Tolvan ID`,
    );
    const code = await firstValueFrom(this.send(firstDepositPromotion)).catch(() => null);
    if (code === null) return;
    const found = code
      ? `Player has active FDB promo code ${code} for 1st deposit ${transaction}`
      : `Player doesn't have FDB active promo code for 1st deposit ${transaction}`;
    report('IforiumFDB_CheckUserPromo', found);
    report(code ? 'IforiumFDB_UserHasPromo' : 'IforiumFDB_UserDoesntHavePromo', found);
    if (code) await this.IforiumStartFirstDepositBonusFlow(transaction);
  }

  async IforiumStartFirstDepositBonusFlow(transaction: string): Promise<void> {
    const report = this.#reporter(transaction);
    const offer = this.#prompts.text(dialogs.offer[1]);
    report('IforiumFDB_Offer', `Show FDB offer to user: ${offer}`);
    if (!(await this.#accepts(dialogs.offer, offer)))
      return report('IforiumFDB_Declined', `User declined FDB offering: ${offer}`);
    report('IforiumFDB_Accepted', `User accepted FDB offering: ${offer}`);

    const { Result, Amount = 0 } = await this.IforiumRedeemDepositPromotion(transaction, true);
    switch (Result) {
      case FdbRedeemResult.Created:
        return report('IforiumFDB_Redeemed', 'FDB redeemed to user');
      case FdbRedeemResult.NoPromoAvailable:
        return report(
          'IforiumFDB_NoPromoAvailable',
          'User accepted FDB bonus, but he had no available promotions',
        );
      case FdbRedeemResult.ErrorMinAmount:
        report(
          'IforiumFDB_LowerThanMinumum',
          'User accepted FDB bonus, but the deposit was lower than the minimum required amount',
        );
        return this.#tell(dialogs.tooLow);
      case FdbRedeemResult.ErrorMaxAmount:
        return this.#offerMaximum(transaction, Amount);
      case FdbRedeemResult.OtherErrors:
        this.#tell(dialogs.failed);
        report(
          'IforiumFDB_Failure',
          'User accpeted bonus, but there was an unexpected error trying to redeem it',
        );
    }
  }

  /** What became of it; nothing when the request failed, which the customer has been told by then. */
  IforiumRedeemDepositPromotion(
    transaction: string,
    firstDeposit: boolean,
    amount?: number,
  ): Promise<Redemption> {
    const redemption = this.send(redeemDepositPromotion(transaction, firstDeposit, amount));
    return firstValueFrom(redemption).catch(() => ({}));
  }

  /** The deposit was higher than the bonus can be. */
  async #offerMaximum(transaction: string, amount: number): Promise<void> {
    const report = this.#reporter(transaction);
    const offer = this.#prompts.text(dialogs.maximum[1]).replace('{maxamount}', String(amount));
    report(
      'IforiumFDB_HigherThaMaximum',
      `User accepted FDB bonus, but his deposit was higher than maximum bonus amount. Offering: ${offer}`,
    );
    const isAccepted = await this.#accepts(dialogs.maximum, offer);
    const [event, answer] = isAccepted
      ? (['IforiumFDB_HigherThaMaximumAccepted', 'accepted'] as const)
      : (['IforiumFDB_HigherThaMaximumDeclined', 'declined'] as const);
    report(event, `User ${answer} FDB bonus after offering maximum bonus amount ${amount}: ${offer}`);
    if (!isAccepted) return;

    const { Result } = await this.IforiumRedeemDepositPromotion(transaction, true, amount);
    if (Result === FdbRedeemResult.Created)
      return report('IforiumFDB_Redeemed', 'FDB redeemed to user after accepting max bonus amount');
    report('IforiumFDB_Failure', 'User accepted max maount FDB bonus, but bonus was not redeemed');
    if (Result !== undefined) this.#tell(dialogs.failed);
  }

  #reporter(transaction: string) {
    const data = { transaction, user: this.globalVars.user.username };
    return (name: EventName, description: string) => this.#tracking.event(name, { description, data });
  }

  #accepts([header, , cancel, ok]: readonly TextKey[], message: string): Promise<boolean> {
    return this.#prompts.confirm({ header, message, ok, cancel });
  }

  #tell([header, message, ok]: readonly TextKey[]): void {
    void this.#prompts.confirm({ header, message, ok });
  }
}
