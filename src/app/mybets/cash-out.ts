import { inject, Service } from '@angular/core';
import { ParseStakeMoney } from '../core/format/parse-money';
import { Prompts } from '../core/prompts';
import { TrackingService } from '../core/tracking/tracking.service';
import { betStates } from './bet-records';
import { isForSale } from './bet-rules';
import type { BetSource } from './bet-sources';
import { MoneySteps } from './money-steps';

/** Closes open bets early, each for the amount that the customer has agreed to. Amounts are in hundredths. */
@Service()
export class CashOut {
  readonly #money = inject(ParseStakeMoney);
  readonly #prompts = inject(Prompts);
  readonly #steps = inject(MoneySteps);
  readonly #tracking = inject(TrackingService);

  /** Asks the customer, and closes the bet when he agrees. Its price may have risen since he opened it. */
  offer(ticketNumber: string, source: BetSource): Promise<void> {
    return this.#steps.alone(ticketNumber, async () => {
      const called = { description: 'Llamada a cerrar apuesta (EarlyCashOut)' };
      if (source.trackingSuffix) this.#tracking.view('EarlyCashOutCallTolvanCard', called);
      else this.#tracking.event('EarlyCashOutCall', called);
      const bet = await this.#steps.look(ticketNumber, source);
      if (!bet) return this.#steps.tellUnreachable();
      if (!isForSale(bet.BetHistoryInfo, bet)) {
        this.#steps.lookAgain();
        return this.#steps.tellRefusal(this.#prompts.text('notForSale'));
      }
      const question = this.#around(bet.Amount, 'CloseBet1', 'CloseBet2');
      const ticket = `${this.#prompts.text('compapuestaP3')}: ${ticketNumber}`;
      const isAgreed = await this.#prompts.confirm({
        header: 'CloseBet',
        message: `${question}<br />${ticket}`,
        ok: 'tAccept',
        cancel: 'tCancel',
      });
      if (isAgreed) await this.#close(ticketNumber, bet.Amount, source);
    });
  }

  async #close(ticketNumber: string, amount: number, source: BetSource): Promise<void> {
    const { state, reply } = await this.#steps.send(source.cashOut(ticketNumber, amount));
    if (state === 'ended') return;
    // Without an answer, the bet itself tells what has become of it. So it does when it was paid already: browsers
    // send a request again by themselves, and a server that doesn't know it refuses.
    const bet = reply?.success ? undefined : await this.#steps.look(ticketNumber, source);
    const { TicketStatusNumber, PotentialWinnings = 0 } = bet?.BetHistoryInfo ?? {};
    const isClosed =
      TicketStatusNumber === betStates.cashedOut &&
      (!reply?.status || Math.round(PotentialWinnings * 100) === amount);
    this.#steps.lookAgain();
    const told = { id: ticketNumber, second: amount };
    if (reply?.success || isClosed) {
      const message = this.#around(amount, 'BetClose1', 'BetClose2');
      void this.#prompts.confirm({ header: 'CloseBet', message });
      const description = 'Cerrar apuesta completado  (EarlyCashOut)';
      this.#tracking.event(`EarlyCashOutComplete${source.trackingSuffix}`, { ...told, description });
    } else if (reply?.status) {
      this.#steps.tellRefusal(`${reply.status} (${reply.statuscode})`);
      const description = 'Cerrar apuesta fallido (EarlyCashOut)';
      this.#tracking.event(`EarlyCashOutFailure${source.trackingSuffix}`, { ...told, description });
    } else if (bet) {
      this.#steps.tellRefusal();
    } else {
      await this.#steps.tellUnknown();
    }
  }

  #around(amount: number, before: string, after: string): string {
    const money = this.#money.transform(amount / 100);
    return `${this.#prompts.text(before)} ${money} ${this.#prompts.text(after)}`;
  }
}
