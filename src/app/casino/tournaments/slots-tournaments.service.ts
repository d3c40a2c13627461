import { Service } from '@angular/core';
import { map, noop, Observable, tap } from 'rxjs';
import { attempt } from '../../core/attempt';
import { BaseService } from '../../core/http/base.service';
import { get, background } from '../../core/http/server-request';
import { list, withDefault, text } from '../../core/read';
import { reactive } from '../../core/reactive';
import { deviceStore } from '../../core/storage';
import { slotsGames } from '../catalogue-operations';
import { filterTournaments } from './filter-tournament';
import { withStateAt, readScores, readTournaments, Score, SlotTournament } from './slot-tournament';

const tournaments = get('casinoBonuses', '/home/GetTournaments', {}, readTournaments);
const leaderBoard = (occurenceId: string) =>
  get('casinoBonuses', '/home/GetLeaderBoard', { occurenceId }, readScores);

const joinedKey = 'slot_tournaments';

/**
 * Loads the slot tournaments, and stores on this device which of them the customer has joined: the servers don't return
 * that.
 */
@Service()
export class SlotsTournamentsService extends BaseService {
  /** Undefined until the tournaments have been loaded. */
  @reactive accessor slotsTournaments: readonly SlotTournament[] | undefined;
  @reactive accessor userTournaments: readonly string[] = [];

  getSlotTournamentsWithGames(): Observable<readonly SlotTournament[]> {
    const channel = this.globalVars.isDesktop ? 'PC' : 'Mobile';
    // The servers expect this request together with the next one. Its reply is not needed.
    this.send(background(slotsGames(false))).subscribe({ error: noop });
    return this.send(background(tournaments)).pipe(
      map((all) => all.filter(({ channels }) => channels === channel).map(withStateAt(Date.now()))),
      tap((loaded) => (this.slotsTournaments = loaded)),
    );
  }

  /** Reloads the tournaments. After a failure the list stays as it is. */
  refresh(): void {
    this.getSlotTournamentsWithGames().subscribe({ error: noop });
  }

  /** The scores, the best first. A background request, since the ranking is loaded every few seconds. */
  getTournamentLeaderBoard(occurenceId: string): Observable<Score[]> {
    return this.send(background(leaderBoard(occurenceId))).pipe(
      map((scores) => scores.toSorted((one, other) => other.score - one.score)),
    );
  }

  /** Reads the joined tournaments from the device's storage. */
  getUserTournaments(): void {
    const stored: unknown = attempt(() => JSON.parse(deviceStore.read(joinedKey) ?? '[]'));
    this.userTournaments = list(withDefault(text, ''))(stored);
  }

  hasJoined({ occurenceId }: SlotTournament): boolean {
    return this.userTournaments.includes(occurenceId);
  }

  pushTournament(occurenceId: string): void {
    this.#store([...this.userTournaments, occurenceId]);
  }

  popTournament(occurenceId: string): void {
    this.#store(this.userTournaments.filter((id) => id !== occurenceId));
  }

  /** Other tournaments that have not started yet. */
  getRelatedTournaments({ occurenceId }: SlotTournament): SlotTournament[] {
    const others = (this.slotsTournaments ?? []).filter((other) => other.occurenceId !== occurenceId);
    return filterTournaments(others, ['', 2]);
  }

  #store(ids: readonly string[]): void {
    this.userTournaments = ids;
    deviceStore.write(joinedKey, JSON.stringify(ids));
  }
}
