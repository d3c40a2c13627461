import { inject, Service } from '@angular/core';
import { firstValueFrom, fromEventPattern, race, timer } from 'rxjs';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import type { RequestFailed } from '../../core/http/base.service';
import { LicenseType } from '../../core/licence';
import type { C_User } from '../../core/models/user';
import { TrackingService } from '../../core/tracking/tracking.service';
import { UserService } from '../../core/user.service';
import { siteAddress, colombia, mexico, panama, spain } from '../../core/site-addresses';
import { restoreUserActivation } from '../../platform/open-in-new-window';
import type { PageName } from '../../platform/page-name';
import { isCasinoPage } from '../../platform/route-table';
import { SlotsBonusesService } from '../../promotions/slots-bonuses.service';
import { CasinoGame, isCasinoGame } from '../catalogue';
import { slotsBackButtonEnabled } from '../game-names';
import { GameWindow } from '../game-window';
import { gameUnavailable } from '../game-unavailable';
import { casinoGameAddress, checkSession, slotGameAddress, SlotSessionConfig } from '../session-operations';
import { SlotsService } from '../slots.service';
import { Prompts } from '../../core/prompts';
import { LaunchDecision, decideLaunch } from './launch-decision';
import { SlotSession } from './slot-session';

/** A game that the customer has clicked. It starts at most once, and only if the launch has not been cancelled. */
export interface GameLaunch {
  readonly game: Pick<CasinoGame, 'GameId' | 'Name' | 'ProviderId' | 'GameType' | 'DemoUrl'>;
  /** The category in which the customer has found the game, for tracking. */
  readonly category?: string;
  readonly tournamentId?: string | number;
  readonly demo?: boolean;
  /** True when the customer starts the game from its description. */
  readonly fromDetail?: boolean;
  /** Called when the game has started for real money. */
  readonly onStarted?: () => void;
}

/** How long the mini game may take to close, in milliseconds. */
const closeTimeoutMs = 3000;

/** The tracking events of a launch: for slots, and for table games. */
const attemptEvents = {
  demo: ['AccessToGameSlotsDemo', 'AccessToGameCasinoDemo'],
  detail: ['AccessToGameSlotsFromDetail', 'AccessToGameCasinoFromDetail'],
  lobby: ['AccessToGameSlots', 'AccessToGameCasino'],
} as const;

const licenceSites: Partial<Record<LicenseType, { responsibleGaming: string }>> = {
  [LicenseType.Mexico]: mexico,
  [LicenseType.Colombia]: colombia,
  [LicenseType.Panama]: panama,
};

const refusalTexts = { restricted: 'accessSlots', noSlots: 'noslots', noCasino: 'noCasino' } as const;

/**
 * Starts a game after a click. The steps are the login, closing an open mini game, the server's check, and the form for
 * the session limits. Leaving the page or clicking another game cancels the launch.
 */
@Service()
export class GameLauncher {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #slots = inject(SlotsService);
  readonly #users = inject(UserService);
  readonly #session = inject(SlotSession);
  readonly #window = inject(GameWindow);
  readonly #prompts = inject(Prompts);
  readonly #tracking = inject(TrackingService);
  readonly #bonuses = inject(SlotsBonusesService);
  #launch: GameLaunch | undefined;
  /** The user who has clicked the game: a logout cancels the launch. */
  #customer: C_User | undefined;
  /** The game that starts after the login. */
  #launchAfterLogin: GameLaunch | undefined;

  constructor() {
    this.#globalVars.gNav.entering.subscribe(({ name }) => this.#cancelOnLeave(name));
  }

  /** Whether a casino page may be left for `target`. `within` lists the pages on which the slot session stays open. */
  mayLeaveFor(target: PageName, within?: readonly PageName[]): Promise<boolean> {
    this.#cancelOnLeave(target);
    return this.#session.mayLeaveFor(target, within);
  }

  /** Resolves when the game has started, or can't start. */
  play(launch: GameLaunch): Promise<void> {
    const start = this.#start(launch);
    this.#bonuses.waitForGame(start);
    return start;
  }

