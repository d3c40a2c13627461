import { computed, DestroyRef, inject, signal, WritableSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, identity, map, MonoTypeOperatorFunction, Subscription } from 'rxjs';
import { TicketService } from '../betslip/ticket.service';
import { BalancesService } from '../core/balances.service';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { background } from '../core/http/server-request';
import { retryUntilAnswered } from '../core/http/retry-until-answered';
import { Texts } from '../core/texts';
import { TrackingService } from '../core/tracking/tracking.service';
import { UserService } from '../core/user.service';
import { Utils } from '../core/utils';
import type {
  BetHistoryDayGroup,
  BetHistoryDetail,
  BetHistoryInfo,
  BetHistoryReply,
  PlayerPropsBet,
} from './bet-records';
import { reportCashOutAbility } from './bet-rules';
import { BetLists, injectBackgroundSend, Send } from './bet-sources';
import { dayOf, withPlayerProps } from './player-props';

/** A bet of the list. */
export interface ListedBet {
  readonly info: BetHistoryInfo;
  readonly isOpened: boolean;
  /** Undefined until loaded; null when loading failed or the server no longer has the bet. */
  readonly detail?: BetHistoryDetail | null;
}

/** Adds the legs from the detail. If the bet has ended since the list was loaded, all data comes from the detail. */
function withDetail(listed: BetHistoryInfo, detail?: BetHistoryDetail | null): BetHistoryInfo {
  if (!detail) return listed;
  const { BetHistoryInfo: current } = detail;
  const hasEnded = current.TicketNumber && current.TicketStatusNumber !== listed.TicketStatusNumber;
  return hasEnded ? current : { ...listed, betEvents: current.betEvents };
}

/** How often a failed request for the detail of a bet is repeated. */
const detailRetries = 4;

/** Turns an empty reply into an error, since it is a fault and not an empty list. */
function notEmpty(reply: BetHistoryReply | undefined): BetHistoryReply {
  if (!reply) throw new Error('The bets came empty.');
  return reply;
}

/** Groups the bets by the customer's days, the newest first. The server groups them by the days of its own time zone. */
function byLocalDay(days: readonly BetHistoryDayGroup[]): readonly BetHistoryDayGroup[] {
  const dated = days.flatMap(({ TicketsDatetime, betHistoryInfo }) =>
    betHistoryInfo.map((bet) => ({ bet, date: bet.TicketDatetime ?? TicketsDatetime })),
  );
  return [...Map.groupBy(dated, ({ date }) => dayOf(date))]
    .sort(([day], [other]) => other - day)
    .map(([, bets]) => ({
      // The date of the oldest bet, which stays the same when the customer places another one.
      TicketsDatetime: bets.at(-1)!.date,
      betHistoryInfo: bets.map(({ bet }) => bet),
      BetsPropsBets: [],
    }));
}

/**
 * The list of bets on one page. It reloads when the customer places a bet or cashes one out, so that new bets appear
 * and outdated cash-out offers disappear.
 */
export class BetHistory {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #users = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #balances = inject(BalancesService);
  readonly #texts = inject(Texts);
  readonly #tracking = inject(TrackingService);
  readonly #sendInBackground = injectBackgroundSend();
  readonly #sendForDetail = injectBackgroundSend(detailRetries);
  readonly #destroyed = inject(DestroyRef);

  readonly #days = signal<readonly BetHistoryDayGroup[] | undefined>(undefined);
  readonly #playerProps = signal<readonly PlayerPropsBet[]>([]);
  readonly #opened = signal<ReadonlySet<string>>(new Set());
  readonly #details = signal<ReadonlyMap<string, BetHistoryDetail | null>>(new Map());
  #listRequest = Subscription.EMPTY;
  /** The requests for details, by ticket number. */
  readonly #detailRequests = new Map<string, Subscription>();

