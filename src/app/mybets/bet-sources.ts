import { inject, Service } from '@angular/core';
import { Observable, switchMap } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { Operation, background } from '../core/http/server-request';
import { retryUntilAnswered } from '../core/http/retry-until-answered';
import { getAuthToken } from '../core/operations/account';
import { SessionValue } from '../core/session-value';
import { UserService } from '../core/user.service';
import * as operations from './bet-operations';
import type { BetHistoryDetail, BetHistoryReply, CashOutReply, PlayerPropsBet } from './bet-records';

/** How a page sends its requests: with the customer waiting for them, or unnoticed. */
export type Send = <Reply>(operation: Operation<Reply>) => Observable<Reply>;

/** Sends without an alert or a loading indicator, and again until the server answers. */
export function injectSteadySend(times?: number): Send {
  const [globalVars, users] = [inject(GlobalVars), inject(UserService)];
  return (operation) => users.send(background(operation)).pipe(retryUntilAnswered(globalVars, times));
}

/** Where a bet is known, and where it is cashed out. */
export interface BetSource {
  /** Follows the names of what is tracked. */
  readonly trackingSuffix: '' | 'TolvanCard';
  /** Nothing when there is no such bet. */
  detail(send: Send, ticketNumber: string): Observable<BetHistoryDetail | undefined>;
  cashOut(ticketNumber: string, amount: number): Operation<CashOutReply>;
}

/** Where the bets of a customer are listed. */
export interface BetLists extends BetSource {
  /** The days, the newest first; nothing when the server has answered nothing. */
  history(send: Send, state: string, startDate: string): Observable<BetHistoryReply | undefined>;
  /** The bets on players, where there are any. */
  playerProps?(
    state: string,
    startDate: string,
  ): Operation<readonly PlayerPropsBet[] | undefined> | undefined;
}

/** Bets that whoever holds the ticket may look at. */
export const paperTickets: BetSource = {
  trackingSuffix: '',
  cashOut: operations.payoutBetTicket,
  detail: (send, ticketNumber) => send(operations.getTicketInfo(ticketNumber)),
};

/** What the customer has bet here. */
@Service()
export class OnlineBets implements BetLists {
  readonly #globalVars = inject(GlobalVars);
  readonly trackingSuffix = '';
  readonly cashOut = paperTickets.cashOut;
  /** Identifies the customer to the bets hub, which shows his bets to whoever sends it. Each list asks for a new one. */
  readonly #token = new SessionValue(() => '');

  history(send: Send, state: string, startDate: string) {
    if (!this.#globalVars.features.checkTicketFromAzureEnabled)
      return send(operations.getTicketsByDate(state, startDate));
    const { user } = this.#globalVars;
    return send(getAuthToken()).pipe(
      switchMap(({ token }) => {
        this.#token.set(token, user);
        return send(operations.getTicketsByDateOnAzure(state, startDate, token));
      }),
    );
  }

  playerProps(state: string, startDate: string) {
    return this.#globalVars.features.propsBetsEnabled
      ? operations.getTicketsByDateFromPlayerProps(state, startDate)
      : undefined;
  }

  detail(send: Send, ticketNumber: string) {
    const token = this.#token.get();
    return this.#globalVars.features.checkTicketFromAzureEnabled && token
      ? send(operations.getTicketInfoFromAzure(ticketNumber, token))
      : paperTickets.detail(send, ticketNumber);
  }
}

/** What the customer has bet in shops, with the loyalty card. */
@Service()
export class ShopBets implements BetLists {
  readonly trackingSuffix = 'TolvanCard';
  readonly cashOut = operations.payoutBetTicketCard;

  history(send: Send, state: string, startDate: string) {
    return send(operations.getCardHistory(state, startDate));
  }

  detail(send: Send, ticketNumber: string) {
    return send(operations.getTicketInfoCard(ticketNumber));
  }
}