  async #start(launch: GameLaunch): Promise<void> {
    this.#setCurrent(launch);
    if (this.#slots.playingMiniGame && !(await this.#endMiniGame(launch))) return;
    if (!this.#isCurrent(launch)) return;
    if (launch.demo) return this.#openDemo(launch);
    if (!this.#globalVars.user.logged && !(await this.#login(launch))) return;
    if (this.#isCurrent(launch)) await this.#checkAndStart(launch);
  }

  /**
   * Creates a session with these limits, and starts the game in it. Returns whether the game has started; if not, the
   * user has seen a message.
   */
  async playWithLimits(launch: GameLaunch, config: SlotSessionConfig): Promise<boolean> {
    this.#setCurrent(launch);
    const { state, reply } = await this.#session.begin(launch.game, config);
    if (reply?.CanPlay) return this.#open(launch);
    if (state === 'lost') await this.#prompts.inform('Error', 'slotsessionKO');
    if (state === 'answered')
      await this.#prompts.confirm({ header: 'Error', message: 'Error al crear sesión de slots' });
    return false;
  }

  /** Navigation cancels the launch, except when the login reloads a casino page, or a bonus offer opens by itself. */
  #cancelOnLeave(page: PageName): void {
    if (page === 'PlaytechIframePage') return;
    if (!this.#launchAfterLogin || !isCasinoPage(page)) this.#launch = undefined;
  }

  #setCurrent(launch: GameLaunch): void {
    this.#launch = launch;
    this.#customer = this.#globalVars.user;
  }

  #isCurrent(launch: GameLaunch): boolean {
    return this.#launch === launch && this.#customer === this.#globalVars.user;
  }

  async #endMiniGame(launch: GameLaunch): Promise<boolean> {
    const dialog = {
      header: 'Mini Juego',
      message: 'Para poder jugar a este juego, se cerrará la sesión de Mini casino',
      ok: 'Cerrar Sesión',
      cancel: 'Cancelar',
    } as const;
    if (!(await this.#prompts.confirm(dialog, () => this.#isCurrent(launch)))) return false;
    const closed = fromEventPattern(
      (handler) => this.#events.subscribe('minigame:closeFromSlots', () => handler()),
      (_handler, unsubscribe: () => void) => unsubscribe(),
    );
    const ended = firstValueFrom(race(closed, timer(closeTimeoutMs)));
    this.#events.publish('minigame:askclose');
    await ended;
    this.#slots.playingMiniGame = false;
    return true;
  }

  /**
   * Opens the login dialog. Resolves to true after a login, when its messages are closed and the page has been
   * reloaded.
   */
  async #login(launch: GameLaunch): Promise<boolean> {
    this.#launchAfterLogin = launch;
    const { promise: ended, resolve: end } = Promise.withResolvers<boolean>();
    const unsubscribe = this.#events.subscribe('user:login', () => end(true));
    this.#globalVars.rootScope.openLogin(() => {
      if (!this.#globalVars.user.logged) end(false);
    });
    const isLoggedIn = await ended;
    unsubscribe();
    // The login reloads the pages.
    if (isLoggedIn) await this.#globalVars.gNav.settled();
    // The customer may have clicked another game in the meantime.
    if (this.#launchAfterLogin === launch) this.#launchAfterLogin = undefined;
    return isLoggedIn;
  }

  async #checkAndStart(launch: GameLaunch, previous?: LaunchDecision): Promise<void> {
    const isCasino = isCasinoGame(launch.game);
    const tablesDuringSlots = this.#globalVars.licenseType === LicenseType.Mexico;
    const inTournament = launch.tournamentId !== undefined;
    if (!inTournament) this.#trackAttempt(launch, launch.fromDetail ? 'detail' : 'lobby');
    await this.#session.settled();
    const { state, reply: answer } = await this.#users.request(checkSession(isCasino));
    if (state === 'ended' || !this.#isCurrent(launch)) return;
    const decision = decideLaunch(answer, { isCasino, tablesDuringSlots, inTournament });
    switch (decision) {
      case 'start':
        if (!isCasino) this.#session.resume();
        return void (await this.#open(launch));
      case 'endSlotsFirst': {
        const isClosed = await this.#session.endForAnother();
        if (!this.#isCurrent(launch)) return;
        return void (await (isClosed ? this.#open(launch) : this.#showUnavailable()));
      }
      case 'configure':
        return this.#configure(launch);
      case 'moderation':
        if (await this.#showModeration()) await this.#configure(launch);
        return;
      case 'dailyLimit': {
        const message = answer!.Reason;
        const isRead = await this.#prompts.confirm({ header: 'Attention', messageText: message });
        if (isRead && previous !== decision && this.#isCurrent(launch))
          await this.#checkAndStart(launch, decision);
        return;
      }
      case 'closeOther':
        if (previous === decision) return this.#prompts.inform('tFail', 'noslots');
        await this.#session.close();
        if (this.#isCurrent(launch)) await this.#checkAndStart(launch, decision);
        return;
      case 'noAnswer':
        return void (await this.#prompts.confirm(gameUnavailable(this.#prompts, launch.game.Name)));
      default:
        return this.#prompts.inform('', refusalTexts[decision]);
    }
  }

  /** Starts a table game at once. For a slot, the form for the session limits opens first. */
  async #configure(launch: GameLaunch): Promise<void> {
    if (!this.#isCurrent(launch)) return;
    if (isCasinoGame(launch.game)) return void (await this.#open(launch));
    const form = await this.#globalVars.rootScope
      .openDialog('SlotsConfigPage', { launch })
      .catch(() => undefined);
    if ((await form?.closed) === true) return;
    // Closing the form cancels the launch, but the session may have been created already.
    if (this.#isCurrent(launch)) this.#launch = undefined;
    this.#session.cancel();
  }

  #showModeration(): Promise<boolean> {
    const { responsibleGaming } = licenceSites[this.#globalVars.licenseType] ?? spain;
    const keys = [
      'Juego con moderación.',
      'El uso indebido del juego y las apuestas puede causar adicción.',
      'Más info',
    ] as const;
    const [advice, warning, more] = keys.map((key) => this.#prompts.text(key));
    const link = `<a href="${siteAddress(responsibleGaming)}" target="_blank">${more}</a>`;
    const message = `<strong>${advice}</strong> ${warning}  ${link}`;
    return this.#prompts.confirm({ header: 'Attention', messageText: message });
  }

  /** Opens the game for real money, unless the launch has been cancelled. */
  async #open(launch: GameLaunch): Promise<boolean> {
    const { game, category: gameCategoryName, tournamentId } = launch;
    const isCasino = isCasinoGame(game);
    const operation = isCasino ? casinoGameAddress(game) : slotGameAddress(game);
    // With the address, the server opens a session for the table.
    if (isCasino) this.#session.stopClosing();
    const answer = this.#slots.send(operation, this.#slots.handleEnd);
    const address = await firstValueFrom(answer).catch((failure: RequestFailed) => failure);
    await restoreUserActivation();
    if (!this.#isCurrent(launch)) return false;
    if (typeof address !== 'string') {
      const message = `${this.#prompts.text('Error al iniciar sesión de')} ${isCasino ? 'casino' : 'slots'}`;
      if (!address.hasEnded) await this.#prompts.confirm({ header: 'Error', messageText: message });
      return false;
    }
    const { deviceType } = this.#globalVars;
    const url = `${address}${tournamentId ? `&tournamentId=${tournamentId}` : ''}&deviceType=${deviceType}`;
    if (!address) {
      await this.#showUnavailable();
      return false;
    }
    if (!(await this.#showGame(launch, url))) return false;
    this.#launch = undefined;
    if (isCasino) this.#globalVars.user.playingCasino = true;
    else this.#session.resume();
    this.#tracking.event(isCasino ? 'InitGameCasino' : 'InitGameSlots', {
      id: game.GameId,
      second: game.Name,
      description: game.ProviderId,
      data: { gameCategoryName },
    });
    launch.onStarted?.();
    return true;
  }

  async #openDemo(launch: GameLaunch): Promise<void> {
    if (!launch.game.DemoUrl) await this.#showUnavailable();
    else if (await this.#showGame(launch, launch.game.DemoUrl)) this.#trackAttempt(launch, 'demo');
  }

  /** Opens the game in a page, or on desktops in a separate window. Returns whether it is open. */
  async #showGame(launch: GameLaunch, url: string): Promise<boolean> {
    const { game, demo } = launch;
    if (this.#globalVars.isDesktop) return this.#window.open(url, demo) || this.#openAfterClick(launch, url);
    const { features, rootScope } = this.#globalVars;
    rootScope.openSlotsGame(url, slotsBackButtonEnabled(game.Name, features.providersGamingBB));
    return true;
  }

  /**
   * Opens the window after a click in a dialog. Browsers block windows that are not opened by a click, for example when
   * a link starts the game.
   */
  async #openAfterClick(launch: GameLaunch, url: string): Promise<boolean> {
    // The closing animation of the dialog may stop while the game covers this window, so the launch doesn't wait for it.
    const isOpen = await new Promise<boolean | undefined>((resolve, reject) => {
      const onConfirm = () => resolve(this.#window.open(url, launch.demo));
      const dialog = { message: 'gameBlocked', ok: 'play', cancel: 'tCancel', onConfirm } as const;
      const closed = this.#prompts.confirm(dialog, () => this.#isCurrent(launch));
      closed.then(() => resolve(undefined), reject);
    });
    if (isOpen === false) await this.#showUnavailable();
    return isOpen === true;
  }

  async #showUnavailable(): Promise<void> {
    await this.#prompts.confirm({
      header: 'Error',
      message: 'En estos momentos el juego no está disponible',
    });
  }

  #trackAttempt({ game }: GameLaunch, source: keyof typeof attemptEvents): void {
    this.#tracking.event(attemptEvents[source][Number(isCasinoGame(game))], {
      id: game.GameId,
      second: this.#tracking.getTrackingDevice(),
      description: game.Name,
    });
  }
}
