import { inject, Service, signal } from '@angular/core';
import { firstValueFrom, interval, noop } from 'rxjs';
import { readCookie } from '../../core/cookies';
import { CookieNames } from '../../core/cookies.service';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { withFallback } from '../../core/http/with-fallback';
import { background } from '../../core/http/server-request';
import type { Outcome } from '../../core/http/base.service';
import { UserService } from '../../core/user.service';
import { LicenseType } from '../../core/licence';
import type { C_User } from '../../core/models/user';
import type { PageName } from '../../platform/page-name';
import { isForGames } from '../../platform/route-table';
import { BalancesService } from '../../core/balances.service';
import {
  createSession,
  GameKey,
  GameReturn,
  SlotSessionConfig,
  SlotSessionLimits,
  userState,
} from '../session-operations';
import { GameWindow } from '../game-window';
import { SessionSummary } from '../session-summary';
import { SlotsService } from '../slots.service';
import { Prompts } from '../../core/prompts';
import { adviceOn, nothingTold, Told } from './session-advice';

/** How often the figures of an open session are looked at. */
const pause = 5000;

const sessionTypes = ['Slots', 'Bingo'];

type Figures = Pick<SlotSessionLimits, 'BetsValue' | 'WinsValue' | 'SessionBalanceValue'>;

const noFigures: Figures = { BetsValue: 0, WinsValue: 0, SessionBalanceValue: 0 };

/** How things stand between the customer and the server. */
type Standing =
  /** What the server has said last holds. */
  | 'agreed'
  /** The last look has shown nothing: a session may be open that nobody knows of. */
  | 'unclear'
  /** He has set limits for a session, and no game plays in it yet. */
  | 'asked'
  /** He has ended his session. Until the server agrees, it is told so again. */
  | 'ended';

interface Watch {
  readonly user: C_User | undefined;
  standing: Standing;
  told: Told;
  /** At the last look, in seconds: less than that is another session. */
  timePlaying: number;
  adviceIn: number;
}

const newWatch = (user: C_User | undefined): Watch => ({
  user,
  standing: 'agreed',
  told: nothingTold,
  timePlaying: 0,
  adviceIn: 0,
});

/**
 * Watches over the customer's slot session: reminds him of the time, ends it at the limits that he has set, and sums
 * it up. It follows the session and not a page, so that there is one watch, whatever he looks at.
 */
@Service()
export class SlotSession {
  readonly #globalVars = inject(GlobalVars);
  readonly #slots = inject(SlotsService);
  readonly #users = inject(UserService);
  readonly #balances = inject(BalancesService);
  readonly #window = inject(GameWindow);
  readonly #prompts = inject(Prompts);
  readonly #summary = inject(SessionSummary);
  readonly #money = inject(ParseMoney);

  /** The figures of the session, as last told by the server. */
  readonly scores = signal(noFigures);

  #watch = newWatch(undefined);
  /** While the customer reads the summary. */
  #summing: Promise<void> | undefined;
  /** While the server is told that the session has ended. */
  #closing: Promise<void> | undefined;

