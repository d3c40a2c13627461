import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { AlertButton } from '@ionic/core/components';
import { map, NEVER, Observable, Subject, tap, throwError } from 'rxjs';
import { gameId, games } from '../../../../sandbox/casino/games.ts';
import { openSession, refusal, settleRound } from '../../../../sandbox/casino/sessions.ts';
import { Random } from '../../../../sandbox/random.ts';
import { Visitor } from '../../../../sandbox/testing.ts';
import { World } from '../../../../sandbox/world.ts';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { testOperator } from '../../core/http/test-operator';
import { stepMs, UnreliableNetwork } from '../../core/http/unreliable-network';
import { C_User } from '../../core/models/user';
import type { RootScope } from '../../core/root-scope';
import { TrackingService } from '../../core/tracking/tracking.service';
import { Alerts, AlertOptions } from '../../platform/alerts';
import type { PageName } from '../../platform/page-name';
import { PageStack } from '../../platform/page-stack';
import { GameWindow } from '../game-window';
import { RunningGame } from '../running-game';
import { GameLauncher, Wish } from './game-launcher';
import { SlotSession } from './slot-session';

/** To look at a walk that failed, set `first` to its seed and `walks` to 1. */
const first = 1;
const walks = 150;
const steps = 40;

const start = Date.parse('2027-03-10T18:00:00Z');
const world = new World({ now: start, elapsed: () => (vi.isFakeTimers() ? Date.now() - start : 0) });
const customer = world.customer('lucia')!;

const wishFor = (number: number, GameType: string): Wish => {
  const { name, provider } = games[number];
  return { game: { GameId: gameId(games[number], false), Name: name, ProviderId: provider.id, GameType } };
};
const slots = [wishFor(0, 'SlotPC'), wishFor(1, 'SlotPC')];
const roulette = wishFor(
  games.findIndex(({ kind }) => kind === 'roulette'),
  'RoulettePC',
);

/** What the server says of a new game, when it does not say what it thinks. */
const moods = {
  honest: undefined,
  dailyLimit: { SessionType: 'Slots', DailyLimit: true, Reason: 'Has llegado a tu límite diario.' },
  busyElsewhere: { SessionType: 'Poker', Reason: 'OK' },
};

/** Servers that the way into a game can do without. */
const sideServices = /SessionLimits|closeSession|UserState/;

interface Shown {
  readonly options: AlertOptions;
  readonly answer: (role: string | undefined) => void;
}

/** The alerts as the customer sees them. */
class Screen {
  readonly alerts: Shown[] = [];

  async create(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const { promise, resolve } = Promise.withResolvers<{ role?: string }>();
    const shown: Shown = {
      options,
      answer: (role) => {
        if (this.alerts.includes(shown)) this.alerts.splice(this.alerts.indexOf(shown), 1);
        resolve({ role });
      },
    };
    const alert = {
      present: async () => void this.alerts.push(shown),
      dismiss: async () => shown.answer(undefined),
      onWillDismiss: () => promise,
      onDidDismiss: () => promise,
    };
    return alert as unknown as HTMLIonAlertElement;
  }

  async answered(): Promise<void> {
    while (this.alerts.length) await new Promise((later) => setTimeout(later, 100));
  }
}

interface Form {
  readonly wish: Wish;
  /** Its button rests meanwhile. */
  isSending?: boolean;
  readonly close: (plays?: boolean) => void;
}

/** A customer at a desktop who wants to play, and does this and that on the way. */
class Walk {
  readonly random: Random;
  readonly #visitor = new Visitor(world);
  readonly #network: UnreliableNetwork;
  readonly #screen = new Screen();
  readonly #taken: string[] = [];
  readonly #entering = new Subject<{ name: PageName }>();
  readonly #pages = signal<{ name: PageName }[]>([]);
  readonly globalVars: GlobalVars;
  readonly #launcher: GameLauncher;
  readonly #session: SlotSession;
  #form: Form | undefined;
  #login: (() => void) | undefined;
  #mood: keyof typeof moods = 'honest';
  #isSilent = false;
  #isLeaving = false;
  /** The game that the customer has pressed and still waits for. */
  #pressed: string | undefined;
  /** The game in the window beside the application. */
  #played: string | undefined;
  /** So many windows the browser holds back. */
  #heldBack = 0;
  /** The next request for this fails. */
  #outOfReach: string | undefined;
  #lastLook = start;
  #failure: string | undefined;

