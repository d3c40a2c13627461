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
import { isCasinoPage } from '../../platform/route-table';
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
import { adviceOn, noAdviceShown, ShownAdvice } from './session-advice';
import type { TextKey } from '../../core/text-key';

/** How often the figures of an open session are loaded, in milliseconds. */
const intervalMs = 5000;
/** After this time, the session of a summary may have been replaced by another one, in milliseconds. */
const maxReadingMs = 10_000;

const sessionTypes = ['Slots', 'Bingo'];

/** Pages that can be opened from the lobby during a slot session. The last one offers bonuses. */
const pagesWithSession: readonly PageName[] = [
  'LobbyCasinoPlaygroundPage',
  'LobbyJackpotPage',
  'SlotsGamePage',
  'PlaytechIframePage',
];

type Figures = Pick<SlotSessionLimits, 'BetsValue' | 'WinsValue' | 'SessionBalanceValue'>;

const noFigures: Figures = { BetsValue: 0, WinsValue: 0, SessionBalanceValue: 0 };

/** The state of the customer's session, as far as the application knows it. */
type SessionStatus =
  /** The last reply of the server is valid. */
  | 'confirmed'
  /** The last request has failed: a session may be open without the application knowing it. */
  | 'unknown'
  /** The customer has set limits for a new session, in which no game has started yet. */
  | 'requested'
  /** The customer has ended the session. The request to close it is repeated until the server has done so. */
  | 'ended';

interface MonitoredSession {
  readonly user: C_User | undefined;
  status: SessionStatus;
  shownAdvice: ShownAdvice;
  /** Playing time at the last check, in seconds. A lower value means a new session. */
  timePlaying: number;
  /** The time between reminders, in milliseconds. */
  adviceIn: number;
}

const newSession = (user: C_User | undefined): MonitoredSession => ({
  user,
  status: 'confirmed',
  shownAdvice: noAdviceShown,
  timePlaying: 0,
  adviceIn: 0,
});

