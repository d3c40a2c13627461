import { amountOf, gamesOf, jackpots, provider } from '../casino/jackpots.ts';
import type { Jackpot } from '../casino/jackpots.ts';
import type { Call, Operations } from '../operator.ts';
import type { World } from '../world.ts';
import { tokenOf } from './bets.ts';
import { privately } from './privately.ts';

/** In Mexico a vendor runs the jackpots, and customers join them. */
const customersJoin = ({ licence }: World) => licence.name === 'mexico';
const potOf = ({ id }: Jackpot) => `pot-${id}`;

const feed = ({ world }: Call) =>
  jackpots.map((jackpot) => ({
    jackpotInfo: {
      jackpotId: jackpot.id,
      jackpotName: jackpot.name,
      jackpotDescription: `Crece con cada jugada en los juegos de ${jackpot.name}.`,
      games: gamesOf(jackpot).map((gameId) => ({ gameId })),
      currentAmount: amountOf(jackpot, world.licence.unit, world.now()),
      potId: customersJoin(world) ? potOf(jackpot) : undefined,
      jackpotProvider: provider,
    },
    uiInfo: {
      imageUrl: `/lobby_tiles/jackpot_${jackpot.id}.svg`,
      backgroundImageUrl: `/lobby_tiles/jackpot_${jackpot.id}_background.svg`,
      termsAndConditionsUrl: `/web/es/jackpots/${jackpot.name.toLowerCase().replaceAll(' ', '-')}`,
    },
  }));

/** The customer joins a jackpot, or leaves it, under the game that stands for it. */
const opt = (joins: boolean) =>
  privately((customer, { query }) => {
    const found = jackpots.find((jackpot) => gamesOf(jackpot)[0] === query.representativeGameId);
    if (!found) return { success: false };
    const others = customer.joinedJackpots.filter((id) => id !== found.id);
    customer.joinedJackpots = joins ? [...others, found.id] : others;
    return { success: true };
  });

const ribbon = '/JackpotServices.AppService/api/BlueRibbonJackpot';

export const jackpotOperations: Operations = {
  'GET /JackpotServices.AppService/api/NewJackpot/GetLobbyJackpots': feed,
  [`GET ${ribbon}/GetClientApiConfiguration`]: ({ origin }) => ({
    operatorId: 'tolvan-mx',
    baseServiceUrl: `${origin}/jackpots`,
  }),
  [`GET ${ribbon}/GetPlayerJackpots`]: privately(({ joinedJackpots: jackpotIds }) => ({ jackpotIds })),
  [`GET ${ribbon}/GetUserToken`]: privately((customer) => ({ token: tokenOf(customer) })),
  [`GET ${ribbon}/GetAnonymousToken`]: () => ({ token: 'visitor' }),
  [`POST ${ribbon}/OptInPlayer`]: opt(true),
  [`POST ${ribbon}/OptOutPlayer`]: opt(false),

  // What the vendor's kit asks its own servers.
  'GET /jackpots/pots': ({ world }) =>
    jackpots.map((jackpot) => ({
      potId: potOf(jackpot),
      progressive: amountOf(jackpot, world.licence.unit, world.now()),
    })),
};
