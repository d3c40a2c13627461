/*
 * Lists the slot tournaments and their scores. Both are worked out at each request from the
 * world's time and customers, so nothing is stored here. The id in the list comes back as
 * `occurenceId` when the application asks for the scores.
 */
import { gameId } from '../casino/games.ts';
import { freeRounds, pointsOf, simulatedPlayers, tournamentOf, tournaments } from '../casino/tournaments.ts';
import type { Call, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';

const list = ({ world }: Call) =>
  tournaments(world.now()).map(({ id, mobile, name, start, end, game }) => ({
    occurenceId: id,
    name,
    startDate: serverDate(start),
    endDate: serverDate(end),
    channels: mobile ? 'Mobile' : 'PC',
    game: {
      GameId: gameId(game, mobile),
      ProvId: game.provider.id,
      Name: `${game.provider.prefix} ${game.name}`,
      GameName: game.name,
    },
    prizeShares: freeRounds.map((rounds, index) => ({ placement: index + 1, freeRounds: rounds })),
  }));

/** The scores of a tournament, unsorted. */
function leaderBoard({ query, world }: Call) {
  const tournament = tournamentOf(query.occurenceId ?? '');
  // Customers without points do not appear on the board.
  const customers = world.customers
    .map((customer) => ({ userName: customer.username, score: pointsOf(customer, tournament) }))
    .filter(({ score }) => score > 0);
  // The simulated players depend on the current time, so the board can differ between two
  // requests.
  return [...customers, ...simulatedPlayers(tournament, world.now())];
}

export const slotTournaments: Operations = {
  'GET /tvexonlinecasinobonuses/home/GetTournaments': list,
  'GET /tvexonlinecasinobonuses/home/GetLeaderBoard': leaderBoard,
};
