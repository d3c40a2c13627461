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
import { asOf, readScores, readTournaments, Score, SlotTournament } from './slot-tournament';

const tournaments = get('casinoBonuses', '/home/GetTournaments', {}, readTournaments);
const leaderBoard = (occurenceId: string) =>
  get('casinoBonuses', '/home/GetLeaderBoard', { occurenceId }, readScores);

const joinedKey = 'slot_tournaments';

/** The slot tournaments, and which of them the customer has joined. Only this device and the games know that. */
@Service()
export class SlotsTournamentsService extends BaseService {
  /** As last loaded; nothing before. */
  @reactive accessor slotsTournaments: readonly SlotTournament[] | undefined;
  @reactive accessor userTournaments: readonly string[] = [];

  getSlotTournamentsWithGames(): Observable<readonly SlotTournament[]> {
    const channel = this.globalVars.isDesktop ? 'PC' : 'Mobile';
    // The servers expect it along with the tournaments, which show without it.
    this.send(background(slotsGames(false))).subscribe({ error: noop });
    return this.send(background(tournaments)).pipe(
      map((all) => all.filter(({ channels }) => channels === channel).map(asOf(Date.now()))),
      tap((loaded) => (this.slotsTournaments = loaded)),
    );
  }

  /** Loads them again for a customer who sees some already. */
  refresh(): void {
    this.getSlotTournamentsWithGames().subscribe({ error: noop });
  }

  /** The best first. It is asked again and again, so a failure is told to nobody. */
  getTournamentLeaderBoard(occurenceId: string): Observable<Score[]> {
    return this.send(background(leaderBoard(occurenceId))).pipe(
      map((scores) => scores.toSorted((one, other) => other.score - one.score)),
    );
  }

  /** Reads again what this device keeps. */
  getUserTournaments(): void {
    const kept: unknown = attempt(() => JSON.parse(deviceStore.read(joinedKey) ?? '[]'));
    this.userTournaments = list(withDefault(text, ''))(kept);
  }

  hasJoined({ occurenceId }: SlotTournament): boolean {
    return this.userTournaments.includes(occurenceId);
  }

  pushTournament(occurenceId: string): void {
    this.#keep([...this.userTournaments, occurenceId]);
  }

  popTournament(occurenceId: string): void {
    this.#keep(this.userTournaments.filter((id) => id !== occurenceId));
  }

  /** Others that the customer can still take part in from the beginning. */
  getRelatedTournaments({ occurenceId }: SlotTournament): SlotTournament[] {
    const others = (this.slotsTournaments ?? []).filter((other) => other.occurenceId !== occurenceId);
    return filterTournaments(others, ['', 2]);
  }

  #keep(ids: readonly string[]): void {
    this.userTournaments = ids;
    deviceStore.write(joinedKey, JSON.stringify(ids));
  }
}
