import { TestBed } from '@angular/core/testing';
import { defer, tap } from 'rxjs';
import { Random } from '../../../sandbox/random.ts';
import { Visitor } from '../../../sandbox/testing.ts';
import { World } from '../../../sandbox/world.ts';
import { GlobalVars } from '../frame/global-vars';
import { testOperator } from '../frame/http/test-operator';
import { C_User } from '../frame/models/user';
import type { RootScope } from '../frame/root-scope';
import { TrackingService } from '../frame/tracking/tracking.service';
import { Utils } from '../frame/utils.service';
import type { TicketAction } from './actions';
import { NextRace } from './testing/next-race';
import { beat, TroubledNetwork } from './testing/troubled-network';
import { Witness } from './testing/witness';
import type { TicketEntry } from './ticket';
import { TicketFacade } from './ticket.facade';

/** To look at a walk that failed, set `first` to its seed and `walks` to 1. */
const first = 1;
const walks = 2000;
const steps = 40;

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
  readonly #taken: string[] = [];
  readonly #visitor = new Visitor(world);
  readonly #witness = new Witness(this.#visitor);
  readonly #network: TroubledNetwork;
  /** What the keypad holds. */
  typed = '';

  constructor(readonly seed: number) {
    this.random = new Random(seed);
    this.#network = new TroubledNetwork(this.random);
    vi.clearAllTimers();
    vi.setSystemTime(start);
    Object.assign(customer, { bets: [], vouchers, customizations: { ...customizations } });
    this.#calm();
    this.#open();
    this.#login();
    this.do('TICKET.INIT');
    this.store.addBets(results.slice(1, 3));
  }

  get globalVars(): GlobalVars {
    return TestBed.inject(GlobalVars);
  }

  get store(): TicketFacade {
    return TestBed.inject(TicketFacade);
  }

  async run(): Promise<void> {
    for (let step = 0; step < steps; step += 1) {
      const [name, , act] = this.random.pick(chances);
      this.#taken.push(name);
      act(this);
      await this.#pass(this.random.pick([0, beat, beat, 1500, 1500, 1500, 7000]));
    }
    this.#network.troubled = false;
    await this.#settle(15_000);
    this.login();
    this.#witness.compare(this.store.ticket);
    await this.#betAgain();
  }

  do(type: TicketAction['type'], payload?: unknown): void {
    this.store.dispatch({ type, payload } as TicketAction);
  }

  press(): void {
    this.#witness.press(this.store.ticket, this.globalVars.cuotaAccept);
    this.do('TICKET.PLACE_BET', false);
  }

  leave(type: 'TICKET.DELETE_ALL' | 'TICKET.KEEP_SELECTIONS'): void {
    this.#witness.leave(this.store.ticket);
    this.do(type);
  }

  withEntry(act: (entry: TicketEntry) => void): void {
    const { entries } = this.store.ticket;
    if (entries.length) act(this.random.pick(entries));
  }

  tapRunner(): void {
    const runners = [race.runner(0, 1, false), race.runner(0, 1, true), race.runner(1, 2, true)];
    this.do('TICKET.ADD_RACE_BY_ID', this.random.pick(runners));
  }

  type(): void {
    if (!this.store.keyboard) return;
    this.typed = this.random.pick(['2', '2.5', '30', '120', '160', '250']);
    this.do('KEYBOARD.UPDATE_AMOUNT_LOCAL', this.typed);
  }

  /** The slip is emptied first, as the application does it. */
  logout(): void {
    this.#visitor.get('orderform/Clearorder');
    this.#witness.forget();
    this.#visitor.get('account/logOff');
    this.globalVars.user = new C_User(false);
    this.do('TICKET.INIT');
  }

  login(): void {
    if (!this.globalVars.user.logged) this.#login();
  }

  oddsMove(odds: Record<string, number | null>): void {
    world.patch({ odds }, this.#visitor.session);
  }

  #login(): void {
    this.#visitor.login();
    Object.assign(this.globalVars.user, { logged: true, username: 'lucia', balance: customer.balance });
    this.globalVars.getCuotaAccept(customer.customizations);
  }

  #open(): void {
    TestBed.resetTestingModule();
    testOperator(this.#visitor, { PLATFORM: 'smartphone' }, (answer, url) => {
      const watched = defer(() => {
        this.#witness.request(url);
        const known = this.#witness.bets.length;
        return answer.pipe(tap(() => this.#witness.placed(this.#witness.bets.slice(known))));
      });
      return this.#network.send(watched, url);
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: TrackingService, useValue: { track: () => undefined, trackEvent: () => undefined } },
        { provide: Utils, useValue: { confirm: async () => undefined, showMsg: async () => undefined } },
      ],
    });
    const openDialog = async () => ({ closed: Promise.resolve(this.login()) });
    this.globalVars.rootScope = { openDialog } as unknown as RootScope;
  }

  async #pass(time: number): Promise<void> {
    for (let passed = 0; passed <= time; passed += beat) {
      if (passed) vi.advanceTimersByTime(beat);
      // Whatever follows from that without taking time.
      for (let turn = 0; turn < 25; turn += 1) await undefined;
      if (!this.#network.travelling) this.#witness.forget();
      const { failure } = this.#witness;
      if (failure) throw new Error(`${failure}; seed ${this.seed}: ${this.#taken.join(', ')}`);
    }
  }

  /** Lets the time pass until nothing is under way any more. */
  async #settle(time = 0): Promise<void> {
    await this.#pass(time);
    for (let more = 0; this.#network.travelling && more < 100; more += 1) await this.#pass(beat);
  }

  #calm(): void {
    this.oddsMove(Object.fromEntries(results.map((id) => [id, null])));
    world.traders = [];
    customer.balance = 300;
  }

  /** Nothing that has happened may keep the customer from betting. */
  async #betAgain(): Promise<void> {
    this.#calm();
    this.globalVars.user.balance = customer.balance;
    const before = this.#witness.bets.length;
    this.leave('TICKET.DELETE_ALL');
    await this.#settle();
    this.do('TICKET.ADD_BY_ID', { NodeId: results[0] });
    await this.#settle();
    this.press();
    await this.#settle();
    const placed = this.#witness.bets.length === before + 1 && this.store.ticket.isConfirmed;
    if (!placed || this.store.overaskActived) this.#witness.fail('no bet can be placed any more');
    await this.#pass(0);
  }
}

