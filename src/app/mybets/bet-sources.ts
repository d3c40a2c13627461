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

/** Sends a request, either with a loading indicator and alerts or in the background. */
export type Send = <Reply>(operation: Operation<Reply>) => Observable<Reply>;

/** Returns a function that sends requests in the background, and repeats them until the server replies. */
export function injectBackgroundSend(maxRetries?: number): Send {
  const [globalVars, users] = [inject(GlobalVars), inject(UserService)];
  return (operation) => users.send(background(operation)).pipe(retryUntilAnswered(globalVars, maxRetries));
}

/** The server operations for one kind of bets: online bets, bets from shops or paper tickets. */
export interface BetSource {
  /** Appended to the names of tracking events. */
  readonly trackingSuffix: '' | 'TolvanCard';
  /** The reply is undefined when there is no such bet. */
  detail(send: Send, ticketNumber: string): Observable<BetHistoryDetail | undefined>;
  cashOut(ticketNumber: string, amount: number): Operation<CashOutReply>;
}

/** A source that also lists the customer's bets. */
export interface BetLists extends BetSource {
  /** The days, the newest first. The reply is undefined when the server's reply was empty. */
  history(send: Send, state: string, startDate: string): Observable<BetHistoryReply | undefined>;
  /** The bets on players, for sources that have any. */
  playerProps?(
    state: string,
    startDate: string,
  ): Operation<readonly PlayerPropsBet[] | undefined> | undefined;
}

/** Paper tickets from shops. Their details need no login. */
export const paperTickets: BetSource = {
  trackingSuffix: '',
  cashOut: operations.payoutBetTicket,
  detail: (send, ticketNumber) => send(operations.getTicketInfo(ticketNumber)),
};

/** The bets that the customer has placed online. */
@Service()
export class OnlineBets implements BetLists {
  readonly #globalVars = inject(GlobalVars);
  readonly trackingSuffix = '';
  readonly cashOut = paperTickets.cashOut;
  /** The access token for the bets hub. Deleted when the session ends, and replaced each time a list is loaded. */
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

/** The bets that the customer has placed in shops with the loyalty card. */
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