  /** The filter for the state: one of `betStates`, or "All". */
  readonly state = signal('All');
  /** The filter for the period, in days. */
  readonly period: WritableSignal<string>;
  /** The customer is waiting for a list. */
  readonly isLoading = signal(false);
  readonly days = computed(() => {
    const days = this.#days();
    return days && withPlayerProps(days, this.#playerProps()).map((day) => this.#withDetails(day));
  });

  constructor(
    readonly source: BetLists,
    period: string,
  ) {
    this.period = signal(period);
    inject(TicketService)
      .answers.pipe(
        filter(({ now, before }) => now.placedBets > before.placedBets),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.refresh());
    this.#destroyed.onDestroy(this.#events.subscribe('ticket:statusChanged', () => this.refresh()));
    this.#destroyed.onDestroy(() => this.#listRequest.unsubscribe());
    this.#destroyed.onDestroy(() => this.#clearDetails());
  }

  #withDetails({ TicketsDatetime: date, betHistoryInfo, BetsPropsBets: playerProps }: BetHistoryDayGroup) {
    const bets = betHistoryInfo.map((bet): ListedBet => {
      const detail = this.#details().get(bet.TicketNumber);
      return { info: withDetail(bet, detail), isOpened: this.#opened().has(bet.TicketNumber), detail };
    });
    return { date, playerProps, bets };
  }

  /** Loads the list for the chosen filters. */
  load(): void {
    this.isLoading.set(true);
    // The balance on screen must include the winnings of the bets that the list shows as won.
    this.#balances.refreshBalance(true);
    this.#loadList(
      (operation) => this.#users.send(operation),
      () => {
        this.#opened.set(new Set());
        this.#playerProps.set([]);
      },
    );
  }

  /** Reloads the list in the background after a change. Cash-out offers are dropped; open bets stay open. */
  refresh(): void {
    this.#clearDetails();
    const reloadOpened = () => {
      for (const ticketNumber of this.#opened()) this.#loadDetail(ticketNumber);
    };
    this.#loadList(this.#sendInBackground, reloadOpened, retryUntilAnswered(this.#globalVars));
  }

  /** Opens a bet, or closes it. */
  toggle(ticketNumber: string): void {
    const opened = new Set(this.#opened());
    if (opened.delete(ticketNumber)) this.#detailRequests.get(ticketNumber)?.unsubscribe();
    else {
      opened.add(ticketNumber);
      this.#loadDetail(ticketNumber, (detail) => reportCashOutAbility(this.#tracking, detail));
    }
    this.#opened.set(opened);
  }

  /** Loads the list and cancels an earlier request for it. */
  #loadList(
    send: Send,
    onLoaded: () => void,
    retry: MonoTypeOperatorFunction<BetHistoryReply> = identity,
  ): void {
    const since = new Date();
    since.setDate(since.getDate() - Number(this.period()));
    const [state, startDate] = [this.state(), since.toISOString()];
    const isCustomerWaiting = this.isLoading();
    const showError = () => {
      if (isCustomerWaiting) void this.#utils.showError(this.#texts.of('m_menu_serverFail'));
    };
    const fail = () => {
      this.isLoading.set(false);
      showError();
      // Retries in the background until the server replies.
      if (isCustomerWaiting) this.refresh();
    };
    this.#listRequest.unsubscribe();
    this.#listRequest = new Subscription();
    const request = this.source.history(send, state, startDate).pipe(map(notEmpty), retry);
    const subscription = request.subscribe({
      next: (reply) => {
        this.isLoading.set(false);
        this.#days.set(byLocalDay(reply.data));
        this.#clearDetails();
        onLoaded();
        this.#loadPlayerProps(state, startDate, showError);
      },
      error: fail,
    });
    this.#listRequest.add(subscription);
  }

  /** Loads the bets on players. They come from a partner, whose failures must not hide the other bets. */
  #loadPlayerProps(state: string, startDate: string, onError: () => void): void {
    const request = this.source.playerProps?.(state, startDate);
    if (!request) return;
    const bets = this.#users.send(background(request));
    this.#listRequest.add(
      bets.subscribe({ next: (props) => props && this.#playerProps.set(props), error: onError }),
    );
  }

  #loadDetail(ticketNumber: string, onLoaded?: (detail: BetHistoryDetail) => void): void {
    const store = (detail: BetHistoryDetail | null) =>
      this.#details.update((details) => new Map(details).set(ticketNumber, detail));
    const subscription = this.source.detail(this.#sendForDetail, ticketNumber).subscribe({
      next: (detail) => {
        store(detail ?? null);
        if (detail) onLoaded?.(detail);
      },
      error: () => store(null),
    });
    this.#detailRequests.set(ticketNumber, subscription);
  }

  #clearDetails(): void {
    for (const request of this.#detailRequests.values()) request.unsubscribe();
    this.#detailRequests.clear();
    this.#details.set(new Map());
  }
}
