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
import { mainActions, meaningOf, stateOf } from './screen/slip-state';
import { slipOfPage, SlipViews } from './slip-view';
import { NextRace } from './testing/next-race';
import { Witness } from './testing/witness';
import { isPlaying, TicketEntry } from './ticket';
import { TicketFacade } from './ticket.facade';
import { TicketService } from './ticket.service';

/** To look at a walk that failed, set `first` to its seed and `walks` to 1. */
const first = 1;
const walks = 2000;
const steps = 30;
/** Whoever presses sooner after a change, in milliseconds, means what was there before. */
const reading = 450;

const start = Date.parse('2027-03-10T18:00:00Z');
const world = new World({ now: start, elapsed: () => (vi.isFakeTimers() ? Date.now() - start : 0) });
const customer = world.customer('lucia')!;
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

/** A customer who does this and that with the slip, over a bad network. */
class Walk {
  readonly random: Random;
  readonly globalVars: GlobalVars;
  readonly store: TicketFacade;
  readonly #taken: string[] = [];
  readonly #visitor = new Visitor(world);
  readonly #witness = new Witness(this.#visitor);
  readonly #network: UnreliableNetwork;
  readonly #guard = new ClickGuard();
  /** What the buttons of the slip do, and since when. */
  readonly #meaning: Signal<string>;
  #shown = '';
  #shownSince = 0;
  /** What the customer had read when he began to press. Pressing on and on, he reads nothing more. */
  #read = '';
  #lastPress = 0;
  /** Tells the slip that another tab has changed it. */
  #hear: () => void = () => undefined;