  constructor(readonly seed: number) {
    this.random = new Random(seed);
    this.#network = new UnreliableNetwork(this.random);
    vi.clearAllTimers();
    sessionStorage.clear();
    vi.setSystemTime(start);
    Object.assign(customer, { gameSessions: [], playedGames: [], balance: 200 });
    this.#visitor.login();
    this.#prepare();
    this.globalVars = TestBed.inject(GlobalVars);
    Object.assign(this.globalVars.user, { logged: true, username: 'lucia', balance: 200 });
    this.globalVars.rootScope = {
      openLogin: (closed: () => void) => (this.#login = closed),
      openDialog: async (_name: string, { wish }: { wish: Wish }) => {
        const { promise: closed, resolve } = Promise.withResolvers<boolean>();
        this.#form = { wish, close: (plays = false) => ((this.#form = undefined), resolve(plays)) };
        return { closed };
      },
    } as unknown as RootScope;
    vi.stubGlobal('open', (address: string) => this.#opened(address));
    TestBed.inject(Events).subscribe('user:sessionTimeout', () => void this.#endSession());
    this.#launcher = TestBed.inject(GameLauncher);
    this.#session = TestBed.inject(SlotSession);
    this.#enter('LobbyCasinoPlaygroundPage');
  }

  async run(): Promise<void> {
    for (let step = 0; step < steps; step += 1) {
      const [name, , act] = this.random.pick(chances);
      this.#taken.push(name);
      act(this);
      await this.pass(this.random.pick([0, 0, stepMs, stepMs, 2000, 6000, 60_000]));
    }
    this.#network.isUnreliable = this.#isSilent = false;
    await this.#readOn();
    await this.pass(20_000);
    this.#checkWatch();
    await this.#playAgain();
    await this.pass(0);
  }

  press(wish: Wish): void {
    if (this.#isCovered || this.#top !== 'LobbyCasinoPlaygroundPage') return;
    this.#pressed = wish.game.GameId;
    void this.#launcher.play({ ...wish });
  }

  answer(role = this.random.pick(['ok', 'ok', 'cancel'])): void {
    const shown = this.#screen.alerts.at(-1);
    if (!shown) return;
    const buttons: AlertButton[] = shown.options.buttons;
    const button = buttons.find((one) => one.role === role) ?? buttons.at(-1)!;
    if (button.role === 'cancel') this.#pressed = undefined;
    shown.answer(button.role);
  }

  /** Fills the form in, and sends it. */
  async setLimits(): Promise<void> {
    const form = this.#form;
    if (!form || form.isSending || this.#screen.alerts.length) return;
    form.isSending = true;
    this.#pressed = form.wish.game.GameId;
    const config = { amountLimit: this.random.pick([5, 20]), timeLimit: 30, adviceIn: 5, sessionAccessIn: 0 };
    if (await this.#launcher.playWithLimits(form.wish, config)) form.close(true);
    form.isSending = false;
  }

  closeForm(): void {
    if (!this.#form || this.#screen.alerts.length) return;
    this.#pressed = undefined;
    this.#form.close();
  }

  /** In the window of the game. */
  bet(): void {
    const game = this.#played;
    if (game && !refusal(customer, game, 2, world.now()))
      settleRound(customer, game, 2, this.random.pick([0, 0, 3]));
  }

  async leave(): Promise<void> {
    if (this.#isCovered || this.#top === 'HomePage') return;
    this.#pressed = undefined;
    if (await this.#launcher.mayLeaveFor('HomePage')) this.#enter('HomePage');
  }

  /** Some links ask nobody. */
  followLink(): void {
    this.#form?.close();
    this.#enter('HomePage');
  }

  comeBack(): void {
    if (this.#isCovered) return;
    this.#enter('LobbyCasinoPlaygroundPage');
    void this.#session.check();
  }

  logout(): void {
    if (!this.#isCovered) void this.#endSession();
  }

  /** This tab hears of it when it next asks the server. */
  logOutElsewhere(): void {
    this.#visitor.session.customer = undefined;
  }

  holdWindowsBack(count: number): void {
    this.#heldBack = count;
  }

  letFail(path: string): void {
    this.#outOfReach = path;
  }

  /** The login dialog, opened by a press on a game or from the top bar. */
  endLogin(succeeds: boolean): void {
    if (this.#screen.alerts.length || this.globalVars.user.logged) return;
    if (succeeds) {
      this.#visitor.login();
      Object.assign(this.globalVars.user, { logged: true, username: 'lucia', balance: 200 });
    } else this.#pressed = undefined;
    const closed = this.#login;
    this.#login = undefined;
    closed?.();
    if (!succeeds) return;
    TestBed.inject(Events).publish('user:login');
    // The page on which the customer is gets built anew.
    this.#enter(this.#top, !closed);
    if (this.#top === 'LobbyCasinoPlaygroundPage') void this.#session.check();
  }

  changeMood(): void {
    this.#mood = this.random.pick(Object.keys(moods) as (keyof typeof moods)[]);
  }

  /** The side services take requests and never answer, or do so again. */
  silence(): void {
    this.#isSilent = !this.#isSilent;
  }

  async pass(time: number): Promise<void> {
    await this.#settle();
    for (let left = time; left > 0; left -= stepMs) {
      vi.advanceTimersByTime(Math.min(left, stepMs));
      await this.#settle();
    }
  }

  /** Lets happen what takes no time. */
  async #settle(): Promise<void> {
    for (let turn = 0; turn < 40; turn += 1) await undefined;
    if (this.#failure) throw new Error(`${this.#failure}; seed ${this.seed}: ${this.#taken.join(', ')}`);
  }

  get #isCovered(): boolean {
    return this.#screen.alerts.length > 0 || this.#form !== undefined || this.#login !== undefined;
  }

  get #top(): PageName {
    return this.#pages().at(-1)!.name;
  }

  #enter(name: PageName, forgets = true): void {
    if (forgets) this.#pressed = undefined;
    const page = { name };
    this.#pages.set([page]);
    this.#entering.next(page);
  }

  /** A window opens for a game. */
  #opened(address: string): Window | null {
    const game = new URL(address).searchParams.get('game')!;
    if (game !== this.#pressed) this.#fail(`a game starts that nobody waits for`);
    if (this.#heldBack) {
      this.#heldBack -= 1;
      return null;
    }
    this.#pressed = undefined;
    this.#played = game;
    const close = () => {
      if (this.#played === game) this.#played = undefined;
    };
    return { close, closed: false } as unknown as Window;
  }

  /** By the customer's wish, or when the server says that it has ended. */
  async #endSession(): Promise<void> {
    if (!this.globalVars.user.logged || this.#isLeaving) return;
    this.#isLeaving = true;
    await TestBed.inject(RunningGame).end();
    this.#isLeaving = false;
    this.globalVars.user = new C_User(false);
    TestBed.inject(GameWindow).close();
    if (this.#played) this.#fail('a game goes on after the logout');
    this.#form?.close();
    this.#enter('HomePage');
  }

  /** Whoever reads and agrees comes to an end. */
  async #readOn(): Promise<void> {
    for (let answers = 0; answers < 12; answers += 1) {
      await this.pass(2500);
      if (this.#form && !this.#screen.alerts.length) this.closeForm();
      if (this.#login) this.endLogin(true);
      if (!this.#isCovered) return;
      this.answer('ok');
    }
    this.#fail(`the questions never end: ${this.#screen.alerts.at(-1)?.options.message}`);
  }

  #checkWatch(): void {
    // What a logout could not end matters again when the customer comes to play, and a summary ends it.
    const playsHere = this.#played !== undefined || this.#top === 'LobbyCasinoPlaygroundPage';
    const isOpen = playsHere && openSession(customer) && this.globalVars.user.logged && !this.#isCovered;
    if (isOpen && Date.now() - this.#lastLook > 10_000) this.#fail('nobody watches over the open session');
  }

  /** Nothing that has happened may keep the customer from playing. */
  async #playAgain(): Promise<void> {
    this.#taken.push('begin anew');
    this.#mood = 'honest';
    this.endLogin(true);
    await this.#readOn();
    this.comeBack();
    await this.#readOn();
    const [wish] = slots;
    this.#played = undefined;
    this.holdWindowsBack(this.random.pick([0, 0, 1, 2]));
    this.letFail(this.random.pick(['CreateSession', 'GetGameUrl', 'none']));
    this.press(wish);
    for (let tries = 0; tries < 30 && !this.#played; tries += 1) {
      await this.pass(this.random.pick([1500, 3000]));
      if (this.#screen.alerts.length) this.answer('ok');
      else if (this.#form && tries < 10 && this.random.between(1, 4) === 1) this.closeForm();
      else if (this.#form) void this.setLimits();
      else if (!this.globalVars.user.logged) this.endLogin(true);
      else if (this.#top !== 'LobbyCasinoPlaygroundPage') this.comeBack();
      else this.press(wish);
    }
    if (!this.#played) this.#fail('the customer can no longer play');
    await this.pass(8000);
    const refused = refusal(customer, wish.game.GameId, 1, world.now());
    if (refused) this.#fail(`the game takes no bet: ${refused}`);
  }

  #fail(what: string): void {
    this.#failure ??= what;
  }

  #prepare(): void {
    TestBed.resetTestingModule();
    const boot = {
      PLATFORM: 'Desktop',
      DOMAIN: 'http://tolvan.test',
      URLBASE_REPORTS: '/tvexonlinereports/',
    };
    testOperator(this.#visitor, boot, (answer, url) => {
      if (this.#isSilent && sideServices.test(url)) return NEVER;
      if (this.#outOfReach && url.includes(this.#outOfReach)) {
        this.#outOfReach = undefined;
        return throwError(() => new HttpErrorResponse({ status: 500, url }));
      }
      const heard = answer.pipe(tap(() => url.includes('SessionLimits') && (this.#lastLook = Date.now())));
      return this.#network.send(this.#inMood(heard, url), url);
    });
    const stack = {
      pages: this.#pages,
      entering: this.#entering,
      top: () => this.#pages().at(-1),
      settled: () => Promise.resolve(),
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: PageStack, useValue: stack },
        { provide: Alerts, useValue: this.#screen },
        {
          provide: TrackingService,
          useValue: { event: () => undefined, getTrackingDevice: () => 'pc' },
        },
      ],
    });
  }

  #inMood(answer: Observable<HttpResponse<string>>, url: string): Observable<HttpResponse<string>> {
    const said = moods[this.#mood];
    if (!said || !url.includes('CheckSession')) return answer;
    return answer.pipe(map((reply) => reply.clone({ body: JSON.stringify(said) })));
  }
}

const actions: [name: string, often: number, act: (walk: Walk) => unknown][] = [
  ['press a slot', 8, (walk) => walk.press(walk.random.pick(slots))],
  ['press a table', 3, (walk) => walk.press(roulette)],
  [
    'press two games',
    2,
    (walk) => {
      walk.press(slots[0]);
      walk.press(slots[1]);
    },
  ],
  ['answer', 12, (walk) => walk.answer()],
  ['set limits', 8, (walk) => walk.setLimits()],
  ['close the form', 2, (walk) => walk.closeForm()],
  ['bet', 8, (walk) => walk.bet()],
  ['leave', 3, (walk) => walk.leave()],
  ['follow a link', 1, (walk) => walk.followLink()],
  ['come back', 5, (walk) => walk.comeBack()],
  ['log out', 1, (walk) => walk.logout()],
  ['log out in another tab', 1, (walk) => walk.logOutElsewhere()],
  ['hold a window back', 1, (walk) => walk.holdWindowsBack(1)],
  ['log in', 3, (walk) => walk.endLogin(true)],
  ['close the login', 1, (walk) => walk.endLogin(false)],
  ['change the mood of the server', 2, (walk) => walk.changeMood()],
  ['silence the side services', 1, (walk) => walk.silence()],
];
const chances = actions.flatMap((action) => Array.from({ length: action[1] }, () => action));

describe('the way into a game', () => {
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('starts only what the customer waits for, watches over his session, and lets him go', async () => {
    for (let seed = first; seed < first + walks; seed += 1) await new Walk(seed).run();
  });
});