/**
 * Monitors the customer's slot session: shows reminders, ends the session at the customer's limits, and shows the
 * summary. All pages share this service, so that each reminder is shown only once.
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

  /** The figures of the session, from the server's last reply. */
  readonly scores = signal(noFigures);

  #monitored = newSession(undefined);
  /** Set while the summary is shown. */
  #ending: Promise<void> | undefined;
  /** Set while the server closes the session. */
  #closing: Promise<void> | undefined;

  constructor() {
    interval(intervalMs).subscribe(() => {
      if (this.#needsCheck()) void this.check();
    });
    this.#globalVars.gNav.entering.subscribe(() => void this.#endAfterLeaving());
  }

  /** Creates a session with these limits. */
  async begin(game: GameKey, config: SlotSessionConfig): Promise<Outcome<{ CanPlay?: boolean }>> {
    const { user } = this.#globalVars;
    const session: MonitoredSession = {
      ...newSession(user),
      status: 'requested',
      adviceIn: config.adviceIn * 60_000,
    };
    this.#monitored = session;
    this.scores.set(noFigures);
    const outcome = await this.#users.request(createSession(game, config));
    // If the customer has cancelled in the meantime, the server may have created the session all the same.
    if (session === this.#current() && session.status === 'ended') void this.close();
    return outcome;
  }

  /** Closes the session for which the customer has set limits, unless a game has started in it. */
  cancel(): void {
    if (this.#current().status === 'requested') void this.close();
  }

  /** Marks the open session as in use, also if the customer had ended it and the server has not closed it yet. */
  resume(): void {
    this.stopClosing();
    this.#globalVars.user.playingSlots = true;
  }

  /** Stops repeating the request to close the last session, which would close the one that begins now, too. */
  stopClosing(): void {
    this.#monitored = { ...this.#current(), status: 'confirmed' };
  }

  /** Reports to the server that the customer is back from a game, and checks the session. */
  async onReturn(from: GameReturn): Promise<void> {
    const session = this.#current();
    const userId = readCookie(CookieNames.TolvanUser) ?? this.#globalVars.user.username;
    const report = this.#slots.send(background(userState(userId, { ...from, reason: from.reason ?? '-1' })));
    // The session is checked even if the report fails.
    await firstValueFrom(report.pipe(withFallback(undefined)));
    // Unless the customer has started another game meanwhile: the check closes the session of a table.
    if (session === this.#current()) await this.check(from.reason === '3' || !this.#globalVars.user.logged);
  }

  /** Loads the figures, and shows a reminder or ends the session if they require it. */
  async check(wantsSummary = false): Promise<void> {
    if (this.#ending || this.#closing) return;
    const limits = await this.#loadLimits();
    if (!limits?.Active) return;
    // The mini roulette has a session of its own kind, which continues in its drawer.
    if (this.#slots.playingMiniGame && !sessionTypes.includes(limits.SessionType)) return;
    if (!this.#isOpen(limits)) return this.close();
    const { shownAdvice, adviceIn } = this.#current();
    const advice = adviceOn(limits, shownAdvice, adviceIn, wantsSummary);
    // Without a bet there is no summary, and the session stays open.
    if (advice === 'summary') return limits.BetsValue ? this.end() : undefined;
    const message = advice && this.#recordAdvice(advice, limits);
    if (message) void this.#prompts.notify(message);
  }

  /** Ends the session for a game that can't be played at the same time. Returns whether no session is open any more. */
  async endForAnother(): Promise<boolean> {
    await this.settled();
    const limits = await this.#loadLimits();
    if (!limits?.Active) return limits !== undefined;
    if (this.#isOpen(limits)) {
      const { shownAdvice, adviceIn } = this.#current();
      const isDue = adviceOn(limits, shownAdvice, adviceIn, false) === 'reminder';
      const message = isDue && this.#recordAdvice('reminder', limits);
      if (message) await this.#prompts.confirm({ header: 'Atención', messageText: message });
      await this.end();
    } else {
      await this.close();
    }
    await this.settled();
    return true;
  }

  /**
   * Whether the page may be left for another. With an open slot session the customer has to confirm that it ends. It
   * stays open on `pagesWithSession` and on the pages in `within`.
   */
  async mayLeaveFor(target: PageName, within: readonly PageName[] = []): Promise<boolean> {
    const { user, licenseType } = this.#globalVars;
    const staysOpen = [...pagesWithSession, ...within].includes(target);
    if (staysOpen || !user.playingSlots || licenseType === LicenseType.Mexico) return true;
    const leaves = await this.#prompts.confirm({
      header: 'areYouSure',
      messageText: this.#prompts.text('closeSlotSession'),
      ok: 'Salir',
      cancel: 'Cancelar',
    });
    if (leaves) await this.end();
    return leaves;
  }

  /** Shows the summary, and closes the session and the game's window. Resolves when the user has closed the summary. */
  end(): Promise<void> {
    this.#ending ??= this.#showSummary().finally(() => (this.#ending = undefined));
    return this.#ending;
  }

  /** Closes any open session without a message. */
  close(): Promise<void> {
    this.#current().status = 'ended';
    const closing = firstValueFrom(this.#slots.closeSlotSessions(), { defaultValue: undefined });
    const closed = closing.finally(() => {
      if (this.#closing === closed) this.#closing = undefined;
    });
    this.#closing = closed;
    return closed;
  }

  /** Resolves when no session is being ended any more. */
  async settled(): Promise<void> {
    await this.#ending;
    await this.#closing;
  }

  async #showSummary(): Promise<void> {
    this.#window.close();
    const { user } = this.#globalVars;
    const isSameUser = () => user === this.#globalVars.user;
    const message = this.#summary.message(this.scores());
    const shownAt = Date.now();
    // The session is closed even if the summary can't be shown.
    await this.#prompts
      .confirm({ headerText: this.#summary.title, messageText: message }, isSameUser)
      .catch(noop);
    const isOther = Date.now() - shownAt > maxReadingMs && (await this.#hasBegunAfter(shownAt));
    if (!isSameUser()) return;
    user.playingSlots = false;
    if (isOther) return;
    void this.close().then(() => this.#balances.refreshBalance());
  }

  /** Whether the customer has started another session since then, on another device. */
  async #hasBegunAfter(time: number): Promise<boolean> {
    const limits = await firstValueFrom(this.#slots.getSessionLimits().pipe(withFallback(undefined)));
    return !!limits?.Active && limits.TimePlaying > 0 && Date.now() - 1000 * limits.TimePlaying > time;
  }

  /** Whether a casino page is shown, or a game is open in its own window. */
  #mayBePlaying(): boolean {
    const top = this.#globalVars.gNav.top()?.name;
    return this.#window.isOpen || (isCasinoPage(top) && top !== 'SlotsGamePage');
  }

  /**
   * Whether the figures have to be loaded now. On phones the game covers the application, which checks the session when
   * the customer is back.
   */
  #needsCheck(): boolean {
    const { isDesktop, user } = this.#globalVars;
    const { status } = this.#current();
    const mayBeOpen = status === 'ended' || (status === 'unknown' && this.#mayBePlaying());
    return mayBeOpen || (isDesktop && user.playingSlots);
  }

  /** Whether a slot session is open that the customer has not ended. */
  #isOpen({ Active, SessionType }: SlotSessionLimits): boolean {
    return Active && sessionTypes.includes(SessionType) && this.#current().status !== 'ended';
  }

  async #loadLimits(): Promise<SlotSessionLimits | undefined> {
    const { user } = this.#globalVars;
    if (!user.username && !readCookie(CookieNames.TolvanUser)) return undefined;
    const session = this.#current();
    const limits = await firstValueFrom(this.#slots.getSessionLimits()).catch(() => undefined);
    // The reply belongs to an earlier session.
    if (session !== this.#current()) return undefined;
    if (limits) this.#update(limits, session);
    else if (session.status === 'confirmed') session.status = 'unknown';
    return limits;
  }

  #update(limits: SlotSessionLimits, session: MonitoredSession): void {
    const { Active, BetsValue, TimePlaying, AdviceIn, SessionType } = limits;
    if (session.status === 'unknown' || (session.status === 'ended' && !Active)) session.status = 'confirmed';
    this.#globalVars.user.playingSlots = this.#isOpen(limits);
    if (!sessionTypes.includes(SessionType)) return;
    // Bets in the game change the balance.
    if (BetsValue > this.scores().BetsValue) this.#balances.refreshBalance(true);
    this.scores.set(limits);
    if (TimePlaying < session.timePlaying) session.shownAdvice = noAdviceShown;
    session.timePlaying = TimePlaying;
    session.adviceIn ||= AdviceIn;
  }

  /** Records a reminder as shown, and returns its text. The text is empty when the game itself shows the reminder. */
  #recordAdvice(advice: 'reminder' | 'lastSeconds', { TimePlaying, BetsValue }: SlotSessionLimits): string {
    const session = this.#current();
    const isReminder = advice === 'reminder';
    session.shownAdvice = isReminder
      ? { ...session.shownAdvice, lastAdviceTime: 1000 * TimePlaying }
      : { ...session.shownAdvice, lastSeconds: true };
    if (this.#window.isOpen || this.#globalVars.licenseType === LicenseType.Mexico) return '';
    const text = (key: TextKey) => this.#prompts.text(key);
    if (!isReminder) return text('Quedan 10 segundos para que finalice la sesión de slots');
    const played = `${text('Tiempo de juego:')} ${Math.round(TimePlaying / 60)} ${text('minutos.')}`;
    return `${played} <br>${text('Importe jugado:')} ${this.#money.transform(BetsValue, 'any')}`;
  }

  /**
   * Ends the session when the customer has left the casino without the confirmation in `mayLeaveFor`, for example
   * through a link in the cashier that was opened over a game.
   */
  async #endAfterLeaving(): Promise<void> {
    const { user, licenseType, gNav } = this.#globalVars;
    const isAway = () => !gNav.pages().some(({ name }) => isCasinoPage(name));
    if (!user.playingSlots || licenseType === LicenseType.Mexico || !isAway()) return;
    await this.#loadLimits();
    if (user.playingSlots && user === this.#globalVars.user && isAway()) await this.end();
  }

  /** The session of the current user. After a login as another user it starts empty. */
  #current(): MonitoredSession {
    const { user } = this.#globalVars;
    if (this.#monitored.user !== user) {
      this.#monitored = newSession(user);
      this.scores.set(noFigures);
    }
    return this.#monitored;
  }
}