  constructor() {
    interval(pause).subscribe(() => {
      if (this.#isDue()) void this.check();
    });
    this.#globalVars.gNav.entering.subscribe(() => void this.#endAway());
  }

  /** Opens a session with these limits. */
  async begin(game: GameKey, config: SlotSessionConfig): Promise<Outcome<{ CanPlay?: boolean }>> {
    const { user } = this.#globalVars;
    const watch: Watch = { ...newWatch(user), standing: 'asked', adviceIn: config.adviceIn * 60_000 };
    this.#watch = watch;
    this.scores.set(noFigures);
    const outcome = await this.#users.request(createSession(game, config));
    // Given up in the meantime, it may have begun all the same.
    if (watch === this.#ofCustomer() && watch.standing === 'ended') void this.close();
    return outcome;
  }

  /** The customer no longer wants the session that he has set limits for. */
  giveUp(): void {
    if (this.#ofCustomer().standing === 'asked') void this.close();
  }

  /** The customer plays in the session that is open, also if he had ended it and the server has not heard of that. */
  goOn(): void {
    this.#watch = { ...this.#ofCustomer(), standing: 'agreed' };
    this.#globalVars.user.playingSlots = true;
  }

  /** The customer is back from a game. */
  async returned(from: GameReturn): Promise<void> {
    const userId = readCookie(CookieNames.TolvanUser) ?? this.#globalVars.user.username;
    const report = this.#slots.send(background(userState(userId, { ...from, reason: from.reason ?? '-1' })));
    // The figures matter also when nobody takes the report.
    await firstValueFrom(report.pipe(withFallback(undefined)));
    await this.check(from.reason === '3' || !this.#globalVars.user.logged);
  }

  /** Looks at the figures, and does what they call for. */
  async check(wantsSummary = false): Promise<void> {
    if (this.#summing || this.#closing) return;
    const limits = await this.#look();
    if (!limits?.Active) return;
    // The small roulette has a session of its own kind, and goes on in its drawer.
    if (this.#slots.playingMiniGame && !sessionTypes.includes(limits.SessionType)) return;
    if (!this.#isOpen(limits)) return this.close();
    const { told, adviceIn } = this.#ofCustomer();
    const advice = adviceOn(limits, told, adviceIn, wantsSummary);
    // Without a bet there is nothing to sum up, and the watch goes on.
    if (advice === 'summary') return limits.BetsValue ? this.end() : undefined;
    const message = advice && this.#advise(advice, limits);
    if (message) void this.#prompts.notify(message);
  }

  /** Makes way for a game that can't be played beside the session. Answers whether none is open any more. */
  async endForAnother(): Promise<boolean> {
    await this.settled();
    const limits = await this.#look();
    if (!limits?.Active) return limits !== undefined;
    if (this.#isOpen(limits)) {
      const { told, adviceIn } = this.#ofCustomer();
      const isDue = adviceOn(limits, told, adviceIn, false) === 'reminder';
      const message = isDue && this.#advise('reminder', limits);
      if (message) await this.#prompts.confirm({ header: 'Atención', message });
      await this.end();
    } else {
      await this.close();
    }
    await this.settled();
    return true;
  }

  /**
   * Whether the page may be left for another: not while a slot session is open, unless the customer ends it. The
   * lobby, the games and what is `within` the same section go on with it.
   */
  async mayLeaveFor(target: PageName, within: readonly PageName[] = []): Promise<boolean> {
    const { user, licenseType } = this.#globalVars;
    const goesOn = ['LobbyCasinoPlaygroundPage', 'SlotsGamePage', ...within].includes(target);
    if (goesOn || !user.playingSlots || licenseType === LicenseType.Mexico) return true;
    const leaves = await this.#prompts.confirm({
      header: 'areYouSure',
      message: this.#prompts.text('closeSlotSession'),
      ok: 'Salir',
      cancel: 'Cancelar',
    });
    if (leaves) await this.end();
    return leaves;
  }

  /** Sums the session up, closes it and the window of its game. Ends when the customer has read it. */
  end(): Promise<void> {
    this.#summing ??= this.#sumUp().finally(() => (this.#summing = undefined));
    return this.#summing;
  }

  /** Ends whatever session is open, without a word. */
  close(): Promise<void> {
    this.#ofCustomer().standing = 'ended';
    const closing = firstValueFrom(this.#slots.closeSlotSessions(), { defaultValue: undefined });
    const closed = closing.finally(() => {
      if (this.#closing === closed) this.#closing = undefined;
    });
    this.#closing = closed;
    return closed;
  }

  /** Ends when the session that the customer has ended is closed, if there is one. */
  async settled(): Promise<void> {
    await this.#summing;
    await this.#closing;
  }

  async #sumUp(): Promise<void> {
    this.#window.close();
    const { user } = this.#globalVars;
    const isHis = () => user === this.#globalVars.user;
    const message = this.#summary.message(this.scores());
    // Also when it can't be shown: what the customer has ended is closed.
    await this.#prompts.confirm({ header: this.#summary.title, message }, isHis).catch(noop);
    if (!isHis()) return;
    user.playingSlots = false;
    void this.close().then(() => this.#balances.refreshBalance());
  }

  /** The customer is where games are, or has one in a window of its own. */
  #mayPlay(): boolean {
    const top = this.#globalVars.gNav.top()?.name;
    return this.#window.isOpen || (isForGames(top) && top !== 'SlotsGamePage');
  }

  /** On phones the game covers the application, which looks when the customer is back. */
  #isDue(): boolean {
    const { isDesktop, user } = this.#globalVars;
    const { standing } = this.#ofCustomer();
    const mayBeOpen = standing === 'ended' || (standing === 'unclear' && this.#mayPlay());
    return mayBeOpen || (isDesktop && user.playingSlots);
  }

  /** Whether the customer is within a session of slots that he has not ended. */
  #isOpen({ Active, SessionType }: SlotSessionLimits): boolean {
    return Active && sessionTypes.includes(SessionType) && this.#ofCustomer().standing !== 'ended';
  }

  async #look(): Promise<SlotSessionLimits | undefined> {
    const { user } = this.#globalVars;
    if (!user.username && !readCookie(CookieNames.TolvanUser)) return undefined;
    const watch = this.#ofCustomer();
    const limits = await firstValueFrom(this.#slots.getSessionLimits()).catch(() => undefined);
    // What is told of an earlier session says nothing about this one.
    if (watch !== this.#ofCustomer()) return undefined;
    if (limits) this.#follow(limits, watch);
    else if (watch.standing === 'agreed') watch.standing = 'unclear';
    return limits;
  }

  #follow(limits: SlotSessionLimits, watch: Watch): void {
    const { Active, BetsValue, TimePlaying, AdviceIn, SessionType } = limits;
    if (watch.standing === 'unclear' || (watch.standing === 'ended' && !Active)) watch.standing = 'agreed';
    this.#globalVars.user.playingSlots = this.#isOpen(limits);
    if (!sessionTypes.includes(SessionType)) return;
    // The game moves the balance, too.
    if (BetsValue > this.scores().BetsValue) this.#balances.refreshBalance(true);
    this.scores.set(limits);
    if (TimePlaying < watch.timePlaying) watch.told = nothingTold;
    watch.timePlaying = TimePlaying;
    watch.adviceIn ||= AdviceIn;
  }

  /** What the customer reads. In a window of its own the game tells it. */
  #advise(advice: 'reminder' | 'lastSeconds', { TimePlaying, BetsValue }: SlotSessionLimits): string {
    const watch = this.#ofCustomer();
    const isReminder = advice === 'reminder';
    watch.told = isReminder
      ? { ...watch.told, lastAdviceTime: 1000 * TimePlaying }
      : { ...watch.told, lastSeconds: true };
    if (this.#window.isOpen || this.#globalVars.licenseType === LicenseType.Mexico) return '';
    const text = (words: string) => this.#prompts.text(words);
    if (!isReminder) return text('Quedan 10 segundos para que finalice la sesión de slots');
    const played = `${text('Tiempo de juego:')} ${Math.round(TimePlaying / 60)} ${text('minutos.')}`;
    return `${played} <br>${text('Importe jugado:')} ${this.#money.transform(BetsValue, 'any')}`;
  }

  /** Some ways lead past the question on leaving, such as a link that is followed from the cashier over a game. */
  async #endAway(): Promise<void> {
    const { user, licenseType, gNav } = this.#globalVars;
    const isAway = () => !gNav.pages().some(({ name }) => isForGames(name));
    if (!user.playingSlots || licenseType === LicenseType.Mexico || !isAway()) return;
    await this.#look();
    if (user.playingSlots && user === this.#globalVars.user && isAway()) await this.end();
  }

  /** What is known of the session of whoever is logged in now. */
  #ofCustomer(): Watch {
    const { user } = this.#globalVars;
    if (this.#watch.user !== user) {
      this.#watch = newWatch(user);
      this.scores.set(noFigures);
    }
    return this.#watch;
  }
}