/** Everything that can happen to a slip, and how often compared with the rest. */
const actions: [name: string, often: number, act: (walk: Walk) => unknown][] = [
  ['tap', 7, (walk) => walk.do('TICKET.ADD_BY_ID', { NodeId: walk.random.pick(results) })],
  [
    'tap twice',
    1,
    (walk) => {
      const payload = { NodeId: walk.random.pick(results) };
      walk.do('TICKET.ADD_BY_ID', payload);
      walk.do('TICKET.ADD_BY_ID', payload);
    },
  ],
  ['tap a runner', 1, (walk) => walk.tapRunner()],
  ['bet on the first two of a race', 1, (walk) => walk.do('TICKET.PLACE_RACE_BET', race.forecast())],
  ['remove', 1, (walk) => walk.withEntry((entry) => walk.do('TICKET.DELETE', entry))],
  ['clear all', 1, (walk) => walk.leave('TICKET.DELETE_ALL')],
  ['keep selections', 6, (walk) => walk.leave('TICKET.KEEP_SELECTIONS')],

  ['open keypad', 2, ({ store }) => store.keyboard || store.toggleKeyboard()],
  ['open keypad of a bet', 2, (walk) => walk.withEntry((entry) => walk.do('LINE_ITEM.SELECT', entry))],
  ['type', 4, (walk) => walk.type()],
  ['press ok', 3, ({ store, typed }) => store.keyboard && store.toggleKeyboard(typed)],
  ['close keypad', 1, ({ store }) => store.keyboard && store.toggleKeyboard()],
  ['change bet type', 3, (walk) => walk.do('TICKET.CHANGE_BET_TYPE', walk.random.between(0, 2))],
  ['change system', 1, (walk) => walk.do('TICKET.SET_NEW_MULTIPLE_SELECTION', { value: '3' })],
  ['add freebet', 1, (walk) => walk.do('TICKET.ADD_FREEBET', { VoucherCode: 'FB5FUTBOL' })],
  ['cancel freebet', 1, (walk) => walk.do('TICKET.CANCEL_FREEBET')],

  ['bet', 12, (walk) => walk.press()],
  [
    'bet twice',
    3,
    (walk) => {
      walk.press();
      walk.press();
    },
  ],
  ['decline offer', 1, ({ store }) => store.clearOveraskCountdown()],
  ['look again', 2, (walk) => walk.do('TICKET.UPDATE')],
  [
    'change odds rule',
    1,
    (walk) => walk.do('TICKET.CHANGE_USER_ODD_ACCEPTANCE', String(walk.random.between(0, 2))),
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
