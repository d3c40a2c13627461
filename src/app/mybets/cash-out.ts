import { inject, Service } from '@angular/core';
import { ParseStakeMoney } from '../core/format/parse-money';
import { Prompts } from '../core/prompts';
import { TrackingService } from '../core/tracking/tracking.service';
import { betStates } from './bet-records';
import { hasCashOutOffer } from './bet-rules';
import type { BetSource } from './bet-sources';
import { BetPayments } from './bet-payments';
import type { TextKey } from '../core/text-key';

/** Cashes out open bets, only for the amount that the customer has confirmed. Amounts are in hundredths. */
@Service()
export class CashOut {
  readonly #money = inject(ParseStakeMoney);
  readonly #prompts = inject(Prompts);
  readonly #payments = inject(BetPayments);
  readonly #tracking = inject(TrackingService);

  /** Loads the current offer, which may have changed since it was shown, and cashes out if the customer confirms it. */
  start(ticketNumber: string, source: BetSource): Promise<void> {
    return this.#payments.runOnce(ticketNumber, async () => {
      const callEvent = { description: 'Llamada a cerrar apuesta (EarlyCashOut)' };
      if (source.trackingSuffix) this.#tracking.view('EarlyCashOutCallTolvanCard', callEvent);
      else this.#tracking.event('EarlyCashOutCall', callEvent);
      const bet = await this.#payments.loadBet(ticketNumber, source);
      if (!bet) return this.#payments.showConnectionError();
      if (!hasCashOutOffer(bet.BetHistoryInfo, bet)) {
        this.#payments.refresh();
        return this.#payments.showRefusal(this.#prompts.text('notForSale'));
      }
      const offerText = this.#amountText(bet.Amount, 'CloseBet1', 'CloseBet2');
      const ticket = `${this.#prompts.text('compapuestaP3')}: ${ticketNumber}`;
      const isAgreed = await this.#prompts.confirm({
        header: 'CloseBet',
        messageText: `${offerText}<br />${ticket}`,
        ok: 'tAccept',
        cancel: 'tCancel',
      });
      if (isAgreed) await this.#send(ticketNumber, bet.Amount, source);
    });
  }

  async #send(ticketNumber: string, amount: number, source: BetSource): Promise<void> {
    const { state, reply } = await this.#payments.send(source.cashOut(ticketNumber, amount));
    if (state === 'ended') return;
    // Without a successful reply, the state of the bet shows whether it was paid. A refusal can be wrong, too: browsers
    // may repeat a request by themselves, and the server refuses the repeated one.
    const bet = reply?.success ? undefined : await this.#payments.loadBet(ticketNumber, source);
    const { TicketStatusNumber, PotentialWinnings = 0 } = bet?.BetHistoryInfo ?? {};
    const isClosed =
      TicketStatusNumber === betStates.cashedOut &&
      (!reply?.status || Math.round(PotentialWinnings * 100) === amount);
    this.#payments.refresh();
    const eventData = { id: ticketNumber, second: amount };
    if (reply?.success || isClosed) {
      const message = this.#amountText(amount, 'BetClose1', 'BetClose2');
      void this.#prompts.confirm({ header: 'CloseBet', messageText: message });
      const description = 'Cerrar apuesta completado  (EarlyCashOut)';
      this.#tracking.event(`EarlyCashOutComplete${source.trackingSuffix}`, { ...eventData, description });
    } else if (reply?.status) {
      this.#payments.showRefusal(`${reply.status} (${reply.statuscode})`);
      const description = 'Cerrar apuesta fallido (EarlyCashOut)';
      this.#tracking.event(`EarlyCashOutFailure${source.trackingSuffix}`, { ...eventData, description });
    } else if (reply) {
      this.#payments.showRefusal();
    } else {
      await this.#payments.showUnknownResult();
    }
  }

  #amountText(amount: number, before: TextKey, after: TextKey): string {
    const money = this.#money.transform(amount / 100);
    return `${this.#prompts.text(before)} ${money} ${this.#prompts.text(after)}`;
  }
}
