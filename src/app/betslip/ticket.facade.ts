import { computed, inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { noop, timer } from 'rxjs';
import { GlobalVars } from '../frame/global-vars';
import { BalancesService } from '../session/balances.service';
import { CustomerChoices } from '../session/customer-choices';
import type { Payloads, PickedResult, TicketAction } from './actions';
import { betTypeTabs, systemBetOptions } from './bet-choices';
import { BetPlacement } from './bet-placement';
import { SlipDialogs } from './slip-dialogs';
import { SlipSelections } from './slip-selections';
import { SlipTracking } from './slip-tracking';
import { withEdit } from './stake';
import { StakeKeypad } from './stake-keypad';
import { C_TicketApuestas, reviewStatus } from './ticket';
import * as operations from './ticket-operations';
import { Answer, change, Step, TicketService } from './ticket.service';
import { TraderReview } from './trader-review';

/** What an action does at once, and what it asks of the server, if anything. */
type Actions = { readonly [Type in keyof Payloads]: (payload: Payloads[Type]) => Step | void };

/** The store of the bet slip: whatever changes it is an action. */
@Service()
export class TicketFacade {
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(TranslateService);
  readonly #server = inject(TicketService);
  readonly #selections = inject(SlipSelections);
  readonly #keypad = inject(StakeKeypad);
  readonly #placement = inject(BetPlacement);
  readonly #review = inject(TraderReview);
  readonly #dialogs = inject(SlipDialogs);
  readonly #tracking = inject(SlipTracking);
  readonly #balances = inject(BalancesService);
  readonly #choices = inject(CustomerChoices);

  readonly #opened = signal(false);

  readonly #ticket = computed(() => {
    const { user, cuotaAccept } = this.#globalVars;
    const ticket = this.#server.ticket().markChangesInOdds(user.logged ? cuotaAccept : '0');
    return withEdit(ticket, this.#keypad.edit()).with({ Opened: this.#opened() });
  });
  readonly #filters = computed(() =>
    betTypeTabs(this.ticket, this.#globalVars.licenseType).map((tab) => ({
      ...tab,
      name: this.#texts.instant(tab.name) as string,
    })),
  );
  readonly #systems = computed(() => systemBetOptions(this.ticket));

  constructor() {
    this.#server.answers.pipe(takeUntilDestroyed()).subscribe((answer) => this.#follow(answer));
    const { isDesktop, tk_desk_rt, tk_rt } = this.#globalVars;
    timer(0, isDesktop ? tk_desk_rt : tk_rt)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.#refresh());
  }

  /** The slip as it is to be shown. */
  get ticket(): C_TicketApuestas {
    return this.#ticket();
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
    return this.#server.steps().some(({ own }) => !own);
  }

  /** A bet is on its way to the server. */
  get placing(): boolean {
    return this.#server.steps().some(({ places, own }) => places && !own);
  }

  /** The page has to wait until the customer is done with the answer of the traders. */
  get overaskActived(): boolean {
    const { OveraskInfo } = this.ticket;
    return OveraskInfo !== undefined && OveraskInfo.Status !== reviewStatus.accepted;
  }

  /** The seconds left to take an offer of the traders, or a text once it has been taken. */
  get overaskCountdown(): number | string | undefined {
    if (!this.#offered) return undefined;
    return this.placing ? 'enviando apuesta' : this.#review.offer()?.seconds;
  }

  /** The customer has declined an offer, or let it pass. */
  get overaskTimeOut(): boolean {
    return this.#offered && !this.placing && this.#review.offer()?.over === true;
  }

  get #offered(): boolean {
    return this.ticket.OveraskInfo?.Status === reviewStatus.offer;
  }

  /** Whether a result is in the slip; a runner to win (1) or to be placed (2), at fixed odds or not. */
  hasResult(id: string | number | undefined, place?: number, withOdd?: boolean): boolean {
    return this.#selections.has(String(id), place, withOdd);
  }

  dispatch({ type, payload }: TicketAction): void {
    const step = (this.#actions[type] as (payload: unknown) => Step | void)(payload);
    if (step) this.#server.ask(step);
  }

  /** Adds a result that another page or a widget names, or takes it out. */
  addBetByLink(id: string | number): void {
    this.dispatch({ type: 'TICKET.ADD_BY_ID', payload: id });
  }

  /** Sees to it that results are in the slip. */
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
    this.#review.end();
  }

  openDeposits(): void {
    void this.#dialogs.openDeposits();
  }

  readonly #actions: Actions = {
    'TICKET.INIT': () => this.#server.read(),
    'TICKET.UPDATE': () => this.#update(),
    'TICKET.ADD_BY_ID': (result) => this.#selections.pick(result),
    'TICKET.ADD_RACE_BY_ID': (runner) => this.#selections.pickRunner(runner),
    'TICKET.PLACE_RACE_BET': (bet) => this.#selections.betOnRace(bet),
    'TICKET.DELETE': (entry) => this.#selections.remove(entry),
    'TICKET.DELETE_ALL': () => ({
      send: this.#leaving(() => operations.clearOrder()),
      after: () => this.#server.read(),
    }),
    'TICKET.KEEP_SELECTIONS': () => ({
      send: this.#leaving(({ isOpen, OveraskInfo }) =>
        isOpen || OveraskInfo?.Status === reviewStatus.pending ? undefined : operations.recoverLastOrder(),
      ),
      after: () => this.dispatch({ type: 'TICKET.UPDATE' }),
    }),
    'TICKET.OPEN': () => this.#opened.set(true),
    'TICKET.CLOSE': () => this.#close(),
    'TICKET.CHANGE_BET_TYPE': (type) => change(() => operations.changeBetType(type)),
    'TICKET.SET_NEW_MULTIPLE_SELECTION': ({ value }) => {
      const description = 'Cambia numero de combinaciones del ticket';
      this.#tracking.event('ChangeCombiTicket', '', value, description);
      return change(() => operations.changeMultipleCombinations(Number(value)));
    },

    'TICKET.TOGGLE_FREEBET': () => void this.#chooseFreebet(),
    'TICKET.ADD_FREEBET': ({ VoucherCode }) =>
      change(() => operations.addFreebet(VoucherCode), {
        after: ({ FreebetInstance }) => {
          // The free bet is staked as it is, also where the customer's own money has a higher minimum.
          if (FreebetInstance)
            return this.#server.ask(change(() => operations.changeAmountBet(FreebetInstance.Amount)));
          this.#dialogs.refuseFreebet();
          this.dispatch({ type: 'TICKET.CANCEL_FREEBET' });
        },
      }),
    'TICKET.CANCEL_FREEBET': () =>
      change(() => (this.#globalVars.user.logged ? operations.removeFreebet() : undefined)),
    'TICKET.OPEN_BONUS': () => this.#dialogs.explainBonus(),

    'TICKET.PLACE_BET': () => this.#press(),
    'TICKET.PRESENT_ODD_ACCEPTANCE': () =>
      void this.#dialogs.askOddAcceptance((payload) =>
        this.dispatch({ type: 'TICKET.CHANGE_USER_ODD_ACCEPTANCE', payload }),
      ),
    'TICKET.CHANGE_USER_ODD_ACCEPTANCE': (choice) => {
      const refresh = () => this.dispatch({ type: 'TICKET.UPDATE' });
      this.#choices.change(choice).subscribe({ complete: refresh, error: noop });
    },

    'LINE_ITEM.SELECT': (entry) => this.#keypad.choose(entry),
    'LINE_ITEM.UNSELECT': () => this.#keypad.choose(),
    'KEYBOARD.UPDATE_AMOUNT_LOCAL': (text) => this.#keypad.type(text),
    'KEYBOARD.UPDATE_AMOUNT': (amount) => this.#keypad.save(amount),
  };

  /** Lets go of the slip that the customer sees: a bet that is placed in the meantime has to be shown. */
  #leaving(send: NonNullable<Step['send']>): Step['send'] {
    const { isConfirmed } = this.ticket;
    return (ticket) => (ticket.isConfirmed === isConfirmed ? send(ticket) : undefined);
  }

  /** The customer's press on the bet button. */
  #press(): Step | void {
    const { ticket } = this;
    const { user } = this.#globalVars;
    const ready = ticket.isOpen ? !ticket.hasChangesInOdds : this.#offered && !this.overaskTimeOut;
    if (this.busy || !ready || !ticket.numberOfSelections) return;
    if (!user.logged) return void this.#dialogs.login();
    if (this.keyboard) return this.toggleKeyboard(this.typed);
    const stake = ticket.OveraskInfo?.MaxStake ?? ticket.Total;
    if (user.balance < stake && !ticket.hasFreebet) return this.openDeposits();
    return this.#placement.place(ticket);
  }

  async #chooseFreebet(): Promise<void> {
    if (!this.#globalVars.user.logged && !(await this.#dialogs.login())) return;
    void this.#dialogs.chooseFreebet();
    this.#tracking.freebetsOpened();
  }

  #follow(answer: Answer): void {
    const { now, before } = answer;
    this.#placement.follow(now);
    this.#keypad.follow(answer);
    this.#tracking.freebet(now, before);
    if (now.isConfirmed && !before.isConfirmed) this.#balances.refreshBalance();
    if (now.numberOfSelections) return;
    this.#close();
    // It must not wait for the next bet.
    if (now.hasFreebet && before.numberOfSelections) this.dispatch({ type: 'TICKET.CANCEL_FREEBET' });
  }

  #refresh(): void {
    const { numberOfSelections, hasChangesInOdds, hasErrors } = this.ticket;
    if (this.#server.steps().length || !numberOfSelections || hasChangesInOdds || hasErrors) return;
    if (!isAtRest(this.ticket)) this.#server.ask({ ...this.#update(), own: true });
  }

  #update(): Step {
    return { send: (ticket) => (isAtRest(ticket) ? undefined : operations.update()) };
  }

  #close(): void {
    this.#keypad.close();
    this.#opened.set(false);
  }
}

/** The slip shows the end of a bet, or waits for somebody's answer: new odds have no place in it. */
function isAtRest({ isConfirmed, OveraskInfo }: C_TicketApuestas): boolean {
  return isConfirmed || (OveraskInfo !== undefined && OveraskInfo.Status !== reviewStatus.accepted);
}
