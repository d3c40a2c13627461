import { Service } from '@angular/core';
import { map, Observable, of } from 'rxjs';
import { BaseService } from '../../core/http/base.service';
import { serverAddress } from '../../core/http/server-bases';
import { get, background } from '../../core/http/server-request';
import type { C_LobbyGame } from '../catalogue';
import { C_Jackpot, readFeed } from './jackpot';

const lobbyJackpots = get('jackpots', 'GetLobbyJackpots', {}, readFeed);

/** Loads the jackpots that several games share. */
@Service()
export class JackpotsService extends BaseService {
  /** The jackpots with their games in this lobby. Empty where the operator has no feed. */
  getJackpots(lobby: readonly C_LobbyGame[]): Observable<C_Jackpot[]> {
    if (!serverAddress('jackpots')) return of([]);
    return this.send(background(lobbyJackpots)).pipe(
      map((feed) => feed.map((item) => new C_Jackpot(item, lobby, this.globalVars.isDesktop))),
    );
  }
}
