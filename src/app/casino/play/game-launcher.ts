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
import { NativePlatform } from '../../platform/native-platform';
import type { PageName } from '../../platform/page-name';
import { isForGames } from '../../platform/route-table';
import { CasinoGame, isCasinoGame } from '../catalogue';
import { slotsBackButtonEnabled } from '../game-names';
import { GameWindow } from '../game-window';
import { notOpened } from '../not-opened';
import { casinoGameAddress, checkSession, slotGameAddress, SlotSessionConfig } from '../session-operations';
import { SlotsService } from '../slots.service';
import { Prompts } from '../../core/prompts';
import { Verdict, verdictOn } from './session-verdict';
import { SlotSession } from './slot-session';

/** One game that the customer has pressed. It is played once at the most, and only while he still waits for it. */
export interface Wish {
  readonly game: Pick<CasinoGame, 'GameId' | 'Name' | 'ProviderId' | 'GameType' | 'DemoUrl'>;
  /** Where in the casino he has found it, for tracking. */
  readonly category?: string;
  readonly tournamentId?: string | number;
  readonly demo?: boolean;
  /** Chosen after reading about it. */
  readonly fromDetail?: boolean;
  /** Told once the game plays for money. */
  readonly started?: () => void;
}

/** So long the drawer may take to end its game. */
const patience = 3000;

/** How tracking tells the attempts apart: slots and casino games. */
const attempts = {
  demo: ['AccessToGameSlotsDemo', 'AccessToGameCasinoDemo'],
  detail: ['AccessToGameSlotsFromDetail', 'AccessToGameCasinoFromDetail'],
  lobby: ['AccessToGameSlots', 'AccessToGameCasino'],
} as const;

const sites: Partial<Record<LicenseType, { responsibleGaming: string }>> = {
  [LicenseType.Mexico]: mexico,
  [LicenseType.Colombia]: colombia,
  [LicenseType.Panama]: panama,
};

const refusals = { restricted: 'accessSlots', noSlots: 'noslots', noCasino: 'noCasino' } as const;