  constructor(readonly seed: number) {
    this.random = new Random(seed);
    this.#network = new UnreliableNetwork(this.random);
    vi.clearAllTimers();
    sessionStorage.clear();
    vi.setSystemTime(start);
    Object.assign(customer, { bets: [], vouchers, customizations: { ...customizations } });
    // Every other day the servers write their answers in all the ways that they may.
    world.patch({ manners: seed % 2 && seed }, this.#visitor.session);
    this.#calm();
    this.#open();
    this.globalVars = TestBed.inject(GlobalVars);
    const openDialog = async () => ({ closed: Promise.resolve(this.login()) });
    this.globalVars.rootScope = { openDialog } as unknown as RootScope;
    const store = (this.store = TestBed.inject(TicketFacade));
    this.#meaning = computed(() => meaningOf(store));
    this.#login();
    this.do({ type: 'TICKET.INIT' });
    for (const id of results.slice(1, 3)) this.tap(id);
  }

  async run(): Promise<void> {
    for (let step = 0; step < steps; step += 1) {
      const [name, , act] = this.random.pick(chances);
      this.#taken.push(name);
      await act(this);
      await this.pass(this.random.pick([0, stepMs, stepMs, 1500, 1500, 1500, 7000]));
    }
    this.#network.isUnreliable = false;
    this.#hear();
    await this.#settle(10_000);
    this.login();
    this.#witness.compare(this.store.ticket);
    await this.#betAgain();
  }

  do<Type extends ActionType>(action: TicketAction<Type>): void {
    this.store.dispatch(action);
  }

  tap(NodeId = this.random.pick(results)): void {
    this.#saveTyped();
    this.#witness.wish(this.store.hasResult(NodeId) ? 'remove' : 'add', [NodeId, undefined, false].join());
    this.do({ type: 'TICKET.ADD_BY_ID', payload: { NodeId } });
  }

  tapRunner(): void {
    this.#saveTyped();
    const runners = [race.runner(0, 1, false), race.runner(0, 1, true), race.runner(1, 2, true)];
    const payload = this.random.pick(runners);
    const { Id, Place, OpenPrice } = payload;
    const isIn = this.store.hasResult(Id, Place, !OpenPrice);
    this.#witness.wish(isIn ? 'remove' : 'add', [Id, Place, OpenPrice].join());
    this.do({ type: 'TICKET.ADD_RACE_BY_ID', payload });
  }

  betOnRace(): void {
    this.#saveTyped();
    this.#witness.wish('add', 'race');
    this.do({ type: 'TICKET.PLACE_RACE_BET', payload: race.forecast() });
  }

  remove(entry = this.#anyEntry()): void {
    if (!entry) return;
    this.#witness.wish('remove', entry);
    this.do({ type: 'TICKET.DELETE', payload: entry });
  }

  /** Leaves an entry out of the bet, or takes it in again. */
  tick(entry = this.#anyEntry()): void {
    if (!entry) return;
    this.#witness.wish('tick', entry);
    this.do({ type: 'LINE_ITEM.TICK', payload: { ...entry, IsSelected: !isPlaying(entry) } });
  }

  bank(entry = this.#anyEntry()): void {
    if (!entry || entry.IsBet) return;
    this.#witness.wish('bank', entry);
    this.do({ type: 'LINE_ITEM.BANK', payload: { ...entry, IsBanked: !entry.IsBanked } });
  }

  /** The customer opens the older view of the slip, or goes back to the page. */
  changeView(): void {
    const views = TestBed.inject(SlipViews);
    this.closeSlip();
    views.current = views.current === slipOfPage ? olderSlip(async () => undefined) : slipOfPage;
  }

  changeType(payload = this.random.between(0, 2)): void {
    this.#witness.wish('type', String(payload));
    this.do({ type: 'TICKET.CHANGE_BET_TYPE', payload });
  }

  /** A tap where the slip has its main button, whatever that does by now. */
  press(): void {
    const { ticket } = this.store;
    const type = mainActions[stateOf(ticket)];
    const now = Date.now();
    if (now - this.#lastPress >= reading) this.#read = now - this.#shownSince >= reading ? this.#shown : '';
    this.#lastPress = now;
    if (!type || !this.#guard.takes()) return;
    const hasRead = this.#read === this.#shown;
    if (type === 'TICKET.DELETE_ALL') return hasRead ? this.leave(type) : this.do({ type });
    this.#saveTyped();
    if (hasRead) this.#witness.press(ticket, this.globalVars.cuotaAccept);
    this.do({ type });
  }

  /** In a hurry, or out of habit. */
  async pressAgain(times: number): Promise<void> {
    this.press();
    for (let more = 1; more < times; more += 1) {
      await this.pass(this.random.between(120, 400));
      this.press();
    }
  }

  leave(type: 'TICKET.DELETE_ALL' | 'TICKET.KEEP_SELECTIONS'): void {
    this.#witness.leave(this.store.ticket);
    this.do({ type });
  }

  chooseStake(entry = this.#anyEntry()): void {
    if (!entry) return;
    this.#saveTyped();
    this.do({ type: 'LINE_ITEM.SELECT', payload: entry });
    if (this.store.ticket.selectedLine?.Id !== entry.Id) this.#witness.fail('another stake is chosen');
  }

  type(text = this.random.pick(['2', '2.5', '30', '120', '160', '250'])): void {
    if (this.store.keyboard) this.do({ type: 'KEYBOARD.UPDATE_AMOUNT_LOCAL', payload: text });
  }

  /** Where there is a field, there is no keypad. */
  typeInField(payload = this.random.pick(['', '4', '45', '130'])): void {
    if (this.store.keyboard || this.store.ticket.hasFreebet) return;
    this.do({ type: 'TICKET.UPDATE_AMOUNT', payload });
    this.#saveTyped();
  }

  pressOk(): void {
    if (!this.store.keyboard) return;
    this.#saveTyped();
    this.store.toggleKeyboard(this.store.typed);
  }

  closeSlip(): void {
    this.#saveTyped();
    this.do({ type: 'TICKET.CLOSE' });
  }

  /** Whatever is done next may save the stake that the keypad shows, for the bet that is marked. */
  #saveTyped(): void {
    const { typed, ticket } = this.store;
    if (typed) this.#witness.wish(`stake ${Number(typed)}`, ticket.selectedLine ?? 'all');
  }

  /** The customer has the slip open in a second tab as well. */
  actElsewhere(): void {
    // What crosses another request on its way is out of anybody's hands.
    if (this.#network.pending || this.store.busy) return;
    if (this.random.pick([true, false])) {
      this.#visitor.get(`orderform/additembyid?itemid=${this.random.pick(results)}`);
      this.#hear();
    }
    // Not every browser lets its tabs talk.
    else this.#visitor.get('orderform/ChangeTotal?total=50');
  }

  /** The slip is emptied first, as the application does it. */
  logout(): void {
    this.#visitor.get('orderform/Clearorder');
    this.#witness.logout();
    this.#visitor.get('account/logOff');
    this.globalVars.user = new C_User(false);
    this.do({ type: 'TICKET.INIT' });
  }

  login(): void {
    if (!this.globalVars.user.logged) this.#login();
  }

  oddsMove(odds: Record<string, number | null>): void {
    world.patch({ odds }, this.#visitor.session);
  }

  #anyEntry(): TicketEntry | undefined {
    const { entries } = this.store.ticket;
    return entries.length ? this.random.pick(entries) : undefined;
  }

  #login(): void {
    this.#visitor.login();
    Object.assign(this.globalVars.user, { logged: true, username: 'lucia', balance: customer.balance });
    this.globalVars.getCuotaAccept(customer.customizations);
  }

  #open(): void {
    TestBed.resetTestingModule();
    testOperator(this.#visitor, { PLATFORM: 'smartphone' }, (answer, url) => {
      const watched = new Observable<HttpResponse<string>>((receiver) =>
        this.#witness.watch(url, () => answer.subscribe(receiver)),
      );
      return this.#network.send(watched, url);
    });
    const tabs = {
      send: () => undefined,
      on: (_name: string, answer: () => void) => (this.#hear = answer),
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: OtherTabs, useValue: tabs },
        { provide: TrackingService, useValue: { event: () => undefined } },
        {
          provide: Prompts,
          useValue: {
            confirm: async () => false,
            inform: async () => undefined,
            informOnce: async () => true,
            text: (key: string) => key,
          },
        },
      ],
    });
  }

  async pass(time: number): Promise<void> {
    await this.#look();
    for (let left = time; left > 0; left -= stepMs) {
      vi.advanceTimersByTime(Math.min(left, stepMs));
      await this.#look();
    }
  }

  async #look(): Promise<void> {
    // Whatever follows from that without taking time.
    for (let turn = 0; turn < 16; turn += 1) await undefined;
    const meaning = this.#meaning();
    if (meaning !== this.#shown) [this.#shown, this.#shownSince] = [meaning, Date.now()];
    this.#guard.show(meaning);
    if (!this.#network.pending && !this.store.busy) this.#witness.forget();
    // What stands in the field is saved by itself.
    if (!this.store.keyboard) this.#saveTyped();
    const { failure } = this.#witness;
    if (failure) throw new Error(`${failure}; seed ${this.seed}: ${this.#taken.join(', ')}`);
  }

  /** Lets the time pass until nothing is under way any more. */
  async #settle(time = 0): Promise<void> {
    await this.pass(time);
    const { steps } = TestBed.inject(TicketService);
    const isUnderWay = () => this.#network.pending || steps().length;
    for (let more = 0; isUnderWay() && more < 100; more += 1) await this.pass(stepMs);
  }

  #calm(): void {
    this.oddsMove(Object.fromEntries(results.map((id) => [id, null])));
    world.traders = [];
    customer.balance = 300;
  }

  /** Nothing that has happened may keep the customer from betting just what he wants. */
  async #betAgain(): Promise<void> {
    this.#calm();
    this.globalVars.user.balance = customer.balance;
    const before = this.#witness.bets.length;
    this.#taken.push('begin anew');
    this.leave('TICKET.DELETE_ALL');
    await this.#settle();
    for (const id of results.slice(3)) this.tap(id);
    await this.#settle();
    const [first, second, third] = this.store.ticket.entries;
    this.remove(first);
    this.chooseStake(third);
    this.type('3');
    this.pressOk();
    this.remove(second);
    await this.#settle(1000);
    // The odds may have changed.
    for (let presses = 0; presses < 3 && this.store.ticket.isOpen; presses += 1) {
      this.press();
      await this.#settle(1000);
    }
    const placed = this.#witness.bets.slice(before).map(({ legs, stake }) => `${stake} on ${legs[0].id}`);
    const isDone = this.store.ticket.isConfirmed && !this.store.overaskActived;
    if (!isDone || placed.join() !== `3 on ${third?.Id}`)
      this.#witness.fail(`wanted 3 on the last of three, and got ${placed.join() || 'nothing'}`);
    await this.pass(0);
  }
}

