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
import { BetLists, injectSteadySend, Send } from './bet-sources';
import { withPlayerProps } from './player-props';

/** A bet of a list, with what its detail has told since. */
export interface ListedBet {
  readonly info: BetHistoryInfo;
  readonly isOpened: boolean;
  /** Null when the server has not told it, or no longer knows the bet. */
  readonly detail?: BetHistoryDetail | null;
}

/** The legs come with the detail. A bet that has ended since is no longer as the list has told it. */
function updated(listed: BetHistoryInfo, detail?: BetHistoryDetail | null): BetHistoryInfo {
  if (!detail) return listed;
  const { BetHistoryInfo: told } = detail;
  const hasEnded = told.TicketNumber && told.TicketStatusNumber !== listed.TicketStatusNumber;
  return hasEnded ? told : { ...listed, betEvents: told.betEvents };
}

/** How often more the server is asked for the detail of a bet. */
const tries = 4;

/** An empty answer is no empty list: it has told nothing. */
function notEmpty(reply: BetHistoryReply | undefined): BetHistoryReply {
  if (!reply) throw new Error('The bets came empty.');
  return reply;
}

/**
 * The customer's bets as one page lists them. The list follows what the customer does with his bets, here or
 * elsewhere, so that a fresh bet appears by itself and nothing is offered that has gone.
 */
export class BetHistory {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #users = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #balances = inject(BalancesService);
  readonly #texts = inject(Texts);
  readonly #tracking = inject(TrackingService);
  readonly #sendSteadily = injectSteadySend();
  readonly #sendForDetail = injectSteadySend(tries);
  readonly #destroyed = inject(DestroyRef);

  readonly #days = signal<readonly BetHistoryDayGroup[] | undefined>(undefined);
  readonly #playerProps = signal<readonly PlayerPropsBet[]>([]);
  readonly #opened = signal<ReadonlySet<string>>(new Set());
  readonly #details = signal<ReadonlyMap<string, BetHistoryDetail | null>>(new Map());
  #list = Subscription.EMPTY;
  /** By the number of the bet whose detail is on its way. */
  readonly #looks = new Map<string, Subscription>();

  /** A state of a bet, or "All". */
  readonly state = signal('All');
  /** How many days back. */
  readonly period: WritableSignal<string>;
  /** The customer waits for a list. */
  readonly isLoading = signal(false);
  readonly days = computed(() => {
    const days = this.#days();
    return days && withPlayerProps(days, this.#playerProps()).map((day) => this.#listed(day));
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
    this.#destroyed.onDestroy(() => this.#list.unsubscribe());
    this.#destroyed.onDestroy(() => this.#forgetDetails());
  }

  #listed({ TicketsDatetime: date, betHistoryInfo, BetsPropsBets: playerProps }: BetHistoryDayGroup) {
    const bets = betHistoryInfo.map((bet): ListedBet => {
      const detail = this.#details().get(bet.TicketNumber);
      return { info: updated(bet, detail), isOpened: this.#opened().has(bet.TicketNumber), detail };
    });
    return { date, playerProps, bets };
  }

  /** The customer asks for the list that he has chosen. */
  load(): void {
    this.isLoading.set(true);
    // Bets that the list shows as won have been paid.
    this.#balances.refreshBalance(true);
    this.#ask(
      (operation) => this.#users.send(operation),
      () => {
        this.#opened.set(new Set());
        this.#playerProps.set([]);
      },
    );
  }

  /** The bets have changed: no offer counts any more, and the customer finds his cards as he has left them. */
  refresh(): void {
    this.#forgetDetails();
    const lookAtOpened = () => {
      for (const ticketNumber of this.#opened()) this.#look(ticketNumber);
    };
    this.#ask(this.#sendSteadily, lookAtOpened, retryUntilAnswered(this.#globalVars));
  }

  /** Opens a bet, or closes it. */
  toggle(ticketNumber: string): void {
    const opened = new Set(this.#opened());
    if (opened.delete(ticketNumber)) this.#looks.get(ticketNumber)?.unsubscribe();
    else {
      opened.add(ticketNumber);
      this.#look(ticketNumber, (detail) => reportCashOutAbility(this.#tracking, detail));
    }
    this.#opened.set(opened);
  }

  /** Only the latest list counts. */
  #ask(send: Send, taken: () => void, repeated: MonoTypeOperatorFunction<BetHistoryReply> = identity): void {
    const since = new Date();
    since.setDate(since.getDate() - Number(this.period()));
    const [state, startDate] = [this.state(), since.toISOString()];
    const isAwaited = this.isLoading();
    const tellFailure = () => {
      if (isAwaited) void this.#utils.showError(this.#texts.of('m_menu_serverFail'));
    };
    const fail = () => {
      this.isLoading.set(false);
      tellFailure();
      // The list comes by itself as soon as the server tells it.
      if (isAwaited) this.refresh();
    };
    this.#list.unsubscribe();
    this.#list = new Subscription();
    const request = this.source.history(send, state, startDate).pipe(map(notEmpty), repeated);
    const bets = request.subscribe({
      next: (reply) => {
        this.isLoading.set(false);
        this.#days.set(reply.data);
        this.#forgetDetails();
        taken();
        this.#askForPlayerProps(state, startDate, tellFailure);
      },
      error: fail,
    });
    this.#list.add(bets);
  }

  /** They come from a partner, without whom the other bets stay. */
  #askForPlayerProps(state: string, startDate: string, fail: () => void): void {
    const request = this.source.playerProps?.(state, startDate);
    if (!request) return;
    const bets = this.#users.send(background(request));
    this.#list.add(bets.subscribe({ next: (told) => told && this.#playerProps.set(told), error: fail }));
  }

  #look(ticketNumber: string, told?: (detail: BetHistoryDetail) => void): void {
    const take = (detail: BetHistoryDetail | null) =>
      this.#details.update((details) => new Map(details).set(ticketNumber, detail));
    const answer = this.source.detail(this.#sendForDetail, ticketNumber).subscribe({
      next: (detail) => {
        take(detail ?? null);
        if (detail) told?.(detail);
      },
      error: () => take(null),
    });
    this.#looks.set(ticketNumber, answer);
  }

  #forgetDetails(): void {
    for (const look of this.#looks.values()) look.unsubscribe();
    this.#looks.clear();
    this.#details.set(new Map());
  }
}
