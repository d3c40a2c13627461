/*
 * Connects the lobby's jackpots to the vendor's SDK and to the operator's record of who has
 * joined. watch stores the list, loads the joined state and starts the feed, whose events then
 * change the amount and the joined flag on the same jackpot objects. opt shares the connection
 * with the feed. The SDK instance outlives a change of player, but the connection is made anew for
 * each one. A failed connection discards both, so that a later call starts from the beginning.
 */
import { inject, Service, untracked } from '@angular/core';
import { firstValueFrom, Subscription } from 'rxjs';
import { BaseService } from '../../core/http/base.service';
import { get, post, background } from '../../core/http/server-request';
import { LicenseType } from '../../core/licence';
import { ScriptService } from '../../core/external-scripts';
import { list, withDefault, record, text } from '../../core/read';
import { TrackingService } from '../../core/tracking/tracking.service';
import type { C_Jackpot } from './jackpot';
import { JackpotSdk, jackpotSdkScript, OptEvent, PotEvent } from './jackpot-sdk';

const folder = '/JackpotServices.AppService/api/BlueRibbonJackpot/';
/**
 * The keys must equal the names of the SDK's settings, because #create spreads this answer into
 * them.
 */
const sdkSettings = get(
  'domain',
  `${folder}GetClientApiConfiguration`,
  {},
  record({ operatorId: withDefault(text, ''), baseServiceUrl: withDefault(text, '') }),
);
const joinedJackpots = (playerLogin?: string) =>
  get(
    'domain',
    `${folder}GetPlayerJackpots`,
    { playerLogin },
    record({ jackpotIds: list(withDefault(text, '')) }),
  );
const userToken = (playerLogin?: string) => get('domain', `${folder}GetUserToken`, { playerLogin });
const guestToken = get('domain', `${folder}GetAnonymousToken`);

/** Joining and leaving a jackpot, with the names that the operator, the SDK and tracking use. */
const actions = {
  join: {
    operation: 'OptInPlayer',
    sdkMethod: 'optInPlayerToJackpotGame',
    event: 'Click_JP_Participar',
    description: 'activacion de jackpot',
  },
  leave: {
    operation: 'OptOutPlayer',
    sdkMethod: 'optOutPlayerToJackpotGame',
    event: 'Click_JP_No_Participar',
    description: 'desactivacion de jackpot',
  },
} as const;

/** The jackpots that customers in Mexico can join. A vendor runs them, and provides an SDK. */
@Service()
export class BlueRibbonService extends BaseService {
  readonly #scripts = inject(ScriptService);
  readonly #tracking = inject(TrackingService);
  #jackpots: readonly C_Jackpot[] = [];
  #joinedRequest?: Subscription;
  #sdk?: Promise<JackpotSdk>;
  /**
   * An undefined playerId here means an anonymous connection, not a missing one. Only an undefined
   * #connection means that there is none.
   */
  #connection?: { playerId?: string; sdk: Promise<JackpotSdk> };
  /** The SDK instance whose events are handled. After a failure a new instance is created. */
  #subscribedSdk?: JackpotSdk;

