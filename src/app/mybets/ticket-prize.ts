import { inject, Service } from '@angular/core';
import { ParseStakeMoney } from '../core/format/parse-money';
import { Prompts } from '../core/prompts';
import { addWonTicketToBalance } from './bet-operations';
import { betStates, type BetHistoryInfo } from './bet-records';
import { paperTickets } from './bet-sources';
import { BetPayments } from './bet-payments';
import type { TextKey } from '../core/text-key';

/** Pays the prize of a paper ticket into the account. */
@Service()
export class TicketPrize {
  readonly #money = inject(ParseStakeMoney);
  readonly #prompts = inject(Prompts);
  readonly #payments = inject(BetPayments);

  /** Asks the customer to confirm. Calls `onPaid` when the prize has been added to the balance. */
  pay({ TicketNumber, PotentialWinnings }: BetHistoryInfo, onPaid: () => void): Promise<void> {
    return this.#payments.runOnce(TicketNumber, async () => {
      const text = (key: TextKey) => this.#prompts.text(key);
      const prize = `<b class="greenlbl">${this.#money.transform(PotentialWinnings)}</b>`;
      const isAgreed = await this.#prompts.confirm({
        header: 'Tickprem',
        messageText: `${text('Tickpremmoney')}${prize}.<br />${text('tickpremtx')}`,
        cancel: 'tCancel',
      });
      if (!isAgreed) return;

      const { state, reply } = await this.#payments.send(addWonTicketToBalance(TicketNumber));
      if (state === 'ended') return;
      // When the reply is lost, the state of the ticket shows whether the prize was paid.
      const ticket = state === 'lost' ? await this.#payments.loadBet(TicketNumber, paperTickets) : undefined;
      const isPaid = ticket?.BetHistoryInfo.TicketStatusNumber === betStates.cashedOut;
      this.#payments.refresh();
      if (isPaid || (reply?.success && reply.status === 'ok')) {
        onPaid();
        void this.#prompts.confirm({ header: 'Info', messageText: text('Deprealizado') });
      } else if (reply) {
        this.#payments.showRefusal(reply.status === 'error' ? text('tfailcompticket') : reply.message);
      } else await this.#payments.showUnknownResult();
    });
  }
}
