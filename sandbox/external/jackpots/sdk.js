// Simulates the SDK of the jackpot vendor: it reports the amounts of the jackpots, and players opt in and out with it.
const names = ['WIN_EVENT', 'POT_STATE_CHANGED_EVENT', 'OPT_IN_EVENT', 'OPT_OUT_EVENT'];
const events = Object.fromEntries(names.map((name) => [name, name]));

class SdkCoreManager {
  #settings;
  #playerId;
  #timer;
  #listeners = [];

  /**
   * The arrow functions in these fields keep `this`, so callers can pass `on` or the opt functions
   * around on their own and still reach the private members.
   */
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
    const { token } = await (playerId ? loginAuthenticatedPlayer() : loginAnonymousPlayer());
    // Throws before the id is stored, so a first login that yields no token leaves opting in and
    // out refused.
    if (!token) throw new Error('This player is not known');
    this.#playerId = playerId;
  }

  async startGamesFeed() {
    clearInterval(this.#timer);
    this.#timer = setInterval(() => this.#reportAmounts(), 2000);
  }

  async #reportAmounts() {
    const answer = await fetch(`${this.#settings.baseServiceUrl}/pots`).catch(() => undefined);
    // Listeners get one event for each pot, not one for the whole list. For a reply with three
    // pots, each listener of this event is called three times.
    for (const jackpotPotState of answer?.ok ? await answer.json() : [])
      this.#emit(events.POT_STATE_CHANGED_EVENT, { jackpotPotState });
  }

  async #opt(event, gameId) {
    // The method is async, so callers see this error as a rejected promise and not as an exception
    // at the call.
    if (!this.#playerId) throw new Error('Only players can do that');
    this.#emit(event, { playerOptState: { gameId, gameName: '', playerId: this.#playerId } });
  }

  #emit(event, data) {
    for (const one of this.#listeners) if (one.event === event) one.listener(data);
  }
}

globalThis.BlueRibbon = { SdkCoreManager, constants: { events, gamesMode: { LOBBY: 'lobby' } } };
