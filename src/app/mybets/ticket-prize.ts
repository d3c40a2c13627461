import { inject, Service } from '@angular/core';
import { ParseStakeMoney } from '../core/format/parse-money';
import { Prompts } from '../core/prompts';
import { addWonTicketToBalance } from './bet-operations';
import { betStates, type BetHistoryInfo } from './bet-records';
import { paperTickets } from './bet-sources';
import { MoneySteps } from './money-steps';

/** Pays the prizes of paper tickets into the account. */
@Service()
export class TicketPrize {
  readonly #money = inject(ParseStakeMoney);
  readonly #prompts = inject(Prompts);
  readonly #steps = inject(MoneySteps);

  /** Asks the customer first, and calls `done` when the prize is in his balance. */
  pay({ TicketNumber, PotentialWinnings }: BetHistoryInfo, done: () => void): Promise<void> {
    return this.#steps.alone(TicketNumber, async () => {
      const text = (key: string) => this.#prompts.text(key);
      const prize = `<b class="greenlbl">${this.#money.transform(PotentialWinnings)}</b>`;
      const isAgreed = await this.#prompts.confirm({
        header: 'Tickprem',
        message: `${text('Tickpremmoney')}${prize}.<br />${text('tickpremtx')}`,
        cancel: 'tCancel',
      });
      if (!isAgreed) return;

      const { state, reply } = await this.#steps.send(addWonTicketToBalance(TicketNumber));
      if (state === 'ended') return;
      // When the answer is lost, the ticket itself tells what has become of its prize.
      const ticket = state === 'lost' ? await this.#steps.look(TicketNumber, paperTickets) : undefined;
      const isFetched = ticket?.BetHistoryInfo.TicketStatusNumber === betStates.cashedOut;
      this.#steps.lookAgain();
      if (isFetched || (reply?.success && reply.status === 'ok')) {
        done();
        void this.#prompts.confirm({ header: 'Info', message: text('Deprealizado') });
      } else if (reply) {
        this.#steps.tellRefusal(reply.status === 'error' ? text('tfailcompticket') : reply.message);
      } else await this.#steps.tellUnknown();
    });
  }
}
