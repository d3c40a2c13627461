/*
 * Plays seeded random sequences of customer actions against the bet slip's store, a simulated
 * server and an unreliable network, and throws at the first state that the audit rejects. A `Walk`
 * picks weighted actions from `chances`; each one tells the audit what may change and dispatches
 * to the store, then `advance` moves the fake clock and checks after every slice. At the end the
 * network becomes reliable, the slip is compared with the server, and one ordinary bet must still
 * succeed. `world`, `customer` and the clock are shared by all walks, so the constructor has to
 * reset them and walks must run one after the other.
 */
import type { HttpResponse } from '@angular/common/http';
import { computed, Signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { Random } from '../../../sandbox/random.ts';
import { Visitor } from '../../../sandbox/testing.ts';
import { World } from '../../../sandbox/world.ts';
import { GlobalVars } from '../core/global-vars';
import { testOperator } from '../core/http/test-operator';
import { stepMs, UnreliableNetwork } from '../core/http/unreliable-network';
import { C_User } from '../core/models/user';
import { OtherTabs } from '../core/other-tabs';
import { Prompts } from '../core/prompts';
import type { RootScope } from '../core/root-scope';
import { TrackingService } from '../core/tracking/tracking.service';
import { ClickGuard } from '../ui/directives/click-guard';
import { olderSlip } from '../legacy/slip/older-slip';
import type { ActionType, TicketAction } from './actions';
import { mainActions, clickGuardValue, stateOf } from './screen/slip-state';
import { slipOfPage, SlipViews } from './slip-view';
import { NextRace } from './testing/next-race';
import { BetAudit } from './testing/bet-audit';
import { isIncluded, TicketEntry } from './ticket';
import { TicketFacade } from './ticket.facade';
import { TicketService } from './ticket.service';

/** To debug a failed walk, set `firstSeed` to its seed and `walkCount` to 1. */
const firstSeed = 1;
/**
 * With 30 steps in each walk, 2000 seeds give 60,000 random actions, apart from the final bet of
 * each walk.
 */
const walkCount = 2000;
const stepsPerWalk = 30;
/** The customer needs this time to read a change. An earlier click was meant for what was shown before. */
const readingTimeMs = 450;

const start = Date.parse('2027-03-10T18:00:00Z');
/**
 * The server's time follows the fake clock. Before the fake timers are installed `Date.now()` is
 * the real time, so the elapsed time is given as 0 instead of the distance to `start`.
 */
const world = new World({ now: start, elapsed: () => (vi.isFakeTimers() ? Date.now() - start : 0) });
const customer = world.customer('lucia')!;
/**
 * The initial settings. The constructor gives the customer a new copy for each walk, so settings
 * replaced during one walk do not carry over to the next.
 */
const { customizations } = customer;
const { vouchers } = world.customer('carla')!;
const events = new Visitor(world).get<{ Games: { Results: { NodeId: string }[] }[] }[]>(
  'home/GetHiglightEventsBySportHandle?sportHandle=soccer&gametypes=1',
);
/** Two results of one match, and one each of four others. */
const results = events
  .slice(0, 5)
  .flatMap(({ Games }, index) => Games[0].Results.slice(0, index ? 1 : 2).map(({ NodeId }) => NodeId));

const race = new NextRace(new Visitor(world));

/** Runs random actions of a customer on the slip, over an unreliable network. */
class Walk {
  /**
   * The actions and the network draw from this one generator, so a seed reproduces both. An
   * additional draw anywhere shifts all later choices, and a known failing seed then plays a
   * different walk.
   */
  readonly random: Random;
  readonly globalVars: GlobalVars;
  readonly store: TicketFacade;
  readonly #actionNames: string[] = [];
  readonly #visitor = new Visitor(world);
  readonly #audit = new BetAudit(this.#visitor);
  readonly #network: UnreliableNetwork;
  readonly #guard = new ClickGuard();
  /** Identifies the current actions of the bet slip's buttons. */
  readonly #guardValue: Signal<string>;
  /** The last value of `#guardValue`, and the time of its change. */
  #shownValue = '';
  #shownSince = 0;
  /** The value that the customer had read at the first of several quick clicks. He reads nothing between them. */
  #readValue = '';
  #lastClick = 0;
  /** Notifies the slip of a change in another tab. */
  #notifyTabChange: () => void = () => undefined;

  /**
   * The order matters: the shared state is reset first, then the test module is configured, and
   * only then are services injected from it. The user is logged in before `TICKET.INIT` loads the
   * slip.
   */
  constructor(readonly seed: number) {
    this.random = new Random(seed);
    this.#network = new UnreliableNetwork(this.random);
    // Timers left by the previous walk's services would otherwise fire in this one.
    vi.clearAllTimers();
    sessionStorage.clear();
    vi.setSystemTime(start);
    Object.assign(customer, { bets: [], vouchers, customizations: { ...customizations } });
    // With odd seeds the server varies the form of its replies.
    world.patch({ faults: seed % 2 && seed }, this.#visitor.session);
    this.#resetWorld();
    this.#open();
    this.globalVars = TestBed.inject(GlobalVars);
    // Whichever dialog the application opens is answered with a login. `login` runs before
    // `closed` resolves, so code that waits for the dialog finds the user logged in.
    const openDialog = async () => ({ closed: Promise.resolve(this.login()) });
    this.globalVars.rootScope = { openDialog } as unknown as RootScope;
    const store = (this.store = TestBed.inject(TicketFacade));
    this.#guardValue = computed(() => clickGuardValue(store));
    this.#login();
    this.dispatch({ type: 'TICKET.INIT' });
    // Starts with the second result of the first match and the result of the second match. The
    // first tap can therefore meet a competing result of its own match later in the walk.
    for (const id of results.slice(1, 3)) this.tap(id);
  }

  async run(): Promise<void> {
    for (let step = 0; step < stepsPerWalk; step += 1) {
      // An action occurs in `chances` as often as its weight, so a plain pick respects the
      // frequencies.
      const [name, , act] = this.random.pick(chances);
      this.#actionNames.push(name);
      await act(this);
      // A pause of 0 lets the next action start after pending microtasks but before any timer
      // fires. Repeated values in the list make a pause more likely: 1500 has three chances in
      // seven.
      await this.advance(this.random.pick([0, stepMs, stepMs, 1500, 1500, 1500, 7000]));
    }
    // Only a settled slip can be compared. The slip is also told to look for changes, because
    // `actInOtherTab` can change the total without a message.
    this.#network.isUnreliable = false;
    this.#notifyTabChange();
    await this.#settle(10_000);
    this.login();
    this.#audit.compareWithServer(this.store.ticket);
    await this.#betAgain();
  }

  dispatch<Type extends ActionType>(action: TicketAction<Type>): void {
    this.store.dispatch(action);
  }

  /**
   * The prediction must be made before the dispatch, since `hasResult` may answer differently
   * afterwards. The typed stake comes first because this action may save it.
   */
  tap(NodeId = this.random.pick(results)): void {
    this.#expectTypedStake();
    // `join` writes undefined as nothing, so the id 12 becomes '12,,false'. This has the same
    // three parts as the key in `tapRunner`: id, place and open price.
    this.#audit.expectChange(
      this.store.hasResult(NodeId) ? 'remove' : 'add',
      [NodeId, undefined, false].join(),
    );
    this.dispatch({ type: 'TICKET.ADD_BY_ID', payload: { NodeId } });
  }

  tapRunner(): void {
    this.#expectTypedStake();
    const runners = [race.runner(0, 1, false), race.runner(0, 1, true), race.runner(1, 2, true)];
    const payload = this.random.pick(runners);
    const { Id, Place, OpenPrice } = payload;
    // `hasResult` takes the negation of `OpenPrice`, while the key for the audit contains
    // `OpenPrice` itself.
    const isIn = this.store.hasResult(Id, Place, !OpenPrice);
    this.#audit.expectChange(isIn ? 'remove' : 'add', [Id, Place, OpenPrice].join());
    this.dispatch({ type: 'TICKET.ADD_RACE_BY_ID', payload });
  }

  betOnRace(): void {
    this.#expectTypedStake();
    this.#audit.expectChange('add', 'race');
    this.dispatch({ type: 'TICKET.PLACE_RACE_BET', payload: race.forecast() });
  }

  /**
   * The default also applies when a caller passes undefined explicitly. An empty slip has no entry
   * to pick, and then nothing is dispatched.
   */
  remove(entry = this.#anyEntry()): void {
    if (!entry) return;
    this.#audit.expectChange('remove', entry);
    this.dispatch({ type: 'TICKET.DELETE', payload: entry });
  }

  /** Excludes an entry from the bet or includes it again. */
  tick(entry = this.#anyEntry()): void {
    if (!entry) return;
    this.#audit.expectChange('tick', entry);
    // Sends a changed copy, so the entry in the store stays as it is until the store handles the
    // action.
    this.dispatch({ type: 'LINE_ITEM.TICK', payload: { ...entry, IsSelected: !isIncluded(entry) } });
  }

  bank(entry = this.#anyEntry()): void {
    if (!entry || entry.IsBet) return;
    this.#audit.expectChange('bank', entry);
    this.dispatch({ type: 'LINE_ITEM.BANK', payload: { ...entry, IsBanked: !entry.IsBanked } });
  }

  /** Switches between the older slip and the current one. */
  changeView(): void {
    const views = TestBed.inject(SlipViews);
    this.closeSlip();
    views.current = views.current === slipOfPage ? olderSlip(async () => undefined) : slipOfPage;
  }

  changeType(payload = this.random.between(0, 2)): void {
    this.#audit.expectChange('type', String(payload));
    this.dispatch({ type: 'TICKET.CHANGE_BET_TYPE', payload });
  }

  /** Clicks the place of the main button, whatever the button does by now. */
  clickMainButton(): void {
    // Tells apart a click on something the customer has read from a click that merely lands on the
    // button. Suppose a value is shown from 1500 and clicked at 2000: after 500 ms it counts as
    // read. If the button changes at 2200 and is clicked again at 2300, only 300 ms have passed
    // since the last click, so the old reading stays and `hasRead` is false.
    const { ticket } = this.store;
    const type = mainActions[stateOf(ticket)];
    const now = Date.now();
    if (now - this.#lastClick >= readingTimeMs)
      this.#readValue = now - this.#shownSince >= readingTimeMs ? this.#shownValue : '';
    // Updated even when the guard refuses the click or the button has no action, because a refused
    // click still belongs to the same quick series.
    this.#lastClick = now;
    if (!type || !this.#guard.accepts()) return;
    const hasRead = this.#readValue === this.#shownValue;
    // An unread click is dispatched as well, but without a record of the customer's intention to
    // close the bet.
    if (type === 'TICKET.DELETE_ALL') return hasRead ? this.closeBet(type) : this.dispatch({ type });
    this.#expectTypedStake();
    // Recorded before the dispatch, while the ticket is still what the customer saw, together with
    // his current rule for changed odds.
    if (hasRead) this.#audit.recordClick(ticket, this.globalVars.cuotaAccept);
    this.dispatch({ type });
  }

  /** Clicks the main button several times in quick succession. */
  async clickRepeatedly(times: number): Promise<void> {
    this.clickMainButton();
    for (let more = 1; more < times; more += 1) {
      // The gaps stay below `readingTimeMs`, so the later clicks keep the reading of the first.
      await this.advance(this.random.between(120, 400));
      this.clickMainButton();
    }
  }

  closeBet(type: 'TICKET.DELETE_ALL' | 'TICKET.KEEP_SELECTIONS'): void {
    this.#audit.recordClosing(this.store.ticket);
    this.dispatch({ type });
  }

  chooseStake(entry = this.#anyEntry()): void {
    if (!entry) return;
    this.#expectTypedStake();
    this.dispatch({ type: 'LINE_ITEM.SELECT', payload: entry });
    // Checked without advancing the time: the selection must take effect during the dispatch, or a
    // typed stake could go to another entry.
    if (this.store.ticket.selectedLine?.Id !== entry.Id)
      this.#audit.fail('the stake of another entry is selected');
  }

  type(text = this.random.pick(['2', '2.5', '30', '120', '160', '250'])): void {
    if (this.store.keyboard) this.dispatch({ type: 'KEYBOARD.UPDATE_AMOUNT_LOCAL', payload: text });
  }

  /** A slip has either a text field or a keypad for the stake. */
  typeInField(payload = this.random.pick(['', '4', '45', '130'])): void {
    if (this.store.keyboard || this.store.ticket.hasFreebet) return;
    this.dispatch({ type: 'TICKET.UPDATE_AMOUNT', payload });
    // Expected after the dispatch, unlike in the other actions, because here the action itself
    // supplies the text.
    this.#expectTypedStake();
  }

  clickOk(): void {
    if (!this.store.keyboard) return;
    this.#expectTypedStake();
    this.store.toggleKeyboard(this.store.typed);
  }

  closeSlip(): void {
    this.#expectTypedStake();
    this.dispatch({ type: 'TICKET.CLOSE' });
  }

  /** The next action may save the stake that is being typed. */
  #expectTypedStake(): void {
    // `Number` evens out the notation, so '2.50' and '2.5' both become 'stake 2.5'. Without a
    // selected line the stake is expected for all entries.
    const { typed, ticket } = this.store;
    if (typed) this.#audit.expectChange(`stake ${Number(typed)}`, ticket.selectedLine ?? 'all');
  }

  /** Changes the slip in a second tab. */
  actInOtherTab(): void {
    // Simultaneous changes from two tabs have no defined order, so they are not tested.
    if (this.#network.pending || this.store.busy) return;
    if (this.random.pick([true, false])) {
      // These direct requests bypass the unreliable network and take effect without a delay in the
      // walk.
      this.#visitor.get(`orderform/additembyid?itemid=${this.random.pick(results)}`);
      this.#notifyTabChange();
    }
    // Some browsers do not support messages between tabs.
    else this.#visitor.get('orderform/ChangeTotal?total=50');
  }

  /** Empties the slip before the logout, as the application does. */
  logout(): void {
    // The order has to be cleared before `logOff`, while the session still belongs to the
    // customer. The new user object then replaces the logged-in one, and `TICKET.INIT` loads the
    // slip again.
    this.#visitor.get('orderform/Clearorder');
    this.#audit.recordLogout();
    this.#visitor.get('account/logOff');
    this.globalVars.user = new C_User(false);
    this.dispatch({ type: 'TICKET.INIT' });
  }

  login(): void {
    if (!this.globalVars.user.logged) this.#login();
  }

  changeOdds(odds: Record<string, number | null>): void {
    world.patch({ odds }, this.#visitor.session);
  }

  #anyEntry(): TicketEntry | undefined {
    const { entries } = this.store.ticket;
    return entries.length ? this.random.pick(entries) : undefined;
  }

  /**
   * Logs in on the server and copies the result to the client's user. The balance is a copy, so
   * later changes on the server do not reach it by themselves.
   */
  #login(): void {
    this.#visitor.login();
    Object.assign(this.globalVars.user, { logged: true, username: 'lucia', balance: customer.balance });
    this.globalVars.getCuotaAccept(customer.customizations);
  }

  #open(): void {
    TestBed.resetTestingModule();
    // Each answer is wrapped in an observable that does its work on subscription. The audit
    // therefore checks a request when the network subscribes to it, not when the application sends
    // it.
    testOperator(this.#visitor, { PLATFORM: 'smartphone' }, (answer, url) => {
      const checkedAnswer = new Observable<HttpResponse<string>>((receiver) =>
        this.#audit.check(url, () => answer.subscribe(receiver)),
      );
      return this.#network.send(checkedAnswer, url);
    });
    // Messages that the slip sends are dropped. The listener it registers is kept, so that the
    // walk can play the second tab.
    const tabs = {
      send: () => undefined,
      on: (_name: string, answer: () => void) => (this.#notifyTabChange = answer),
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: OtherTabs, useValue: tabs },
        { provide: TrackingService, useValue: { event: () => undefined } },
        {
          provide: Prompts,
          useValue: {
            // Confirmations are always declined, and texts are returned as their keys.
            confirm: async () => false,
            inform: async () => undefined,
            informOnce: async () => true,
            text: (key: string) => key,
          },
        },
      ],
    });
  }

  /**
   * Checks once before any time passes, then after each slice of at most `stepMs`. If `stepMs`
   * were 100, a time of 250 would be split into 100, 100 and 50. One large jump would miss
   * short-lived states and date changes of the button too late.
   */
  async advance(time: number): Promise<void> {
    await this.#checkAfterStep();
    for (let left = time; left > 0; left -= stepMs) {
      vi.advanceTimersByTime(Math.min(left, stepMs));
      await this.#checkAfterStep();
    }
  }

  async #checkAfterStep(): Promise<void> {
    // Runs all pending microtasks.
    for (let turn = 0; turn < 16; turn += 1) await undefined;
    const value = this.#guardValue();
    if (value !== this.#shownValue) [this.#shownValue, this.#shownSince] = [value, Date.now()];
    this.#guard.setAction(value);
    // The reset has to come before the next statement, or it would discard the expectation of a
    // stake that is still unsaved.
    if (!this.#network.pending && !this.store.busy) this.#audit.reset();
    // The text of the stake field is saved after a pause.
    if (!this.store.keyboard) this.#expectTypedStake();
    // The seed and the action names are enough to replay the walk.
    const { failure } = this.#audit;
    if (failure) throw new Error(`${failure}; seed ${this.seed}: ${this.#actionNames.join(', ')}`);
  }

  /** Advances the time until no request is pending. */
  async #settle(time = 0): Promise<void> {
    await this.advance(time);
    const { steps } = TestBed.inject(TicketService);
    const isPending = () => this.#network.pending || steps().length;
    // The limit of 100 slices ends the wait even when something stays pending; the checks that
    // follow then see the unsettled state.
    for (let more = 0; isPending() && more < 100; more += 1) await this.advance(stepMs);
  }

  #resetWorld(): void {
    this.changeOdds(Object.fromEntries(results.map((id) => [id, null])));
    world.traders = [];
    customer.balance = 300;
  }

  /** After any sequence of actions, the customer must be able to place the bet that he wants. */
  async #betAgain(): Promise<void> {
    this.#resetWorld();
    this.globalVars.user.balance = customer.balance;
    const before = this.#audit.bets.length;
    this.#actionNames.push('start a new bet');
    this.closeBet('TICKET.DELETE_ALL');
    await this.#settle();
    // The last three results belong to three different matches, so they do not compete with each
    // other.
    for (const id of results.slice(3)) this.tap(id);
    await this.#settle();
    const [first, second, third] = this.store.ticket.entries;
    this.remove(first);
    // The stake is entered while another selection is still present and must survive its removal.
    // `type` and `clickOk` do nothing unless this selection has opened the keypad.
    this.chooseStake(third);
    this.type('3');
    this.clickOk();
    this.remove(second);
    await this.#settle(1000);
    // More than one click is needed when odds have changed.
    for (let clicks = 0; clicks < 3 && this.store.ticket.isOpen; clicks += 1) {
      this.clickMainButton();
      // A pause of 1000 ms exceeds `readingTimeMs`, so the next click can count as read.
      await this.#settle(1000);
    }
    const placed = this.#audit.bets.slice(before).map(({ legs, stake }) => `${stake} on ${legs[0].id}`);
    const isDone = this.store.ticket.isConfirmed && !this.store.overaskActived;
    // The joined text also reveals surplus bets: two placed bets give two entries separated by a
    // comma, which never equals the single expected one.
    if (!isDone || placed.join() !== `3 on ${third?.Id}`)
      this.#audit.fail(`expected 3 on the last of three selections, got ${placed.join() || 'nothing'}`);
    // `fail` only records the failure; this last check throws it.
    await this.advance(0);
  }
}