/** Everything that can happen to a slip, and how often compared with the rest. */
const actions: [name: string, often: number, act: (walk: Walk) => unknown][] = [
  ['tap', 7, (walk) => walk.tap()],
  [
    'tap twice',
    1,
    (walk) => {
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
  ['clear all', 1, (walk) => walk.leave('TICKET.DELETE_ALL')],
  ['keep selections', 6, (walk) => walk.leave('TICKET.KEEP_SELECTIONS')],

  ['open keypad', 2, ({ store }) => store.keyboard || store.toggleKeyboard()],
  ['open keypad of a bet', 2, (walk) => walk.chooseStake()],
  ['type', 4, (walk) => walk.type()],
  ['type in the field', 3, (walk) => walk.typeInField()],
  ['press ok', 3, (walk) => walk.pressOk()],
  ['close keypad', 1, ({ store }) => store.keyboard && store.toggleKeyboard()],
  ['close slip', 1, (walk) => walk.closeSlip()],
  ['change bet type', 3, (walk) => walk.changeType()],
  [
    'change system',
    1,
    (walk) =>
      walk.do({
        type: 'TICKET.SET_NEW_MULTIPLE_SELECTION',
        payload: { value: '3' },
      }),
  ],
  [
    'add freebet',
    1,
    (walk) => walk.do({ type: 'TICKET.ADD_FREEBET', payload: { VoucherCode: 'FB5FUTBOL' } }),
  ],
  ['cancel freebet', 1, (walk) => walk.do({ type: 'TICKET.CANCEL_FREEBET' })],

  ['press the button', 12, (walk) => walk.press()],
  ['press twice', 3, (walk) => walk.pressAgain(2)],
  ['press on', 2, (walk) => walk.pressAgain(5)],
  ['decline offer', 1, ({ store }) => store.clearOveraskCountdown()],
  ['look again', 2, (walk) => walk.do({ type: 'TICKET.UPDATE' })],
  [
    'change odds rule',
    1,
    (walk) =>
      walk.do({
        type: 'TICKET.CHANGE_USER_ODD_ACCEPTANCE',
        payload: String(walk.random.between(0, 2)),
      }),
  ],
  [
    'odds move',
    2,
    (walk) => walk.oddsMove({ [walk.random.pick(results)]: walk.random.pick([0, 1.5, 2, 3, 4]) }),
  ],
  [
    'traders look',
    5,
    ({ random }) => (world.traders = [random.pick(['accepted', 'offer', 'offer', 'rejected'] as const)]),
  ],
  ['act in another tab', 2, (walk) => walk.actElsewhere()],
  ['change the view', 2, (walk) => walk.changeView()],
  ['log out', 1, (walk) => walk.logout()],
];
const chances = actions.flatMap((action) => Array.from({ length: action[1] }, () => action));

describe('the bet slip', () => {
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  });
  afterEach(() => vi.useRealTimers());

  it('places what the customer saw when he pressed, once, whatever happens on the way', async () => {
    for (let seed = first; seed < first + walks; seed += 1) await new Walk(seed).run();
  });
});