/**
 * Leads from the press on a game to the game: past the login, the mini game that is still open, the server's word and
 * the limits of the session. Whatever the customer does in between, such as leaving the page or pressing another game,
 * ends the earlier wish.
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
  readonly #platform = inject(NativePlatform);
  #wish: Wish | undefined;
  /** Whose wish it is: a logout ends it. */
  #customer: C_User | undefined;
  #waitsForLogin: Wish | undefined;

  constructor() {
    this.#globalVars.gNav.entering.subscribe(({ name }) => this.#forgetBefore(name));
  }

  /** Whether a page of the casino may be left; `within` are the pages that belong to it. */
  mayLeaveFor(target: PageName, within?: readonly PageName[]): Promise<boolean> {
    this.#forgetBefore(target);
    return this.#session.mayLeaveFor(target, within);
  }

  async play(wish: Wish): Promise<void> {
    this.#take(wish);
    if (this.#slots.playingMiniGame && !(await this.#endMiniGame(wish))) return;
    if (!this.#isWanted(wish)) return;
    if (wish.demo) return this.#openDemo(wish);
    if (!this.#globalVars.user.logged && !(await this.#login(wish))) return;
    if (this.#isWanted(wish)) await this.#check(wish);
  }

  /** Opens a session with these limits, and the game in it. Answers whether it plays; if not, the customer is told. */
  async playWithLimits(wish: Wish, config: SlotSessionConfig): Promise<boolean> {
    this.#take(wish);
    const { state, reply } = await this.#session.begin(wish.game, config);
    if (reply?.CanPlay) return this.#open(wish);
    if (state === 'lost') await this.#prompts.inform('Error', 'slotsessionKO');
    if (state === 'answered')
      await this.#prompts.confirm({ header: 'Error', message: 'Error al crear sesión de slots' });
    return false;
  }

  /** Whoever goes elsewhere no longer waits for a game; but the login itself builds the page anew. */
  #forgetBefore(page: PageName): void {
    if (!this.#waitsForLogin || !isForGames(page)) this.#wish = undefined;
  }

  #take(wish: Wish): void {
    this.#wish = wish;
    this.#customer = this.#globalVars.user;
  }

  #isWanted(wish: Wish): boolean {
    return this.#wish === wish && this.#customer === this.#globalVars.user;
  }

  async #endMiniGame(wish: Wish): Promise<boolean> {
    const question = {
      header: 'Mini Juego',
      message: 'Para poder jugar a este juego, se cerrará la sesión de Mini casino',
      ok: 'Cerrar Sesión',
      cancel: 'Cancelar',
    } as const;
    if (!(await this.#prompts.confirm(question, () => this.#isWanted(wish)))) return false;
    const closed = fromEventPattern(
      (handler) => this.#events.subscribe('minigame:closeFromSlots', () => handler()),
      (_handler, unsubscribe: () => void) => unsubscribe(),
    );
    const ended = firstValueFrom(race(closed, timer(patience)));
    this.#events.publish('minigame:askclose');
    await ended;
    this.#slots.playingMiniGame = false;
    return true;
  }

  /** Answers whether the customer has logged in, once he has read what greets him and his page is there again. */
  async #login(wish: Wish): Promise<boolean> {
    this.#waitsForLogin = wish;
    const { promise: ended, resolve: end } = Promise.withResolvers<boolean>();
    const unsubscribe = this.#events.subscribe('user:login', () => end(true));
    this.#globalVars.rootScope.openLogin(() => {
      if (!this.#globalVars.user.logged) end(false);
    });
    const isLoggedIn = await ended;
    unsubscribe();
    // The login opens the pages anew.
    if (isLoggedIn) await this.#globalVars.gNav.settled();
    // Another game may have been pressed since.
    if (this.#waitsForLogin === wish) this.#waitsForLogin = undefined;
    return isLoggedIn;
  }

  async #check(wish: Wish, before?: Verdict): Promise<void> {
    const isCasino = isCasinoGame(wish.game);
    const besideSlots = this.#globalVars.licenseType === LicenseType.Mexico;
    const inTournament = wish.tournamentId !== undefined;
    if (!inTournament) this.#trackAttempt(wish, wish.fromDetail ? 'detail' : 'lobby');
    await this.#session.settled();
    const { state, reply: answer } = await this.#users.request(checkSession(isCasino));
    if (state === 'ended' || !this.#isWanted(wish)) return;
    const verdict = verdictOn(answer, { isCasino, besideSlots, inTournament });
    switch (verdict) {
      case 'start':
        if (!isCasino) this.#session.goOn();
        return void this.#open(wish);
      case 'endSlotsFirst': {
        const isFree = await this.#session.endForAnother();
        if (!this.#isWanted(wish)) return;
        return void (isFree ? this.#open(wish) : this.#tellUnavailable());
      }
      case 'configure':
        return this.#configure(wish);
      case 'moderation':
        if (await this.#moderate()) await this.#configure(wish);
        return;
      case 'dailyLimit': {
        const message = answer!.Reason;
        const read = await this.#prompts.confirm({ header: 'Attention', message });
        if (read && before !== verdict && this.#isWanted(wish)) await this.#check(wish, verdict);
        return;
      }
      case 'closeOther':
        if (before === verdict) return void this.#prompts.inform('tFail', 'noslots');
        await this.#session.close();
        if (this.#isWanted(wish)) await this.#check(wish, verdict);
        return;
      case 'noAnswer':
        return void this.#prompts.confirm(notOpened(this.#prompts, wish.game.Name));
      default:
        return void this.#prompts.inform('', refusals[verdict]);
    }
  }

  /** Tables start at once; a slot gets its limits first. */
  async #configure(wish: Wish): Promise<void> {
    if (!this.#isWanted(wish)) return;
    if (isCasinoGame(wish.game)) return void this.#open(wish);
    const form = await this.#globalVars.rootScope
      .openDialog('SlotsConfigPage', { wish })
      .catch(() => undefined);
    if ((await form?.closed) === true) return;
    // Whoever closes the form no longer wants to play. The session may have begun, though.
    if (this.#isWanted(wish)) this.#wish = undefined;
    this.#session.giveUp();
  }

  #moderate(): Promise<boolean> {
    const { responsibleGaming } = sites[this.#globalVars.licenseType] ?? spain;
    const [advice, warning, more] = [
      'Juego con moderación.',
      'El uso indebido del juego y las apuestas puede causar adicción.',
      'Más info',
    ].map((text) => this.#prompts.text(text));
    const link = `<a href="${siteAddress(responsibleGaming)}" target="_blank">${more}</a>`;
    const message = `<strong>${advice}</strong> ${warning}  ${link}`;
    return this.#prompts.confirm({ header: 'Attention', message });
  }

  /** Opens the game for real money, if the customer still waits for it. */
  async #open(wish: Wish): Promise<boolean> {
    const { game, category: gameCategoryName, tournamentId } = wish;
    const isCasino = isCasinoGame(game);
    const operation = isCasino ? casinoGameAddress(game) : slotGameAddress(game);
    const answer = this.#slots.send(operation, this.#slots.handleEnd);
    const address = await firstValueFrom(answer).catch((failure: RequestFailed) => failure);
    if (!this.#isWanted(wish)) return false;
    if (typeof address !== 'string') {
      const message = `${this.#prompts.text('Error al iniciar sesión de')} ${isCasino ? 'casino' : 'slots'}`;
      if (!address.hasEnded) await this.#prompts.confirm({ header: 'Error', message });
      return false;
    }
    const { deviceType } = this.#globalVars;
    const url = `${address}${tournamentId ? `&tournamentId=${tournamentId}` : ''}&deviceType=${deviceType}`;
    if (!address) {
      await this.#tellUnavailable();
      return false;
    }
    if (!(await this.#show(wish, url))) return false;
    this.#wish = undefined;
    if (isCasino) this.#globalVars.user.playingCasino = true;
    else this.#session.goOn();
    this.#tracking.event(isCasino ? 'InitGameCasino' : 'InitGameSlots', {
      id: game.GameId,
      second: game.Name,
      description: game.ProviderId,
      data: { gameCategoryName },
    });
    wish.started?.();
    return true;
  }

  async #openDemo(wish: Wish): Promise<void> {
    if (!wish.game.DemoUrl) await this.#tellUnavailable();
    else if (await this.#show(wish, wish.game.DemoUrl)) this.#trackAttempt(wish, 'demo');
  }

  /** Opens the game in a page, or on desktops in a window. Answers whether it is open. */
  async #show(wish: Wish, url: string): Promise<boolean> {
    const { game, demo } = wish;
    if (this.#globalVars.isDesktop) return this.#window.open(url, demo) || this.#openOnPress(wish, url);
    this.#platform.hideStatusBar();
    this.#platform.unlockOrientation();
    const { features, rootScope } = this.#globalVars;
    rootScope.openSlotsGame(url, slotsBackButtonEnabled(game.Name, features.providersGamingBB));
    return true;
  }

  /** Browsers block a window that opens without a press, such as that of a game which a link starts. */
  async #openOnPress(wish: Wish, url: string): Promise<boolean> {
    const question = { message: 'gameBlocked', ok: 'play', cancel: 'tCancel' } as const;
    const isPressed = await this.#prompts.confirm(question, () => this.#isWanted(wish));
    if (!isPressed) return false;
    if (this.#window.open(url, wish.demo)) return true;
    await this.#tellUnavailable();
    return false;
  }

  async #tellUnavailable(): Promise<void> {
    await this.#prompts.confirm({
      header: 'Error',
      message: 'En estos momentos el juego no está disponible',
    });
  }

  #trackAttempt({ game }: Wish, way: keyof typeof attempts): void {
    this.#tracking.event(attempts[way][Number(isCasinoGame(game))], {
      id: game.GameId,
      second: this.#tracking.getTrackingDevice(),
      description: game.Name,
    });
  }
}
