import { Service } from '@angular/core';
import { catchError, combineLatest, debounce, map, Observable, of, startWith, timer } from 'rxjs';
import { BaseService } from '../core/http/base.service';
import { background, type Operation } from '../core/http/server-request';
import { C_LobbyGame, forDevice, joinLobby } from './catalogue';
import { casinoGames, jackpotTickets, lobbyGames, slotsGames } from './catalogue-operations';

/** How long the lobby's own games wait for the optional lists, before they are shown without them. */
const maxDelayMs = 500;

/** Loads the games of the casino. */
@Service()
export class CatalogueService extends BaseService {
  /**
   * Loads the entries of a lobby with their games: table games when `includePt` is set, otherwise slots. The lists that
   * a lobby can do without may arrive later; the lobby is then emitted again.
   */
  getCasinoLobbyGames(includePt = false): Observable<C_LobbyGame[]> {
    const { isMobile } = this.globalVars;
    // The lobby is shown without these lists when they can't be loaded.
    const optionalList = <Entry>(operation: Operation<Entry[]>) =>
      this.send(background(operation)).pipe(
        catchError(() => of<Entry[]>([])),
        startWith(undefined),
      );
    const [tables, slots] = [casinoGames(includePt), slotsGames(includePt)];
    return combineLatest({
      entries: this.send(lobbyGames(includePt)),
      tables: includePt ? this.send(tables) : optionalList(tables),
      slots: includePt ? optionalList(slots) : this.send(slots),
      tickets: optionalList(jackpotTickets),
    }).pipe(
      debounce((loaded) => (Object.values(loaded).every(Boolean) ? of(true) : timer(maxDelayMs))),
      map(({ entries, tables = [], slots = [], tickets = [] }) => {
        const games = [...tables, ...slots].flatMap((game) => forDevice(game, isMobile) ?? []);
        return joinLobby(entries, games, tickets);
      }),
    );
  }
}
