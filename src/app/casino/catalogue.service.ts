import { Service } from '@angular/core';
import { catchError, combineLatest, debounce, map, Observable, of, startWith, timer } from 'rxjs';
import { BaseService } from '../core/http/base.service';
import { background, type Operation } from '../core/http/server-request';
import { C_LobbyGame, forDevice, joinLobby } from './catalogue';
import { casinoGames, jackpotTickets, lobbyGames, slotsGames } from './catalogue-operations';

/** In milliseconds. */
const patience = 500;

/** Knows the games of the casino. */
@Service()
export class CatalogueService extends BaseService {
  /**
   * The entries of a lobby, with their games: the casino's tables, or the slots. Once these are there, they wait for the
   * rest only a moment; what comes later follows.
   */
  getCasinoLobbyGames(includePt = false): Observable<C_LobbyGame[]> {
    const { isMobile } = this.globalVars;
    // A lobby without them is still a lobby.
    const beside = <Entry>(operation: Operation<Entry[]>) =>
      this.send(background(operation)).pipe(
        catchError(() => of<Entry[]>([])),
        startWith(undefined),
      );
    const [tables, slots] = [casinoGames(includePt), slotsGames(includePt)];
    return combineLatest({
      entries: this.send(lobbyGames(includePt)),
      tables: includePt ? this.send(tables) : beside(tables),
      slots: includePt ? beside(slots) : this.send(slots),
      tickets: beside(jackpotTickets),
    }).pipe(
      debounce((come) => (Object.values(come).every(Boolean) ? of(true) : timer(patience))),
      map(({ entries, tables = [], slots = [], tickets = [] }) => {
        const games = [...tables, ...slots].flatMap((game) => forDevice(game, isMobile) ?? []);
        return joinLobby(entries, games, tickets);
      }),
    );
  }
}
