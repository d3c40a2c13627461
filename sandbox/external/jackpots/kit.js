// The kit of the vendor who runs the jackpots of some licences: it tells how their pots grow, and lets players join.
const names = ['WIN_EVENT', 'POT_STATE_CHANGED_EVENT', 'OPT_IN_EVENT', 'OPT_OUT_EVENT'];
const events = Object.fromEntries(names.map((name) => [name, name]));

/**
 * Keeps listeners in one list and tells them about pots, which a clock requests from the server,
 * and about the player's own choices to join or leave.
 */
class SdkCoreManager {
  #settings;
  #playerId;
  #clock;
  #listeners = [];

  events = { on: (event, listener) => this.#listeners.push({ event, listener }) };
  player = {
    optInPlayerToJackpotGame: (gameId) => this.#opt(events.OPT_IN_EVENT, gameId),
    optOutPlayerToJackpotGame: (gameId) => this.#opt(events.OPT_OUT_EVENT, gameId),
  };

  constructor(settings) {
    this.#settings = settings;
  }

  async connect({ playerId }) {
    const { loginAnonymousPlayer, loginAuthenticatedPlayer } = this.#settings;
    // Without a `playerId` the login is anonymous. Such a visitor can follow the pots but can't
    // opt in or out.
    const { token } = await (playerId ? loginAuthenticatedPlayer() : loginAnonymousPlayer());
    if (!token) throw new Error('This player is not known');
    this.#playerId = playerId;
  }

  async startGamesFeed() {
    // Stops an earlier clock, so that a second start doesn't double the requests. The first news
    // comes after two seconds.
    clearInterval(this.#clock);
    this.#clock = setInterval(() => this.#tellPots(), 2000);
  }

  async #tellPots() {
    // A lost connection or an error status counts as an empty list; the next tick tries again.
    const answer = await fetch(`${this.#settings.baseServiceUrl}/pots`).catch(() => undefined);
    for (const jackpotPotState of answer?.ok ? await answer.json() : [])
      this.#tell(events.POT_STATE_CHANGED_EVENT, { jackpotPotState });
  }

  async #opt(event, gameId) {
    if (!this.#playerId) throw new Error('Only players can do that');
    // Nothing is sent to the server here. Opting in or out only informs the listeners.
    this.#tell(event, { playerOptState: { gameId, gameName: '', playerId: this.#playerId } });
  }

  #tell(event, news) {
    for (const one of this.#listeners) if (one.event === event) one.listener(news);
  }
}

globalThis.BlueRibbon = { SdkCoreManager, constants: { events, gamesMode: { LOBBY: 'lobby' } } };