  get #player(): string | undefined {
    const { logged, username } = this.globalVars.user;
    return logged ? username : undefined;
  }

  /**
   * Keeps these jackpots up to date: their amounts, and whether the customer has joined them. Call it in an effect, so
   * that it runs again after a login or logout.
   */
  watch(jackpots: readonly C_Jackpot[]): void {
    if (this.globalVars.licenseType !== LicenseType.Mexico || !jackpots.length) return;
    // Read outside untracked, so that the calling effect depends on the login. Inside it, a login
    // or logout would not run the effect again.
    const player = this.#player;
    // Reactive values that are read while the requests are built must not become dependencies of
    // the calling effect, or unrelated changes would restart the feed.
    untracked(() => {
      this.#jackpots = jackpots;
      this.#loadJoined(player);
      this.#startFeed(player).catch((failure: unknown) =>
        console.error('ERROR: non overlay sdk failed initialized', failure),
      );
    });
  }

  /** Joins or leaves a jackpot: first at the vendor and, if that succeeds, at the operator. */
  async opt({ id, name, representativeGameId }: C_Jackpot, action: keyof typeof actions): Promise<void> {
    const { operation, sdkMethod, event, description } = actions[action];
    const player = this.#player;
    // A failure of the connection, the vendor or the operator ends in the catch below. The
    // caller's promise still resolves, so callers can reset their busy state after awaiting it.
    try {
      const sdk = await this.#connectedSdk(player);
      await sdk.player[sdkMethod](representativeGameId);
      const query = { playerLogin: player, representativeGameId };
      await firstValueFrom(this.send(post('domain', folder + operation, undefined, { query })));
    } catch (failure) {
      console.error(`SDK ${sdkMethod} error`, failure);
      // The vendor may have reported a change that the operator has not stored.
      return this.#loadJoined(player);
    }
    // Reached only when the vendor and the operator have both accepted the change, so failed
    // attempts are not tracked.
    this.#tracking.event(event, { id: `“JP”:${id}`, second: name, description });
    this.#loadJoined(player);
  }

  #loadJoined(player?: string): void {
    // Cancels the previous request. Its late answer could otherwise show the jackpots of the
    // player before, or the state from before a join.
    this.#joinedRequest?.unsubscribe();
    const show = (ids: readonly string[]) => {
      for (const jackpot of this.#jackpots) jackpot.userJoined = ids.includes(jackpot.id);
    };
    // Without a login nothing can be joined, so the flags are cleared at once and no request is
    // sent.
    if (player === undefined) return show([]);
    this.#joinedRequest = this.send(background(joinedJackpots(player))).subscribe({
      next: ({ jackpotIds }) => show(jackpotIds),
      error: (failure: unknown) => console.error(failure),
    });
  }

  async #startFeed(player?: string): Promise<void> {
    const sdk = await this.#connectedSdk(player);
    const { constants } = jackpotSdkScript()!;
    // Taken after the connection is ready, so the feed gets the list of the latest watch call,
    // even if an earlier call started connecting.
    const games = this.#jackpots.map(({ representativeGameId: gameId }) => ({ gameId }));
    await sdk.startGamesFeed({ games, gamesMode: constants.gamesMode.LOBBY });
    // watch runs again after a login, usually with the same SDK instance. A second set of
    // listeners would handle each event twice. There is no await between this check and the
    // assignment, so two overlapping calls cannot both pass.
    if (this.#subscribedSdk === sdk) return;
    this.#subscribedSdk = sdk;
    const { POT_STATE_CHANGED_EVENT, OPT_IN_EVENT, OPT_OUT_EVENT } = constants.events;
    sdk.events.on(POT_STATE_CHANGED_EVENT, (event: PotEvent) => this.#updateAmount(event));
    sdk.events.on(OPT_IN_EVENT, (event: OptEvent) => this.#setJoined(event, true));
    sdk.events.on(OPT_OUT_EVENT, (event: OptEvent) => this.#setJoined(event, false));
  }

  #updateAmount({ jackpotPotState: pot }: PotEvent): void {
    // Ids are compared as text: a pot id that arrives as the number 12 still matches the jackpot's
    // '12'. Events without a pot change nothing.
    for (const jackpot of this.#jackpots)
      if (pot && jackpot.potId === String(pot.potId)) jackpot.setAmount(pot.progressive);
  }

  #setJoined({ playerOptState: { gameId, playerId } }: OptEvent, hasJoined: boolean): void {
    // Skips events of another player, such as one for 'p1' that arrives after the logout, when
    // #player is undefined.
    if (playerId !== this.#player) return;
    for (const jackpot of this.#jackpots)
      if (jackpot.representativeGameId === gameId) jackpot.userJoined = hasJoined;
  }

  /** Returns the SDK, connected for this player or anonymously. After a failure the next call connects again. */
  #connectedSdk(playerId?: string): Promise<JackpotSdk> {
    // The feed and opt share a connection as long as the player stays the same. When 'p1' logs
    // out, the id changes to undefined, which differs from 'p1', so an anonymous connection
    // replaces the old one.
    if (!this.#connection || this.#connection.playerId !== playerId) {
      const connection = { playerId, sdk: this.#connect(playerId) };
      this.#connection = connection;
      connection.sdk.catch(() => {
        // A call for another player may have replaced the connection in the meantime. Only the
        // failed one may be cleared, not its successor.
        if (this.#connection === connection) this.#connection = undefined;
      });
    }
    return this.#connection.sdk;
  }

  async #connect(playerId?: string): Promise<JackpotSdk> {
    // The promise is stored, not its result, so calls that overlap while the script is loading
    // share one instance.
    this.#sdk ??= this.#create();
    try {
      const sdk = await this.#sdk;
      await sdk.connect({ playerId, currency: 'MXN' });
      return sdk;
    } catch (failure) {
      // A rejected promise kept here would make every later connection fail too.
      this.#sdk = undefined;
      throw failure;
    }
  }

  async #create(): Promise<JackpotSdk> {
    // The script is already there when a new instance is created after a failed connection.
    if (!jackpotSdkScript()) await this.#scripts.load('blueribbon');
    const settings = await firstValueFrom(this.send(background(sdkSettings)));
    return new (jackpotSdkScript()!.SdkCoreManager)({
      ...settings,
      loginAnonymousPlayer: () => firstValueFrom(this.send(background(guestToken))),
      // The player is read when the SDK calls this, not when the instance is created, because one
      // instance can serve several logins.
      loginAuthenticatedPlayer: () => firstValueFrom(this.send(background(userToken(this.#player)))),
    });
  }
}