/** All actions, with their relative frequency. */
const actions: [name: string, often: number, act: (walk: Walk) => unknown][] = [
  ['tap', 7, (walk) => walk.tap()],
  [
    'tap twice',
    1,
    (walk) => {
      // Both taps use one id with no time between them, so the second is dispatched before any
      // timer can fire.
      const id = walk.random.pick(results);
      walk.tap(id);
      walk.tap(id);
    },
  ],
  ['tap a runner', 1, (walk) => walk.tapRunner()],
  ['tick', 3, (walk) => walk.tick()],
  ['make a banker', 2, (walk) => walk.bank()],
  ['bet on the first two of a race', 1, (walk) => walk.betOnRace()],
  ['remove', 1, (walk) => walk.remove()],
  ['clear all', 1, (walk) => walk.closeBet('TICKET.DELETE_ALL')],
  ['keep selections', 6, (walk) => walk.closeBet('TICKET.KEEP_SELECTIONS')],

  ['open keypad', 2, ({ store }) => store.keyboard || store.toggleKeyboard()],
  ['open keypad of a bet', 2, (walk) => walk.chooseStake()],
  ['type', 4, (walk) => walk.type()],
  ['type in the field', 3, (walk) => walk.typeInField()],
  ['click ok', 3, (walk) => walk.clickOk()],
  ['close keypad', 1, ({ store }) => store.keyboard && store.toggleKeyboard()],
  ['close slip', 1, (walk) => walk.closeSlip()],
  ['change bet type', 3, (walk) => walk.changeType()],
  [
    'change system',
    1,
    (walk) =>
      walk.dispatch({
        type: 'TICKET.SET_NEW_MULTIPLE_SELECTION',
        payload: { value: '3' },
      }),
  ],
  [
    'add freebet',
    1,
    (walk) => walk.dispatch({ type: 'TICKET.ADD_FREEBET', payload: { VoucherCode: 'FB5FUTBOL' } }),
  ],
  ['cancel freebet', 1, (walk) => walk.dispatch({ type: 'TICKET.CANCEL_FREEBET' })],

  ['click the main button', 12, (walk) => walk.clickMainButton()],
  ['click twice', 3, (walk) => walk.clickRepeatedly(2)],
  ['click repeatedly', 2, (walk) => walk.clickRepeatedly(5)],
  ['decline offer', 1, ({ store }) => store.clearOveraskCountdown()],
  ['refresh', 2, (walk) => walk.dispatch({ type: 'TICKET.UPDATE' })],
  [
    'change odds rule',
    1,
    (walk) =>
      walk.dispatch({
        type: 'TICKET.CHANGE_USER_ODD_ACCEPTANCE',
        payload: String(walk.random.between(0, 2)),
      }),
  ],
  [
    'change odds',
    2,
    (walk) => walk.changeOdds({ [walk.random.pick(results)]: walk.random.pick([0, 1.5, 2, 3, 4]) }),
  ],
  [
    'review by the traders',
    5,
    ({ random }) => (world.traders = [random.pick(['accepted', 'offer', 'offer', 'rejected'] as const)]),
  ],
  ['act in another tab', 2, (walk) => walk.actInOtherTab()],
  ['change the view', 2, (walk) => walk.changeView()],
  ['log out', 1, (walk) => walk.logout()],
];
/**
 * Repeats each action by its weight. The weights add up to 78, so the main button, with 12, is
 * clicked directly in about 15% of the steps.
 */
const chances = actions.flatMap((action) => Array.from({ length: action[1] }, () => action));

describe('the bet slip', () => {
  beforeEach(() => {
    // Only these functions are faked. Promises keep running normally, which the awaits in
    // `#checkAfterStep` depend on.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  });
  afterEach(() => vi.useRealTimers());

  it('places exactly the bets that the customer saw and clicked, after any sequence of actions', async () => {
    for (let seed = firstSeed; seed < firstSeed + walkCount; seed += 1) await new Walk(seed).run();
  });
});
