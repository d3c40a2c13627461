import { computed, inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { noop } from 'rxjs';
import { BalancesService } from '../core/balances.service';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { Texts } from '../core/texts';
import { OddsChangeSetting } from '../session/odds-change-setting';
import type { ActionType, PickedResult, TicketAction } from './actions';
import { betTypeTabs, systemBetOptions } from './bet-choices';
import { BetPlacement } from './bet-placement';
import { Freebets } from './freebets';
import { SlipDialogs } from './slip-dialogs';
import { SlipRefresh } from './slip-refresh';
import { containsRaceBet, SlipSelections } from './slip-selections';
import { SlipTracking } from './slip-tracking';
import { SlipViews } from './slip-view';
import { withTypedStake } from './stake';
import { StakeKeypad } from './stake-keypad';
import type { C_TicketApuestas } from './ticket';
import * as operations from './ticket-operations';
import { Answer, CreateRequest, editStep, Step, TicketService } from './ticket.service';
import { TraderReview } from './trader-review';

/** The handlers of all actions. A returned step is added to the queue of requests. */
type Actions = { readonly [Type in ActionType]: (action: TicketAction<Type>) => Step | void };

/** The store of the bet slip. All changes are made through `dispatch`. */
@Service()
export class TicketFacade {
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(Texts);
  readonly #server = inject(TicketService);
  readonly #refresh = inject(SlipRefresh);
  readonly #selections = inject(SlipSelections);
  readonly #keypad = inject(StakeKeypad);
  readonly #freebets = inject(Freebets);
  readonly #placement = inject(BetPlacement);
  readonly #review = inject(TraderReview);
  readonly #dialogs = inject(SlipDialogs);
  readonly #tracking = inject(SlipTracking);
  readonly #balances = inject(BalancesService);
  readonly #choices = inject(OddsChangeSetting);
  readonly #views = inject(SlipViews);

  readonly #opened = signal(false);

  readonly #ticket = computed(() => {
    const ticket = this.#server.ticket().markChangesInOdds(this.acceptedChanges);
    return withTypedStake(ticket, this.#keypad.edit()).with({
      Opened: this.#opened(),
      overaskTimeOut: this.#review.offerEnd,
    });
  });
  readonly #filters = computed(() =>
    betTypeTabs(this.ticket, this.#globalVars.licenseType).map((tab) => ({
      ...tab,
      name: this.#texts.of(tab.name),
    })),
  );
  readonly #systems = computed(() => systemBetOptions(this.ticket, this.#texts.of('bets')));

  constructor() {
    this.#server.answers.pipe(takeUntilDestroyed()).subscribe((answer) => this.#onAnswer(answer));
    inject(Events).subscribe('user:login', () => {
      if (this.#review.awaitsResult) this.#server.reload();
    });
    this.#refresh.start(
      () => this.ticket,
      () => this.#views.current.needsAnswer(this.ticket, this.acceptedChanges),
    );
  }

  /** The slip as shown, with changed odds marked and the stake that is being typed. */
  get ticket(): C_TicketApuestas {
    return this.#ticket();
  }

  /** The changed odds that the customer accepts without a prompt: "0" all, "1" higher odds only, "2" none. */
  get acceptedChanges(): string {
    const { user, cuotaAccept } = this.#globalVars;
    return user.logged ? cuotaAccept : '0';
  }

  /** Whether the slip has been loaded from the server. */
  get isLoaded(): boolean {
    return this.#server.isLoaded();
  }

  /** Whether the stake keypad is shown. */
  get keyboard(): boolean {
    return this.#keypad.shown;
  }

  /** The stake that is being typed; undefined before the first key. */
  get typed(): string | undefined {
    return this.#keypad.edit().text;
  }

  /** The tabs for the type of bet. */
  get filters() {
    return this.#filters();
  }

  get selectedFilter() {
    return this.filters.find(({ selected }) => selected);
  }

  /** The other sizes of system that can be chosen. */
  get systemOptions() {
    return this.#systems().filter(({ selected }) => !selected);
  }

  get systemOption() {
    return this.#systems().find(({ selected }) => selected);
  }

  get systemsOptionsBlocked(): boolean {
    return !this.systemOptions.length;
  }

  get defaultAmounts(): readonly number[] {
    return this.#globalVars.licence.quickStakes;
  }

  /** A request of the customer is pending, and the bet button is disabled. */
  get busy(): boolean {
    return this.#server.busy();
  }

  /** A bet is being sent. */
  get placing(): boolean {
    return this.#server.placing();
  }

  /** The traders are reviewing a bet, or the customer has not closed their answer yet. */
  get overaskActived(): boolean {
    const { isOpen, outcome } = this.ticket;
    return !isOpen && outcome !== 'placed';
  }

  /** The seconds left to accept an offer of the traders, or a text while the acceptance is being sent. */
  get overaskCountdown(): number | string | undefined {
    return this.#review.countdown;
  }

  /** For a runner, `place` is 1 (to win) or 2 (to be placed), and `withOdd` means fixed odds. */
  hasResult(id: string | number | undefined, place?: number, withOdd?: boolean): boolean {
    return this.#selections.has(String(id), place, withOdd);
  }

  /** Whether the slip contains a bet on the first runners of a race. */
  hasRaceBet(bet: operations.GreyhoundHorseBet): boolean {
    return containsRaceBet(this.ticket, bet);
  }

  dispatch<Type extends ActionType>(action: TicketAction<Type>): void {
    const step = this.#actions[action.type](action);
    if (step) this.#server.enqueue(step);
  }

  /** Adds or removes a result for another page, a link or a widget. */
  addBetByLink(id: string | number): void {
    this.dispatch({ type: 'TICKET.ADD_BY_ID', payload: id });
  }

  /** Adds those results that the slip does not contain yet. */
  addBets(results: readonly (PickedResult | string)[]): void {
    for (const result of results) {
      const id = typeof result === 'string' ? result : result.NodeId;
      if (id && !this.hasResult(id)) this.dispatch({ type: 'TICKET.ADD_BY_ID', payload: result });
    }
  }

  /** Toggles the mark of a result that a widget suggested to the customer. It is used for tracking. */
  addBetsenseSelection(id: string | number): void {
    this.#tracking.toggleSuggestion(String(id));
  }

  /** Saves `amount`; without one, opens or closes the keypad. */
  toggleKeyboard(amount?: string): void {
    if (amount) return this.dispatch({ type: 'KEYBOARD.UPDATE_AMOUNT', payload: amount });
    this.#keypad.toggle();
  }

  /** Declines the offer of the traders. */
  clearOveraskCountdown(): void {
    this.#review.end('declined');
  }

  readonly #actions: Actions = {
    'TICKET.INIT': () => this.#server.reload(),
    'TICKET.UPDATE': () => this.#refresh.refreshStep(),
    'TICKET.ADD_BY_ID': ({ payload }) => this.#saveStakeBefore(this.#selections.toggleResult(payload)),
    'TICKET.ADD_RACE_BY_ID': ({ payload }) => this.#saveStakeBefore(this.#selections.toggleRunner(payload)),
    'TICKET.PLACE_RACE_BET': ({ payload }) => this.#saveStakeBefore(this.#selections.betOnRace(payload)),
    'TICKET.DELETE': ({ payload }) => this.#selections.remove(payload),
    'TICKET.DELETE_ALL': () => ({
      createRequest: this.#unlessPlaced(() => operations.clearOrder()),
      onDone: () => this.#server.reload(),
    }),
    'TICKET.KEEP_SELECTIONS': () => ({
      createRequest: this.#unlessPlaced(({ isOpen, outcome }) =>
        isOpen || outcome === 'pending' ? undefined : operations.recoverLastOrder(),
      ),
      onDone: () => this.dispatch({ type: 'TICKET.UPDATE' }),
    }),
    'TICKET.OPEN': () => this.#opened.set(true),
    'TICKET.CLOSE': () => {
      this.#opened.set(false);
      return this.#keypad.hide();
    },
    'TICKET.CHANGE_BET_TYPE': ({ payload }) =>
      editStep(() => operations.changeBetType(payload), { onDone: (now) => this.#selections.fitSystem(now) }),
    'TICKET.SET_NEW_MULTIPLE_SELECTION': ({ payload }) => this.#selections.changeSystem(payload.value),
    'TICKET.UPDATE_AMOUNT': ({ payload }) => this.#keypad.typeInField(payload),

    'TICKET.TOGGLE_FREEBET': () => void this.#freebets.choose(),
    'TICKET.ADD_FREEBET': ({ payload }) => this.#freebets.add(payload.VoucherCode),
    'TICKET.CANCEL_FREEBET': () => this.#freebets.cancel(),
    'TICKET.OPEN_BONUS': () => this.#dialogs.explainBonus(),

    'TICKET.PLACE_BET': () => this.#placement.place(this.ticket),
    'TICKET.PRESENT_ODD_ACCEPTANCE': () => void this.#askOddAcceptance(),
    'TICKET.CHANGE_USER_ODD_ACCEPTANCE': ({ payload }) => {
      const refresh = () => this.dispatch({ type: 'TICKET.UPDATE' });
      this.#choices.change(payload).subscribe({ complete: refresh, error: noop });
    },

    'LINE_ITEM.TICK': ({ payload }) => this.#selections.tick(payload),
    'LINE_ITEM.BANK': ({ payload }) => this.#selections.bank(payload),
    'LINE_ITEM.SELECT': ({ payload }) => this.#keypad.choose(payload),
    'LINE_ITEM.UNSELECT': () => this.#keypad.choose(),
    'KEYBOARD.UPDATE_AMOUNT_LOCAL': ({ payload }) => this.#keypad.type(payload),
    'KEYBOARD.UPDATE_AMOUNT': ({ payload }) => this.#keypad.save(payload),
  };

  async #askOddAcceptance(): Promise<void> {
    const payload = await this.#dialogs.askOddAcceptance();
    if (payload) this.dispatch({ type: 'TICKET.CHANGE_USER_ODD_ACCEPTANCE', payload });
  }

  /** Saves the stake that is being typed before a selection is added, since the stake is not meant for the new one. */
  #saveStakeBefore(step: Step | undefined): Step | undefined {
    if (this.ticket.outcome === 'placed' && !this.busy) this.#dialogs.explainPlaced();
    const stake = step && this.#keypad.hide();
    if (stake) this.#server.enqueue(stake);
    return step;
  }

  /** Skips the request if a bet has been placed since the click, because the customer has to see that bet first. */
  #unlessPlaced(createRequest: CreateRequest): CreateRequest {
    const { placedBets } = this.ticket;
    return (ticket) => {
      if (ticket.placedBets !== placedBets) return undefined;
      const request = createRequest(ticket);
      if (request) this.#placement.forget();
      return request;
    };
  }

  #onAnswer(answer: Answer): void {
    const { now, before } = answer;
    this.#placement.onAnswer(answer);
    this.#keypad.onAnswer(answer);
    this.#freebets.onAnswer(answer);
    this.#tracking.freebet(now, before);
    const isAccepted = now.outcome === 'placed' && before.outcome !== 'placed';
    if (isAccepted || now.placedBets > before.placedBets) this.#balances.refreshAfterPayment();
    if (now.numberOfSelections) return;
    this.#keypad.close();
    this.#opened.set(false);
    // Cancels the free bet of an emptied slip, so that the next bet does not use that free bet.
    if (now.hasFreebet && before.numberOfSelections) this.dispatch({ type: 'TICKET.CANCEL_FREEBET' });
  }
}
