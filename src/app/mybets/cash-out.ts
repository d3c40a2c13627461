import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ParseMoney } from '../frame/format/parse-money';
import { unasked } from '../frame/http/server-request';
import { Questions } from '../frame/questions';
import { TrackingService } from '../frame/tracking/tracking.service';
import { UserService } from '../frame/user.service';
import { betStates } from './bet-records';
import type { BetSource } from './bet-sources';
import { MoneySteps } from './money-steps';

/** Closes open bets early, each for the amount that the customer has agreed to. Amounts are in hundredths. */
@Service()
export class CashOut {
  readonly #money = inject(ParseMoney);
  readonly #questions = inject(Questions);
  readonly #steps = inject(MoneySteps);
  readonly #tracking = inject(TrackingService);
  readonly #users = inject(UserService);

  /** Asks the customer, and closes the bet when he agrees. */
  offer(ticketNumber: string, amount: number, source: BetSource): Promise<void> {
    return this.#steps.alone(ticketNumber, async () => {
      const type = source.trackingSuffix ? undefined : 'event';
      this.#report(source, 'Call', ['', '', 'Llamada a cerrar apuesta (EarlyCashOut)', type]);
      const question = this.#around(amount, 'CloseBet1', 'CloseBet2');
      const ticket = `${this.#questions.text('compapuestaP3')}: ${ticketNumber}`;
      const isAgreed = await this.#questions.ask({
        header: this.#questions.text('CloseBet'),
        message: `${question}<br />${ticket}`,
        ok: this.#questions.text('tAccept'),
        cancel: this.#questions.text('tCancel'),
      });
      if (isAgreed) await this.#close(ticketNumber, amount, source);
    });
  }

  async #close(ticketNumber: string, amount: number, source: BetSource): Promise<void> {
    const { state, reply } = await this.#steps.send(source.cashOut(ticketNumber, amount));
    if (state === 'ended') return;
    const isRefused = reply?.success === false && reply.status !== '';
    // Without an answer, the bet itself tells what has become of it. So it does when it was paid already: browsers
    // send a request again by themselves, and a server that doesn't know it refuses.
    const isDone =
      reply?.success || (await this.#isClosed(ticketNumber, source, isRefused ? amount : undefined));
    this.#steps.lookAgain();
    if (isDone) {
      const message = this.#around(amount, 'BetClose1', 'BetClose2');
      void this.#questions.ask({ header: this.#questions.text('CloseBet'), message });
      const description = 'Cerrar apuesta completado  (EarlyCashOut)';
      this.#report(source, 'Complete', [ticketNumber, amount, description, 'event']);
    } else if (isRefused) {
      this.#steps.tellRefusal(`${reply.status} (${reply.statuscode})`);
      const description = 'Cerrar apuesta fallido (EarlyCashOut)';
      this.#report(source, 'Failure', [ticketNumber, amount, description, 'event']);
    } else if (isDone === undefined) {
      await this.#steps.tellUnknown();
    } else {
      this.#steps.tellRefusal();
    }
  }

  /** For this amount, where one is given. Nothing when the bet can't be asked for. */
  async #isClosed(ticketNumber: string, source: BetSource, amount?: number): Promise<boolean | undefined> {
    const detail = source.detail((operation) => this.#users.send(unasked(operation)), ticketNumber);
    const told = await firstValueFrom(detail).catch(() => undefined);
    if (!told) return undefined;
    const { TicketStatusNumber, PotentialWinnings } = told.BetHistoryInfo;
    const isPaid = amount === undefined || Math.round(PotentialWinnings * 100) === amount;
    return isPaid && TicketStatusNumber === betStates.cashedOut;
  }

  #around(amount: number, before: string, after: string): string {
    const money = this.#money.transform(amount / 100);
    return `${this.#questions.text(before)} ${money} ${this.#questions.text(after)}`;
  }

  #report({ trackingSuffix }: BetSource, step: string, [id, second, ...rest]: readonly unknown[]): void {
    const [description, type] = rest as [string, string?];
    this.#tracking.trackEvent([`EarlyCashOut${step}${trackingSuffix}`, id, second, description, type]);
  }
}
