/*
 * Sends a simulated customer on random walks through the launching of games, against the sandbox
 * server and under fake time, to find orders of events that break it. Each walk picks weighted
 * actions from the table near the end; they call the real launcher and session services, while
 * alerts, pages, forms and game windows are fakes. A broken rule is only recorded by `#fail`, and
 * `advance` throws it with the seed and the actions so far. After the random steps the walk makes
 * the network reliable and checks that slots and tables can still be played.
 */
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
import { GameLauncher, GameLaunch } from './game-launcher';
import { SlotSession } from './slot-session';

/** To debug a failed walk, set `firstSeed` to its seed and `walkCount` to 1. */
const firstSeed = 1;
const walkCount = 150;
const stepsPerWalk = 40;

const start = Date.parse('2027-03-10T18:00:00Z');
/**
 * The world's clock follows the fake one. Without fake timers it stands at `start`, because
 * `Date.now()` would then give the real date.
 */
const world = new World({ now: start, elapsed: () => (vi.isFakeTimers() ? Date.now() - start : 0) });
const customer = world.customer('lucia')!;

const launchOf = (number: number, GameType: string): GameLaunch => {
  const { name, provider } = games[number];
  return { game: { GameId: gameId(games[number], false), Name: name, ProviderId: provider.id, GameType } };
};
const slots = [launchOf(0, 'SlotPC'), launchOf(1, 'SlotPC')];
const roulette = launchOf(
  games.findIndex(({ kind }) => kind === 'roulette'),
  'RoulettePC',
);

/** Replies that replace the server's actual check of a new game. */
const checkReplies = {
  actual: undefined,
  dailyLimit: { SessionType: 'Slots', DailyLimit: true, Reason: 'Has llegado a tu límite diario.' },
  busyElsewhere: { SessionType: 'Poker', Reason: 'OK' },
};

/** Requests that are not needed to start a game. */
const optionalRequests = /SessionLimits|closeSession|UserState/;

interface ShownAlert {
  readonly options: AlertOptions;
  readonly answer: (role: string | undefined) => void;
}

/** Replaces `Alerts`, and stores the open alerts. */
class FakeAlerts {
  readonly open: ShownAlert[] = [];

  async create(options: AlertOptions): Promise<HTMLIonAlertElement> {
    // One promise serves both dismissal events, so they settle together when the alert is
    // answered.
    const { promise, resolve } = Promise.withResolvers<{ role?: string }>();
    const shown: ShownAlert = {
      options,
      answer: (role) => {
        // An alert can be dismissed before it is presented or after it was answered. Without this
        // check `indexOf` would give -1, and `splice` would remove another alert.
        if (this.open.includes(shown)) this.open.splice(this.open.indexOf(shown), 1);
        resolve({ role });
      },
    };
    const alert = {
      present: async () => void this.open.push(shown),
      // Dismissal by the program has no role, so `Questions.ask` takes it as a refusal.
      dismiss: async () => shown.answer(undefined),
      onWillDismiss: () => promise,
      onDidDismiss: () => promise,
    };
    return alert as unknown as HTMLIonAlertElement;
  }

  /**
   * Polls with a fake timer, so whoever waits here goes on only when the walk advances the time.
   */
  async answered(): Promise<void> {
    while (this.open.length) await new Promise((later) => setTimeout(later, 100));
  }
}

interface Form {
  readonly launch: GameLaunch;
  /** The submit button is disabled while this is set. */
  isSending?: boolean;
  readonly close: (plays?: boolean) => void;
}

/** Simulates a customer on a desktop who starts games and takes random actions on the way. */
class Walk {
  readonly random: Random;
  readonly #visitor = new Visitor(world);
  readonly #network: UnreliableNetwork;
  readonly #alerts = new FakeAlerts();
  readonly #actionNames: string[] = [];
  readonly #entering = new Subject<{ name: PageName }>();
  readonly #pages = signal<{ name: PageName }[]>([]);
  readonly globalVars: GlobalVars;
  readonly #launcher: GameLauncher;
  readonly #session: SlotSession;
  #form: Form | undefined;
  #login: (() => void) | undefined;
  #checkReply: keyof typeof checkReplies = 'actual';
  #losesOptionalRequests = false;
  /**
   * Keeps a session timeout from starting a second logout while the first still waits for the
   * running game to end.
   */
  #isLoggingOut = false;
  /** The id of the game that the customer has clicked and is still waiting for. */
  #clicked: string | undefined;
  /** The id of the game in the separate window. */
  #played: string | undefined;
  /** How many of the next windows the browser blocks. */
  #blockedWindows = 0;
  /** The next request whose address contains this text fails. */
  #failingPath: string | undefined;
  /**
   * The fake time of the latest answer to a `SessionLimits` request, taken before the unreliable
   * network handles it.
   */
  #lastCheck = start;
  #failure: string | undefined;

