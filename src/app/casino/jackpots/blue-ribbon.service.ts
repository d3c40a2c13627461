import { inject, Service, untracked } from '@angular/core';
import { firstValueFrom, Subscription } from 'rxjs';
import { BaseService } from '../../core/http/base.service';
import { get, post, background } from '../../core/http/server-request';
import { LicenseType } from '../../core/licence';
import { ScriptService } from '../../core/external-scripts';
import { list, withDefault, record, text } from '../../core/read';
import { TrackingService } from '../../core/tracking/tracking.service';
import type { C_Jackpot } from './jackpot';
import { JackpotKit, jackpotKitScript, OptEvent, PotEvent } from './jackpot-kit';

const folder = '/JackpotServices.AppService/api/BlueRibbonJackpot/';
const kitSettings = get(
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

/** What the customer does with a jackpot: how the operator, the kit and tracking call it. */
const steps = {
  join: {
    operation: 'OptInPlayer',
    ofKit: 'optInPlayerToJackpotGame',
    event: 'Click_JP_Participar',
    description: 'activacion de jackpot',
  },
  leave: {
    operation: 'OptOutPlayer',
    ofKit: 'optOutPlayerToJackpotGame',
    event: 'Click_JP_No_Participar',
    description: 'desactivacion de jackpot',
  },
} as const;

/** The jackpots that customers in Mexico join. A vendor runs them, and tells of them through a kit of his own. */
@Service()
export class BlueRibbonService extends BaseService {
  readonly #scripts = inject(ScriptService);
  readonly #tracking = inject(TrackingService);
  #jackpots: readonly C_Jackpot[] = [];
  #joined?: Subscription;
  #kit?: Promise<JackpotKit>;
  #connection?: { playerId?: string; kit: Promise<JackpotKit> };
  /** The kit that is listened to: after a failure there is another. */
  #heard?: JackpotKit;

  get #player(): string | undefined {
    const { logged, username } = this.globalVars.user;
    return logged ? username : undefined;
  }

  /**
   * Keeps the amounts of these jackpots up to date, and whether the customer takes part in them. An effect calls it
   * again for the next customer.
   */
  follow(jackpots: readonly C_Jackpot[]): void {
    if (this.globalVars.licenseType !== LicenseType.Mexico || !jackpots.length) return;
    const player = this.#player;
    untracked(() => {
      this.#jackpots = jackpots;
      this.#lookWhatIsJoined(player);
      this.#startFeed(player).catch((failure: unknown) =>
        console.error('ERROR: non overlay sdk failed initialized', failure),
      );
    });
  }

  /** The vendor has to agree before the operator is told. */
  async opt({ id, name, representativeGameId }: C_Jackpot, step: keyof typeof steps): Promise<void> {
    const { operation, ofKit, event, description } = steps[step];
    const player = this.#player;
    try {
      const kit = await this.#connected(player);
      await kit.player[ofKit](representativeGameId);
      const query = { playerLogin: player, representativeGameId };
      await firstValueFrom(this.send(post('domain', folder + operation, undefined, { query })));
    } catch (failure) {
      return console.error(`SDK ${ofKit} error`, failure);
    }
    this.#tracking.event(event, { id: `“JP”:${id}`, second: name, description });
    this.#lookWhatIsJoined(player);
  }

  #lookWhatIsJoined(player?: string): void {
    this.#joined?.unsubscribe();
    const show = (ids: readonly string[]) => {
      for (const jackpot of this.#jackpots) jackpot.userJoined = ids.includes(jackpot.id);
    };
    if (player === undefined) return show([]);
    this.#joined = this.send(background(joinedJackpots(player))).subscribe({
      next: ({ jackpotIds }) => show(jackpotIds),
      error: (failure: unknown) => console.error(failure),
    });
  }

  async #startFeed(player?: string): Promise<void> {
    const kit = await this.#connected(player);
    const { constants } = jackpotKitScript()!;
    const games = this.#jackpots.map(({ representativeGameId: gameId }) => ({ gameId }));
    await kit.startGamesFeed({ games, gamesMode: constants.gamesMode.LOBBY });
    if (this.#heard === kit) return;
    this.#heard = kit;
    const { POT_STATE_CHANGED_EVENT, OPT_IN_EVENT, OPT_OUT_EVENT } = constants.events;
    kit.events.on(POT_STATE_CHANGED_EVENT, (event: PotEvent) => this.#grow(event));
    kit.events.on(OPT_IN_EVENT, (event: OptEvent) => this.#mark(event, true));
    kit.events.on(OPT_OUT_EVENT, (event: OptEvent) => this.#mark(event, false));
  }

  #grow({ jackpotPotState: pot }: PotEvent): void {
    for (const jackpot of this.#jackpots)
      if (pot && jackpot.potId === String(pot.potId)) jackpot.grow(pot.progressive);
  }

  #mark({ playerOptState: { gameId, playerId } }: OptEvent, hasJoined: boolean): void {
    if (playerId !== this.#player) return;
    for (const jackpot of this.#jackpots)
      if (jackpot.representativeGameId === gameId) jackpot.userJoined = hasJoined;
  }

  /** The kit, connected for the customer or for a visitor. After a failure the next call begins anew. */
  #connected(playerId?: string): Promise<JackpotKit> {
    if (!this.#connection || this.#connection.playerId !== playerId) {
      const connection = { playerId, kit: this.#connect(playerId) };
      this.#connection = connection;
      connection.kit.catch(() => {
        if (this.#connection === connection) this.#connection = undefined;
      });
    }
    return this.#connection.kit;
  }

  async #connect(playerId?: string): Promise<JackpotKit> {
    this.#kit ??= this.#create();
    try {
      const kit = await this.#kit;
      await kit.connect({ playerId, currency: 'MXN' });
      return kit;
    } catch (failure) {
      this.#kit = undefined;
      throw failure;
    }
  }

  async #create(): Promise<JackpotKit> {
    if (!jackpotKitScript()) await this.#scripts.load('blueribbon');
    const settings = await firstValueFrom(this.send(background(kitSettings)));
    return new (jackpotKitScript()!.SdkCoreManager)({
      ...settings,
      loginAnonymousPlayer: () => firstValueFrom(this.send(background(guestToken))),
      loginAuthenticatedPlayer: () => firstValueFrom(this.send(background(userToken(this.#player)))),
    });
  }
}
