import { inject, Service } from '@angular/core';
import { ParseMoney } from '../frame/format/parse-money';
import { Questions } from '../frame/questions';
import { addWonTicketToBalance } from './bet-operations';
import type { BetHistoryInfo } from './bet-records';
import { MoneySteps } from './money-steps';

/** Pays the prizes of paper tickets into the account. */
@Service()
export class TicketPrize {
  readonly #money = inject(ParseMoney);
  readonly #questions = inject(Questions);
  readonly #steps = inject(MoneySteps);

  /** Asks the customer first; `settled` is told once the ticket has no prize to pay any more, and whether it was paid now. */
  pay(
    { TicketNumber, PotentialWinnings }: BetHistoryInfo,
    settled: (isPaid: boolean) => void,
  ): Promise<void> {
    return this.#steps.alone(TicketNumber, async () => {
      const text = (key: string) => this.#questions.text(key);
      const prize = `<b class="greenlbl">${this.#money.transform(PotentialWinnings)}</b>`;
      const isAgreed = await this.#questions.ask({
        header: text('Tickprem'),
        message: `${text('Tickpremmoney')}${prize}.<br />${text('tickpremtx')}`,
        cancel: text('tCancel'),
      });
      if (!isAgreed) return;

      const { state, reply } = await this.#steps.send(addWonTicketToBalance(TicketNumber));
      if (state === 'ended') return;
      const isPaid = !!reply?.success && reply.status === 'ok';
      // The server says so of a ticket that it has paid before.
      const isOver = reply?.status === 'error';
      this.#steps.lookAgain();
      if (isPaid || isOver) settled(isPaid);
      if (isPaid) void this.#questions.ask({ header: 'Info', message: text('Deprealizado') });
      else if (state === 'lost') await this.#steps.tellUnknown();
      else this.#steps.tellRefusal(isOver ? text('tfailcompticket') : reply.message);
    });
  }
}
