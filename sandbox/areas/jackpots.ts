/*
 * Answers requests about jackpots, both for the lobby and for the SDK of a vendor. The lobby list
 * and the list of pots take their amounts from the same function, with the same unit and clock, so
 * they agree at any given time. Opting in or out changes the ids stored on the customer, which the
 * list of the player's jackpots then reads back.
 */
import { amountOf, gamesOf, jackpots, provider } from '../casino/jackpots.ts';
import type { Jackpot } from '../casino/jackpots.ts';
import type { Call, Operations } from '../operator.ts';
import type { World } from '../world.ts';
import { tokenOf } from './bets.ts';
import { requiresLogin } from './requires-login.ts';

/** In Mexico a vendor runs the jackpots, and customers must opt in. */
const needsOptIn = ({ licence }: World) => licence.name === 'mexico';
/**
 * Joins the two lists: the lobby shows this id and the list of pots repeats it, so both must build
 * it here. An id of 3 gives pot-3.
 */
const potOf = ({ id }: Jackpot) => `pot-${id}`;

const lobbyJackpots = ({ world }: Call) =>
  jackpots.map((jackpot) => ({
    jackpotInfo: {
      jackpotId: jackpot.id,
      jackpotName: jackpot.name,
      jackpotDescription: `Crece con cada jugada en los juegos de ${jackpot.name}.`,
      games: gamesOf(jackpot).map((gameId) => ({ gameId })),
      currentAmount: amountOf(jackpot, world.licence.unit, world.now()),
      potId: needsOptIn(world) ? potOf(jackpot) : undefined,
      jackpotProvider: provider,
    },
    uiInfo: {
      imageUrl: `/lobby_tiles/jackpot_${jackpot.id}.svg`,
      backgroundImageUrl: `/lobby_tiles/jackpot_${jackpot.id}_background.svg`,
      termsAndConditionsUrl: `/web/es/jackpots/${jackpot.name.toLowerCase().replaceAll(' ', '-')}`,
    },
  }));

/** Opts the customer in to a jackpot, or out of it. The request identifies the jackpot by its first game. */
const optIn = (joins: boolean) =>
  requiresLogin((customer, { query }) => {
    // Only the first game of a jackpot identifies it, so the order that gamesOf returns matters. A
    // later game of the same jackpot finds nothing.
    const found = jackpots.find((jackpot) => gamesOf(jackpot)[0] === query.representativeGameId);
    if (!found) return { success: false };
    // Taking the id out first keeps it from being listed twice when a customer opts in again, and
    // makes opting out of a jackpot he never joined succeed without effect.
    const others = customer.joinedJackpots.filter((id) => id !== found.id);
    customer.joinedJackpots = joins ? [...others, found.id] : others;
    return { success: true };
  });

const ribbon = '/JackpotServices.AppService/api/BlueRibbonJackpot';

export const jackpotOperations: Operations = {
  'GET /JackpotServices.AppService/api/NewJackpot/GetLobbyJackpots': lobbyJackpots,
  // The base URL is this server's own origin plus /jackpots, which leads the SDK to the operation
  // for pots at the end of this list.
  [`GET ${ribbon}/GetClientApiConfiguration`]: ({ origin }) => ({
    operatorId: 'tolvan-mx',
    baseServiceUrl: `${origin}/jackpots`,
  }),
  [`GET ${ribbon}/GetPlayerJackpots`]: requiresLogin(({ joinedJackpots: jackpotIds }) => ({ jackpotIds })),
  [`GET ${ribbon}/GetUserToken`]: requiresLogin((customer) => ({ token: tokenOf(customer) })),
  // Needs no login, unlike GetUserToken, and gives the same token to everyone.
  [`GET ${ribbon}/GetAnonymousToken`]: () => ({ token: 'visitor' }),
  [`POST ${ribbon}/OptInPlayer`]: optIn(true),
  [`POST ${ribbon}/OptOutPlayer`]: optIn(false),

  // The operation that the vendor's SDK calls on its own servers.
  'GET /jackpots/pots': ({ world }) =>
    jackpots.map((jackpot) => ({
      potId: potOf(jackpot),
      progressive: amountOf(jackpot, world.licence.unit, world.now()),
    })),
};