  /**
   * All walks share the world, the customer and the fake clock, so what the previous walk left is
   * reset first. The test module must be prepared before the first `inject`, and a page must be
   * entered before any action reads `#top`.
   */
  constructor(readonly seed: number) {
    this.random = new Random(seed);
    this.#network = new UnreliableNetwork(this.random);
    // Timers left by the previous walk would otherwise fire during this one.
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
      // The form is open as soon as this returns, while `closed` settles only when the form is
      // closed, with whether the customer plays.
      openDialog: async (_name: string, { launch }: { launch: GameLaunch }) => {
        const { promise: closed, resolve } = Promise.withResolvers<boolean>();
        this.#form = { launch, close: (plays = false) => ((this.#form = undefined), resolve(plays)) };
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
    for (let step = 0; step < stepsPerWalk; step += 1) {
      const [name, , act] = this.random.pick(chances);
      this.#actionNames.push(name);
      // Not awaited, so that the next action can interrupt one that is still running.
      act(this);
      // A wait of 0 runs only microtasks, so the next action comes before any timer has fired.
      await this.advance(this.random.pick([0, 0, stepMs, stepMs, 2000, 6000, 60_000]));
    }
    // The checks that follow demand success, which randomly lost replies could prevent.
    this.#network.isUnreliable = this.#losesOptionalRequests = false;
    await this.#closeDialogs();
    // Longer than the 10 seconds that `#checkMonitoring` allows between two checks of the session.
    await this.advance(20_000);
    this.#checkMonitoring();
    await this.#playAgain();
    await this.#playTables();
    // A failure recorded by the last check is thrown only here.
    await this.advance(0);
  }

  click(launch: GameLaunch): void {
    if (this.#isCovered || this.#top !== 'LobbyCasinoPlaygroundPage') return;
    // Set before the launch, so that `#opened` already knows which game is expected.
    this.#clicked = launch.game.GameId;
    void this.#launcher.play({ ...launch });
  }

  /**
   * Presses a button of the latest alert. If no button has the role, the last one is pressed:
   * 'cancel' on a question with only an OK button answers 'ok'.
   */
  answer(role = this.random.pick(['ok', 'ok', 'cancel'])): void {
    const shown = this.#alerts.open.at(-1);
    if (!shown) return;
    const buttons: AlertButton[] = shown.options.buttons;
    const button = buttons.find((one) => one.role === role) ?? buttons.at(-1)!;
    // Only a real cancel button gives up the game. A notice that is closed leaves the customer
    // waiting for it.
    if (button.role === 'cancel') this.#clicked = undefined;
    shown.answer(button.role);
  }

  /** Fills in the form for the session limits, and submits it. */
  async setLimits(): Promise<void> {
    const form = this.#form;
    if (!form || form.isSending || this.#alerts.open.length) return;
    form.isSending = true;
    // Submitting the form asks for its game again, whatever was cancelled in the meantime.
    this.#clicked = form.launch.game.GameId;
    const config = { amountLimit: this.random.pick([5, 20]), timeLimit: 30, adviceIn: 5, sessionAccessIn: 0 };
    // If the launch does not succeed, the form stays open for another try.
    if (await this.#launcher.playWithLimits(form.launch, config)) form.close(true);
    form.isSending = false;
  }

  closeForm(): void {
    if (!this.#form || this.#alerts.open.length) return;
    this.#clicked = undefined;
    this.#form.close();
  }

  /** Places a bet in the window of the game. */
  bet(): void {
    // The round is settled directly on the sandbox's customer, without a request from the
    // application. A bet that would be refused is skipped.
    const game = this.#played;
    if (game && !refusal(customer, game, 2, world.now()))
      settleRound(customer, game, 2, this.random.pick([0, 0, 3]));
  }

  async leave(): Promise<void> {
    if (this.#isCovered || this.#top === 'HomePage') return;
    // Cleared before the launcher is asked, so a game that starts while the customer is leaving
    // counts as a failure, even if he then stays.
    this.#clicked = undefined;
    if (await this.#launcher.mayLeaveFor('HomePage')) this.#enter('HomePage');
  }

  /** Some links open a page without asking the customer. */
  followLink(): void {
    // Unlike `leave`, this also works while something covers the page, and open alerts stay open.
    this.#form?.close();
    this.#enter('HomePage');
  }

  returnToLobby(): void {
    if (this.#isCovered) return;
    this.#enter('LobbyCasinoPlaygroundPage');
    void this.#session.check();
  }

  logout(): void {
    if (!this.#isCovered) void this.#endSession();
  }

  /** This tab notices the logout with its next request to the server. */
  logOutElsewhere(): void {
    // Only the server's side changes. The application still holds the customer as logged in.
    this.#visitor.session.customer = undefined;
  }

  blockWindows(count: number): void {
    this.#blockedWindows = count;
  }

  failNext(path: string): void {
    this.#failingPath = path;
  }

  /** Closes the login dialog, which a click on a game or the top bar has opened. */
  endLogin(succeeds: boolean): void {
    // An open dialog is not required: the customer may also log in without having been asked to.
    if (this.#alerts.open.length || this.globalVars.user.logged) return;
    if (succeeds) {
      this.#visitor.login();
      Object.assign(this.globalVars.user, { logged: true, username: 'lucia', balance: 200 });
    } else this.#clicked = undefined;
    // Also decides about the reload below: after a login that was asked for, the clicked game is
    // still expected, while a login without a dialog cancels it.
    const closed = this.#login;
    this.#login = undefined;
    // Called after the user is set, so a launch that waits for the login finds the customer logged
    // in.
    closed?.();
    if (!succeeds) return;
    TestBed.inject(Events).publish('user:login');
    // The login reloads the current page.
    this.#enter(this.#top, !closed);
    if (this.#top === 'LobbyCasinoPlaygroundPage') void this.#session.check();
  }

  changeCheckReply(): void {
    this.#checkReply = this.random.pick(Object.keys(checkReplies) as (keyof typeof checkReplies)[]);
  }

  /** Switches whether `optionalRequests` get a reply. */
  toggleOptionalRequests(): void {
    this.#losesOptionalRequests = !this.#losesOptionalRequests;
  }

  /**
   * Moves the fake time in steps of at most `stepMs` and runs the microtasks after each, so that
   * code between two timers can finish before the next step. Throws a failure recorded so far.
   */
  async advance(time: number): Promise<void> {
    await this.#runMicrotasks();
    for (let remainingMs = time; remainingMs > 0; remainingMs -= stepMs) {
      vi.advanceTimersByTime(Math.min(remainingMs, stepMs));
      await this.#runMicrotasks();
    }
  }

  /** Runs all pending microtasks. */
  async #runMicrotasks(): Promise<void> {
    // Each turn lets waiting promise callbacks run. A chain of more than 40 awaits goes on in the
    // next round.
    for (let round = 0; round < 40; round += 1) await undefined;
    // Thrown here because `#fail` is often called inside callbacks of the application or in
    // actions that nobody awaits, where an error would not reach the test.
    if (this.#failure)
      throw new Error(`${this.#failure}; seed ${this.seed}: ${this.#actionNames.join(', ')}`);
  }

  get #isCovered(): boolean {
    return this.#alerts.open.length > 0 || this.#form !== undefined || this.#login !== undefined;
  }

  get #top(): PageName {
    return this.#pages().at(-1)!.name;
  }

  /**
   * Replaces the whole stack with one page. The signal is set before the event, so subscribers
   * already read the new page.
   */
  #enter(name: PageName, cancelsLaunch = true): void {
    if (cancelsLaunch) this.#clicked = undefined;
    const page = { name };
    this.#pages.set([page]);
    this.#entering.next(page);
  }

  /** Called when the application opens a window for a game. */
  #opened(address: string): Window | null {
    const game = new URL(address).searchParams.get('game')!;
    // Comes before the check for blocked windows, so even a blocked attempt must be for the
    // expected game.
    if (game !== this.#clicked) this.#fail(`a game starts that the customer is not waiting for`);
    if (this.#blockedWindows) {
      // `#clicked` stays set, as the customer still waits and the application may try again.
      this.#blockedWindows -= 1;
      return null;
    }
    // One click allows one window: a second one without a new click fails.
    this.#clicked = undefined;
    this.#played = game;
    const close = () => {
      // A window closed late must not clear the game that has replaced it.
      if (this.#played === game) this.#played = undefined;
    };
    return { close, closed: false } as unknown as Window;
  }

  /** Ends the login session, after a logout or when the server has reported its end. */
  async #endSession(): Promise<void> {
    if (!this.globalVars.user.logged || this.#isLoggingOut) return;
    this.#isLoggingOut = true;
    // The game ends while the user still counts as logged in. Only afterwards is the user replaced
    // and the window closed.
    await TestBed.inject(RunningGame).end();
    this.#isLoggingOut = false;
    this.globalVars.user = new C_User(false);
    TestBed.inject(GameWindow).close();
    // Closing the window should have cleared `#played` through the `close` function from
    // `#opened`.
    if (this.#played) this.#fail('a game goes on after the logout');
    this.#form?.close();
    this.#enter('HomePage');
  }

  /** Closes all dialogs, and fails if there is always another one. */
  async #closeDialogs(): Promise<void> {
    // Twelve rounds of 2.5 seconds give the dialogs 30 seconds of fake time to come to an end.
    for (let answers = 0; answers < 12; answers += 1) {
      await this.advance(2500);
      // An alert above the form has to be answered first.
      if (this.#form && !this.#alerts.open.length) this.closeForm();
      if (this.#login) this.endLogin(true);
      if (!this.#isCovered) return;
      this.answer('ok');
    }
    this.#fail(`dialogs keep opening: ${this.#alerts.open.at(-1)?.options.message}`);
  }

  #checkMonitoring(): void {
    // A session that a logout could not close is checked when the customer comes to play again.
    const isInCasino = this.#played !== undefined || this.#top === 'LobbyCasinoPlaygroundPage';
    // Monitoring is demanded only of a logged-in customer in the casino with an open session and
    // nothing covering the page.
    const isOpen = isInCasino && openSession(customer) && this.globalVars.user.logged && !this.#isCovered;
    if (isOpen && Date.now() - this.#lastCheck > 10_000) this.#fail('the open session is not monitored');
  }

  /** Checks that the customer can still start a game and bet, whatever has happened before. */
  async #playAgain(): Promise<void> {
    this.#actionNames.push('play again');
    this.#checkReply = 'actual';
    this.endLogin(true);
    await this.#closeDialogs();
    this.returnToLobby();
    await this.#closeDialogs();
    const [launch] = slots;
    // Forgets the earlier game, so that only a window opened from here on ends the loop.
    this.#played = undefined;
    this.blockWindows(this.random.pick([0, 0, 1, 2]));
    this.failNext(this.random.pick(['CreateSession', 'GetGameUrl', 'none']));
    this.click(launch);
    // Each round does what the current state asks for: alerts first, then the form, the login and
    // the way back to the lobby, and only then another click.
    for (let attempts = 0; attempts < 30 && !this.#played; attempts += 1) {
      await this.advance(this.random.pick([1500, 3000]));
      if (this.#alerts.open.length) this.answer('ok');
      else if (this.#form && attempts < 10 && this.random.between(1, 4) === 1) this.closeForm();
      else if (this.#form) void this.setLimits();
      else if (!this.globalVars.user.logged) this.endLogin(true);
      else if (this.#top !== 'LobbyCasinoPlaygroundPage') this.returnToLobby();
      else this.click(launch);
    }
    if (!this.#played) this.#fail('the customer can no longer play');
    await this.advance(8000);
    // An open window is not enough: the server must also accept a bet in that game.
    const refused = refusal(customer, launch.game.GameId, 1, world.now());
    if (refused) this.#fail(`the game takes no bet: ${refused}`);
  }

  /** Checks that a table keeps its session after the one before it was closed: first a slot session, then a table's. */
  async #playTables(): Promise<void> {
    // The names only label a failure. Both rounds click the same roulette table: the first follows
    // the slot from `#playAgain`, the second the table of the first round.
    for (const previous of ['a slot', 'a table']) {
      this.#played = undefined;
      this.click(roulette);
      for (let attempts = 0; attempts < 10 && !this.#played; attempts += 1) {
        await this.advance(3000);
        this.answer('ok');
      }
      // Leaves time for the closing of the previous session to take effect, which the new session
      // must survive.
      await this.advance(20_000);
      const refused = refusal(customer, roulette.game.GameId, 1, world.now());
      if (refused) this.#fail(`a table after ${previous} takes no bet: ${refused}`);
    }
  }

  #fail(what: string): void {
    // Keeps the first failure, since later ones may only follow from it.
    this.#failure ??= what;
  }

  #prepare(): void {
    // Gives each walk new instances of the services, so no state of theirs carries over.
    TestBed.resetTestingModule();
    const boot = {
      PLATFORM: 'Desktop',
      DOMAIN: 'http://tolvan.test',
      URLBASE_REPORTS: '/tvexonlinereports/',
    };
    testOperator(this.#visitor, boot, (answer, url) => {
      // The request stays pending, with neither a reply nor an error.
      if (this.#losesOptionalRequests && optionalRequests.test(url)) return NEVER;
      if (this.#failingPath && url.includes(this.#failingPath)) {
        // Cleared at once, so that a retry of the same request can succeed.
        this.#failingPath = undefined;
        return throwError(() => new HttpErrorResponse({ status: 500, url }));
      }
      const observed = answer.pipe(
        tap(() => url.includes('SessionLimits') && (this.#lastCheck = Date.now())),
      );
      return this.#network.send(this.#withCheckReply(observed, url), url);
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
        { provide: Alerts, useValue: this.#alerts },
        {
          provide: TrackingService,
          useValue: { event: () => undefined, getTrackingDevice: () => 'pc' },
        },
      ],
    });
  }

  #withCheckReply(answer: Observable<HttpResponse<string>>, url: string): Observable<HttpResponse<string>> {
    // By the rules of `decideLaunch`, `dailyLimit` leads to the decision of the same name and
    // `busyElsewhere` to `closeOther`, for slots and tables alike.
    const replacement = checkReplies[this.#checkReply];
    if (!replacement || !url.includes('CheckSession')) return answer;
    return answer.pipe(map((reply) => reply.clone({ body: JSON.stringify(replacement) })));
  }
}

/**
 * An action that does not fit the current state mostly does nothing, so any of them can be picked
 * at any time.
 */
const actions: [name: string, weight: number, act: (walk: Walk) => unknown][] = [
  ['click a slot', 8, (walk) => walk.click(walk.random.pick(slots))],
  ['click a table game', 3, (walk) => walk.click(roulette)],
  [
    'click two games',
    2,
    (walk) => {
      walk.click(slots[0]);
      // From here on the customer waits for the second game, so a window for the first one is a
      // failure.
      walk.click(slots[1]);
    },
  ],
  ['answer', 12, (walk) => walk.answer()],
  ['set limits', 8, (walk) => walk.setLimits()],
  ['close the form', 2, (walk) => walk.closeForm()],
  ['bet', 8, (walk) => walk.bet()],
  ['leave', 3, (walk) => walk.leave()],
  ['follow a link', 1, (walk) => walk.followLink()],
  ['return to the lobby', 5, (walk) => walk.returnToLobby()],
  ['log out', 1, (walk) => walk.logout()],
  ['log out in another tab', 1, (walk) => walk.logOutElsewhere()],
  ['block a window', 1, (walk) => walk.blockWindows(1)],
  ['log in', 3, (walk) => walk.endLogin(true)],
  ['close the login', 1, (walk) => walk.endLogin(false)],
  ['change the reply to the check', 2, (walk) => walk.changeCheckReply()],
  ['toggle the replies to optional requests', 1, (walk) => walk.toggleOptionalRequests()],
];
/**
 * Holds each action as often as its weight says. The weights add up to 62, so 'answer' is picked
 * in 12 of 62 cases on average.
 */
const chances = actions.flatMap((action) => Array.from({ length: action[1] }, () => action));

describe('starting games', () => {
  beforeEach(() => {
    // Promises stay real, because `#runMicrotasks` relies on them.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('starts only games that the customer waits for, monitors the session, and lets the customer leave', async () => {
    // One walk after the other, as they share the customer, the clock and the test module.
    for (let seed = firstSeed; seed < firstSeed + walkCount; seed += 1) await new Walk(seed).run();
  });
});
