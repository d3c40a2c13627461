import { inject, Service, signal } from '@angular/core';
import { firstValueFrom, interval, noop } from 'rxjs';
import { readCookie } from '../../frame/cookies';
import { CookieNames } from '../../frame/cookies.service';
import { ParseMoney } from '../../frame/format/parse-money';
import { GlobalVars } from '../../frame/global-vars';
import { atBest } from '../../frame/http/at-best';
import { unasked } from '../../frame/http/server-request';
import { LicenseType } from '../../frame/licence';
import type { C_User } from '../../frame/models/user';
import type { PageName } from '../../platform/page-name';
import { BalancesService } from '../../session/balances.service';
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
import { Questions } from '../../frame/questions';
import { adviceOn, nothingTold, Told } from './session-advice';

/** How often the figures of an open session are looked at. */
const pause = 5000;

const sessionTypes = ['Slots', 'Bingo'];

/** Where a slot session goes on: the lobbies, the games, and what belongs to them. */
const slotsPages: readonly PageName[] = [
  'LobbyCasinoPlaygroundPage',
  'LobbyJackpotPage',
  'SlotsGamePage',
  'SlotsTournamentPage',
  'SlotsRankingPage',
  'SlotsPromotionsPage',
];

type Figures = Pick<SlotSessionLimits, 'BetsValue' | 'WinsValue' | 'SessionBalanceValue'>;

interface Watch {
  readonly user: C_User | undefined;
  told: Told;
  /** At the last look, in seconds: less than that is another session. */
  timePlaying: number;
  adviceIn: number;
  /** The customer has ended the session. Until the server agrees, it is told so again. */
  ended: boolean;
}

const newWatch = (user: C_User | undefined): Watch => ({
  user,
  told: nothingTold,
  timePlaying: 0,
  adviceIn: 0,
  ended: false,
});

/**
 * Watches over the customer's slot session: reminds him of the time, ends it at the limits that he has set, and sums
 * it up. It follows the session and not a page, so that there is one watch, whatever he looks at.
 */
@Service()
export class SlotSession {
  readonly #globalVars = inject(GlobalVars);
  readonly #slots = inject(SlotsService);
  readonly #balances = inject(BalancesService);
  readonly #window = inject(GameWindow);
  readonly #questions = inject(Questions);
  readonly #summary = inject(SessionSummary);
  readonly #money = inject(ParseMoney);

  /** The figures of the session, as last told by the server. */
  readonly scores = signal<Figures>({ BetsValue: 0, WinsValue: 0, SessionBalanceValue: 0 });

  #watch = newWatch(undefined);
  /** That of the session which was asked for last. */
  #latest: Watch | undefined;
  #asking = false;
  /** The last look has shown nothing: a session may be open that nobody knows of. */
  #isInDoubt = false;
  /** The summary is being read. */
  #summing: Promise<void> | undefined;
  /** As long as that, and until the session is closed. */
  #ending: Promise<void> | undefined;

