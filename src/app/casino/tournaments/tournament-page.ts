/*
 * Gives its subclasses the actions of a tournament page: join, play and open the ranking. Creating
 * a page reads the joined ids from the device, and joining adds to them through the service.
 * Subclasses supply the event name for started games and can react to a join with `onJoined`.
 */
import { Directive, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { TrackingService } from '../../core/tracking/tracking.service';
import type { EventName } from '../../core/tracking/event-names';
import { GameLauncher } from '../play/game-launcher';
import { SlotsSectionPage } from '../section/slots-section-page';
import type { SlotTournament } from './slot-tournament';
import { SlotsTournamentsService } from './slots-tournaments.service';

/** Base class of the pages on which customers join and play tournaments. */
@Directive()
export abstract class TournamentPage extends SlotsSectionPage {
  protected readonly globalVars = inject(GlobalVars);
  protected readonly tournaments = inject(SlotsTournamentsService);
  protected readonly tracking = inject(TrackingService);
  readonly #launcher = inject(GameLauncher);

  /** The tracking event for a tournament game that was started from this page. */
  protected abstract readonly startEvent: EventName;

  constructor() {
    super();
    this.tournaments.getUserTournaments();
  }

  /** Joins the tournament, after a login if necessary. */
  protected joinTournament(tournament: SlotTournament): void {
    // Runs at once or as the callback of the login, so it checks the login itself. The check for a
    // joined tournament matters because `pushTournament` appends without looking for duplicates,
    // and the customer may turn out to have joined before.
    const join = () => {
      if (!this.globalVars.user.logged || this.tournaments.hasJoined(tournament)) return;
      this.tournaments.pushTournament(tournament.occurenceId);
      // Optional: a subclass without `onJoined` still stores the join.
      this.onJoined?.(tournament);
    };
    if (this.globalVars.user.logged) join();
    else this.globalVars.rootScope.openLogin(join);
  }

  protected onJoined?(tournament: SlotTournament): void;

  protected playTournament({ game, occurenceId }: SlotTournament): void {
    if (!this.globalVars.features.slotsEnabled) return this.globalVars.rootScope.gotoPage('HomePage');
    // The launcher expects `ProviderId`, while the tournament's game calls it `ProvId`.
    const { GameId, ProvId: ProviderId, Name } = game;
    void this.#launcher.play({
      game: { GameId, ProviderId, Name, GameType: '' },
      tournamentId: occurenceId,
      // Tracked from the launcher's callback and not on the click, so a launch that never calls it
      // leaves no event.
      onStarted: () =>
        this.tracking.event(this.startEvent, { id: GameId, second: occurenceId, description: ProviderId }),
    });
  }

  protected showRanking(tournament: SlotTournament): void {
    // Taken from the tournaments that are loaded at this moment, so it is empty if there are none
    // yet.
    const related = this.tournaments.getRelatedTournaments(tournament);
    this.globalVars.rootScope.gotoPage('SlotsRankingPage', { tournament, related });
  }
}
