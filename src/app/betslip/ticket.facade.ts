import { computed, inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { noop } from 'rxjs';
import { BalancesService } from '../core/balances.service';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { Texts } from '../core/texts';
import { CustomerChoices } from '../session/customer-choices';
import type { ActionType, PickedResult, TicketAction } from './actions';
import { betTypeTabs, systemBetOptions } from './bet-choices';
import { BetPlacement } from './bet-placement';
import { Freebets } from './freebets';
import { SlipDialogs } from './slip-dialogs';
import { SlipRefresh } from './slip-refresh';
import { holdsRaceBet, SlipSelections } from './slip-selections';
import { SlipTracking } from './slip-tracking';
import { SlipViews } from './slip-view';
import { withEdit } from './stake';
import { StakeKeypad } from './stake-keypad';
import type { C_TicketApuestas } from './ticket';
import * as operations from './ticket-operations';
import { Answer, change, Step, TicketService } from './ticket.service';
import { TraderReview } from './trader-review';

/** What an action does at once, and what it asks of the server, if anything. */
type Actions = { readonly [Type in ActionType]: (action: TicketAction<Type>) => Step | void };

/** The store of the bet slip: whatever changes it is an action. */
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
  readonly #choices = inject(CustomerChoices);
  readonly #views = inject(SlipViews);

  readonly #opened = signal(false);

  readonly #ticket = computed(() => {
    const ticket = this.#server.ticket().markChangesInOdds(this.acceptedChanges);
    return withEdit(ticket, this.#keypad.edit()).with({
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
    this.#server.answers.pipe(takeUntilDestroyed()).subscribe((answer) => this.#follow(answer));
    inject(Events).subscribe('user:login', () => {
      if (this.#review.isAwaited) this.#server.read();
    });
    this.#refresh.start(
      () => this.ticket,
      () => this.#views.current.waits(this.ticket, this.acceptedChanges),
    );
  }

  /** The slip as it is to be shown. */
  get ticket(): C_TicketApuestas {
    return this.#ticket();
  }

  /** The changes of the odds that the customer takes without being asked: "0" any, "1" higher ones, "2" none. */
  get acceptedChanges(): string {
    const { user, cuotaAccept } = this.#globalVars;
    return user.logged ? cuotaAccept : '0';
  }

  get known(): boolean {
    return this.#server.known();
  }

  /** The stake keypad is shown. */
  get keyboard(): boolean {
    return this.#keypad.shown;
  }

  /** What has been typed of a stake. */
  get typed(): string {
    return this.#keypad.typed;
  }

  /** The ways to bet on these selections. */
  get filters() {
    return this.#filters();
  }

  get selectedFilter() {
    return this.filters.find(({ selected }) => selected);
  }

  /** The sizes of system that can be chosen in place of the present one. */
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

  /** Something that the customer wished is under way: the bet button rests. */
  get busy(): boolean {
    return this.#server.busy();
  }

  /** A bet is on its way to the server. */
  get placing(): boolean {
    return this.#server.placing();
  }

  /** The page has to wait until the customer is done with the answer of the traders. */
  get overaskActived(): boolean {
    const { isOpen, outcome } = this.ticket;
    return !isOpen && outcome !== 'placed';
  }

  /** The seconds left to take an offer of the traders, or a text once it has been taken. */
  get overaskCountdown(): number | string | undefined {
    return this.#review.countdown;
  }

  /** Whether a result is in the slip; a runner to win (1) or to be placed (2), at fixed odds or not. */
  hasResult(id: string | number | undefined, place?: number, withOdd?: boolean): boolean {
    return this.#selections.has(String(id), place, withOdd);
  }

  /** Whether a bet on the order of the first runners is in the slip. */
  hasRaceBet(bet: operations.GreyhoundHorseBet): boolean {
    return holdsRaceBet(this.ticket, bet);
  }

  dispatch<Type extends ActionType>(action: TicketAction<Type>): void {
    const step = this.#actions[action.type](action);
    if (step) this.#server.ask(step);
  }

  /** Adds a result that another page or a widget names, or takes it out. */
  addBetByLink(id: string | number): void {
    this.dispatch({ type: 'TICKET.ADD_BY_ID', payload: id });
  }

  /** Adds the results that are not in the slip yet. */
  addBets(results: readonly (PickedResult | string)[]): void {
    for (const result of results) {
      const id = typeof result === 'string' ? result : result.NodeId;
      if (id && !this.hasResult(id)) this.dispatch({ type: 'TICKET.ADD_BY_ID', payload: result });
    }
  }

  /** Remembers, or forgets, that a result was suggested to the customer. */
  addBetsenseSelection(id: string | number): void {
    this.#tracking.toggleSuggestion(String(id));
  }

  /** Saves the stake that was typed; without one, opens the keypad or closes it. */
  toggleKeyboard(amount?: string): void {
    if (amount) return this.dispatch({ type: 'KEYBOARD.UPDATE_AMOUNT', payload: amount });
    this.#keypad.toggle();
  }

  /** The customer declines the offer of the traders. */
  clearOveraskCountdown(): void {
    this.#review.end('declined');
  }

  readonly #actions: Actions = {
    'TICKET.INIT': () => this.#server.read(),
    'TICKET.UPDATE': () => this.#refresh.look(),
    'TICKET.ADD_BY_ID': ({ payload }) => this.#afterStake(this.#selections.pick(payload)),
    'TICKET.ADD_RACE_BY_ID': ({ payload }) => this.#afterStake(this.#selections.pickRunner(payload)),
    'TICKET.PLACE_RACE_BET': ({ payload }) => this.#afterStake(this.#selections.betOnRace(payload)),
    'TICKET.DELETE': ({ payload }) => this.#selections.remove(payload),
    'TICKET.DELETE_ALL': () => ({
      send: this.#leaving(() => operations.clearOrder()),
      after: () => this.#server.read(),
    }),
    'TICKET.KEEP_SELECTIONS': () => ({
      send: this.#leaving(({ isOpen, outcome }) =>
        isOpen || outcome === 'pending' ? undefined : operations.recoverLastOrder(),
      ),
      after: () => this.dispatch({ type: 'TICKET.UPDATE' }),
    }),
    'TICKET.OPEN': () => this.#opened.set(true),
    'TICKET.CLOSE': () => {
      this.#opened.set(false);
      return this.#keypad.leave();
    },
    'TICKET.CHANGE_BET_TYPE': ({ payload }) => change(() => operations.changeBetType(payload)),
    'TICKET.SET_NEW_MULTIPLE_SELECTION': ({ payload }) => this.#selections.changeSystem(payload.value),
    'TICKET.UPDATE_AMOUNT': ({ payload }) => this.#keypad.typeInField(payload),

    'TICKET.TOGGLE_FREEBET': () => void this.#freebets.choose(),
    'TICKET.ADD_FREEBET': ({ payload }) => this.#freebets.add(payload.VoucherCode),
    'TICKET.CANCEL_FREEBET': () => this.#freebets.cancel(),
    'TICKET.OPEN_BONUS': () => this.#dialogs.explainBonus(),

    'TICKET.PLACE_BET': () => this.#placement.press(this.ticket),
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

  /** The stake that is being typed is meant for what is in the slip, not for what comes into it now. */
  #afterStake(step: Step | undefined): Step | undefined {
    if (this.ticket.outcome === 'placed' && !this.busy) this.#dialogs.explainPlaced();
    const stake = step && this.#keypad.leave();
    if (stake) this.#server.ask(stake);
    return step;
  }

  /** Lets go of the slip that the customer sees: a bet that is placed in the meantime has to be shown. */
  #leaving(send: NonNullable<Step['send']>): Step['send'] {
    const { placedBets } = this.ticket;
    return (ticket) => {
      if (ticket.placedBets !== placedBets) return undefined;
      const request = send(ticket);
      if (request) this.#placement.letGo();
      return request;
    };
  }

  #follow(answer: Answer): void {
    const { now, before } = answer;
    this.#placement.follow(answer);
    this.#keypad.follow(answer);
    this.#freebets.follow(answer);
    this.#tracking.freebet(now, before);
    const isAccepted = now.outcome === 'placed' && before.outcome !== 'placed';
    if (isAccepted || now.placedBets > before.placedBets) this.#balances.followPayment();
    if (now.numberOfSelections) return;
    this.#keypad.close();
    this.#opened.set(false);
    // An emptied slip lets its free bet go: the next bet would be paid with it.
    if (now.hasFreebet && before.numberOfSelections) this.dispatch({ type: 'TICKET.CANCEL_FREEBET' });
  }
}