  constructor() {
    interval(pause).subscribe(() => {
      const { isDesktop, user } = this.#globalVars;
      if (this.#asking || this.#ending) return;
      const looksAgain = this.#isInDoubt && this.#mayPlay();
      // On phones the game covers the application, which looks when the customer is back.
      if (this.#ofCustomer().ended || looksAgain || (isDesktop && user.playingSlots)) void this.check();
    });
    this.#globalVars.gNav.entering.subscribe(() => void this.#endAway());
  }

  /** Opens a session with these limits; answers whether the server agrees. It fails when it can't be reached. */
  async begin(game: GameKey, config: SlotSessionConfig): Promise<boolean> {
    const watch = { ...newWatch(this.#globalVars.user), adviceIn: config.adviceIn * 60_000 };
    this.#watch = this.#latest = watch;
    try {
      const answer = await firstValueFrom(this.#slots.send(createSession(game, config)));
      return answer?.CanPlay === true;
    } finally {
      // Given up in the meantime, it may have begun all the same.
      const isGivenUp = this.#latest === watch && this.#watch !== watch;
      if (isGivenUp && watch.user === this.#globalVars.user) this.giveUp();
    }
  }

  /** The customer no longer wants the session that he has set limits for, if there is one. */
  giveUp(): void {
    this.#watch = { ...newWatch(this.#globalVars.user), ended: true };
  }

  /** The customer is back from a game. */
  async returned(from: GameReturn): Promise<void> {
    const userId = readCookie(CookieNames.TolvanUser) ?? this.#globalVars.user.username;
    const report = this.#slots.send(unasked(userState(userId, { ...from, reason: from.reason ?? '-1' })));
    // The figures matter also when nobody takes the report.
    await firstValueFrom(report.pipe(atBest(undefined)));
    await this.check(from.reason === '3' || !this.#globalVars.user.logged);
  }

  /**
   * Looks at the figures, and does what they call for. With `isRestart` the session ends in any case, to make room
   * for another game: the answer tells whether it has.
   */
  async check(wantsSummary = false, isRestart = false): Promise<boolean> {
    if (this.#ending) return this.#ending.then(() => true);
    const { user } = this.#globalVars;
    const limits = await this.#look();
    if (!limits || user !== this.#globalVars.user) return false;
    if (sessionTypes.includes(limits.SessionType)) return this.#follow(limits, wantsSummary, isRestart);
    if (limits.Active) await this.#close();
    else this.#ofCustomer().ended = user.playingSlots = false;
    return false;
  }

  /**
   * Whether the page may be left for another: not while a slot session is open, unless the customer ends it. The
   * lobby, the games and what is `within` the same section go on with it.
   */
  async mayLeaveFor(target: PageName, within: readonly PageName[] = []): Promise<boolean> {
    const { user, licenseType } = this.#globalVars;
    const goesOn = ['LobbyCasinoPlaygroundPage', 'SlotsGamePage', ...within].includes(target);
    if (goesOn || !user.playingSlots || licenseType === LicenseType.Mexico) return true;
    const leaves = await this.#questions.ask({
      header: this.#questions.text('areYouSure'),
      message: this.#questions.text('closeSlotSession'),
      ok: 'Salir',
      cancel: 'Cancelar',
    });
    if (leaves) await this.end();
    return leaves;
  }

  /** Sums the session up, closes it and the window of its game. Ends when the customer has read it. */
  end(): Promise<void> {
    this.#summing ??= this.#sumUp();
    this.#ending ??= this.#summing
      .then(() => this.#closeEnded())
      .finally(() => (this.#summing = this.#ending = undefined));
    return this.#summing;
  }

  /** Ends when the session that the customer has ended is closed, if there is one. */
  async settled(): Promise<void> {
    await this.#ending;
  }

  async #sumUp(): Promise<void> {
    this.#window.close();
    const { user } = this.#globalVars;
    const isHis = () => user === this.#globalVars.user;
    const message = this.#summary.message(this.scores());
    // Also when it can't be shown: what the customer has ended is closed.
    await this.#questions.ask({ header: this.#summary.title, message }, isHis).catch(noop);
    if (!isHis()) return;
    this.giveUp();
    user.playingSlots = false;
  }

  async #closeEnded(): Promise<void> {
    if (!this.#ofCustomer().ended) return;
    await this.#close();
    this.#balances.refreshBalance();
  }

  /** The customer is where games are, or has one in a window of its own. */
  #mayPlay(): boolean {
    const top = this.#globalVars.gNav.top()?.name;
    return this.#window.isOpen || slotsPages.some((name) => name === top && name !== 'SlotsGamePage');
  }

  async #look(): Promise<SlotSessionLimits | undefined> {
    if (!this.#globalVars.user.username && !readCookie(CookieNames.TolvanUser)) return undefined;
    this.#asking = true;
    const limits = await firstValueFrom(this.#slots.getSessionLimits()).catch(() => undefined);
    this.#asking = false;
    this.#isInDoubt = !limits;
    if (limits && sessionTypes.includes(limits.SessionType)) this.#show(limits);
    return limits;
  }

  /** The game moves the balance, too. */
  #show(limits: SlotSessionLimits): void {
    const { BetsValue } = this.scores();
    this.scores.set(limits);
    if (limits.BetsValue > BetsValue) this.#balances.refreshBalance(true);
  }

  async #follow(limits: SlotSessionLimits, wantsSummary: boolean, isRestart: boolean): Promise<boolean> {
    const { user } = this.#globalVars;
    const watch = this.#ofCustomer();
    const { Active, BetsValue, TimePlaying, AdviceIn } = limits;
    if (!Active) {
      watch.ended = user.playingSlots = false;
      return false;
    }
    if (watch.ended) {
      await this.#close();
      return isRestart;
    }
    user.playingSlots = true;
    if (TimePlaying < watch.timePlaying) watch.told = nothingTold;
    watch.timePlaying = TimePlaying;
    watch.adviceIn ||= AdviceIn;
    const advice = adviceOn(limits, watch.told, watch.adviceIn, wantsSummary);
    if (advice === 'summary' || (!advice && isRestart)) {
      // Without a bet there is nothing to sum up, and the watch goes on.
      if (!BetsValue && !isRestart) return false;
      await this.end();
      await this.settled();
      return true;
    }
    if (advice) this.#advise(advice, limits);
    return false;
  }

  #advise(advice: 'reminder' | 'lastSeconds', { TimePlaying, BetsValue }: SlotSessionLimits): void {
    const watch = this.#ofCustomer();
    const isReminder = advice === 'reminder';
    watch.told = isReminder
      ? { ...watch.told, lastAdviceTime: 1000 * TimePlaying }
      : { ...watch.told, lastSeconds: true };
    // In a window of its own the game tells it.
    if (this.#window.isOpen || this.#globalVars.licenseType === LicenseType.Mexico) return;
    const played = `Tiempo de juego: ${Math.round(TimePlaying / 60)} minutos.`;
    const message = isReminder
      ? `${played} <br>Importe jugado: ${this.#money.transform(BetsValue, [1])}`
      : 'Quedan 10 segundos para que finalice la sesión de slots';
    void this.#questions.notify(message);
  }

  async #close(): Promise<void> {
    await firstValueFrom(this.#slots.closeSlotSessions(), { defaultValue: undefined });
  }

  /** Some ways lead past the question on leaving, such as a link that is followed from the cashier over a game. */
  async #endAway(): Promise<void> {
    const { user, licenseType, gNav } = this.#globalVars;
    const isAway = () => !gNav.pages().some(({ name }) => slotsPages.includes(name));
    if (!user.playingSlots || licenseType === LicenseType.Mexico || !isAway()) return;
    await this.#look();
    if (user.playingSlots && user === this.#globalVars.user && isAway()) await this.end();
  }

  /** What is known of the session of whoever is logged in now. */
  #ofCustomer(): Watch {
    const { user } = this.#globalVars;
    if (this.#watch.user !== user) this.#watch = newWatch(user);
    return this.#watch;
  }
}
