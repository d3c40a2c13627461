import { Service } from '@angular/core';
import { forkJoin, map, Observable, take } from 'rxjs';
import { BaseService } from '../frame/http/base.service';
import { atBest } from '../frame/http/at-best';
import { unasked } from '../frame/http/server-request';
import { C_LobbyGame, forDevice, joinLobby } from './catalogue';
import { casinoGames, jackpotTickets, lobbyGames, slotsGames } from './catalogue-operations';

/** Knows the games of the casino. */
@Service()
export class CatalogueService extends BaseService {
  /** The entries of a lobby, with their games: the casino's tables, or the slots. */
  getCasinoLobbyGames(includePt = false): Observable<C_LobbyGame[]> {
    const { isMobile } = this.globalVars;
    return forkJoin({
      entries: this.send(lobbyGames(includePt)),
      tables: this.send(casinoGames(includePt)),
      slots: this.send(slotsGames(includePt)),
      // A lobby without them is still a lobby.
      tickets: this.send(unasked(jackpotTickets)).pipe(atBest([]), take(1)),
    }).pipe(
      map(({ entries, tables, slots, tickets }) => {
        const games = [...tables, ...slots].flatMap((game) => forDevice(game, isMobile) ?? []);
        return joinLobby(entries, games, tickets);
      }),
    );
  }
}
