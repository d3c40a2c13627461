/*
 * Fills one loadable list of slot tournaments and describes three stages, each with its own
 * filter. The list starts with what the tournaments service already holds, and a refresh then
 * requests the tournaments again. Joining and playing are inherited from the base class, which
 * uses the event name and the join hook defined here for tracking.
 */
import { Component } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { loadable } from '../../core/loadable';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { CustomSliderComponent } from '../../ui/banners/custom-slider';
import { ListState } from '../../ui/list-state/list-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { SlotHeaderComponent } from '../section/slot-header';
import { FilterTournamentPipe, TournamentMode } from './filter-tournament';
import type { SlotTournament } from './slot-tournament';
import { TournamentCardComponent } from './tournament-card';
import { TournamentPage } from './tournament-page';

interface Stage {
  readonly key: TextKey;
  /**
   * The same kind of pair that the service gives to `filterTournaments`, where the mode '' selects
   * tournaments that have not started.
   */
  readonly show: readonly [TournamentMode, number];
}

/** The slot tournaments: running, upcoming and finished. */
@Component({
  selector: 'slots-tournament-page',
  imports: [
    CustomSliderComponent,
    FilterTournamentPipe,
    ListState,
    PageLayout,
    SlotHeaderComponent,
    TournamentCardComponent,
    TranslatePipe,
  ],
  templateUrl: './slots-tournament-page.html',
  styleUrls: ['../casino-theme.css', './slots-tournament-page.css'],
})
export class SlotsTournamentPage extends TournamentPage {
  protected readonly startEvent = 'initTournamentFromSlotsTournament';
  /**
   * Can read `globalVars` here because the fields of the base class are initialised first. Gives
   * 'BannersBatallasSlotsPC' on desktop and 'BannersBatallasSlots' elsewhere.
   */
  protected readonly sliderService = `BannersBatallasSlots${this.globalVars.isDesktop ? 'PC' : ''}`;
  protected readonly stages: readonly Stage[] = [
    { key: 'activeSlotTournaments', show: ['now', 2] },
    { key: 'nextSlotTournaments', show: ['', 4] },
    { key: 'finishedSlotTournaments', show: ['finished', 2] },
  ];
  /**
   * The call also stores its result in the service's `slotsTournaments`, which is what the
   * constructor starts from on a later visit.
   */
  protected readonly list = loadable(() => firstValueFrom(this.tournaments.getSlotTournamentsWithGames()));

  constructor() {
    super();
    // Tournaments that another page of the section has loaded are shown at once.
    this.list.value.set(this.tournaments.slotsTournaments);
    this.list.refresh();
  }

  getTrackingInfo() {
    return { uri: '/slotsTournament', description: 'Slots tournament page' };
  }

  protected onEnter(): void {
    this.tracking.event('SlotsTounament');
  }

  /**
   * Runs after the id has been stored, and not for a tournament that was already joined.
   */
  protected override onJoined({ occurenceId }: SlotTournament): void {
    this.tracking.event('joinTournamentFromSlotsTournament', { id: occurenceId });
  }

  /**
   * The id is removed before the reload, so `hasJoined` is false from then on even if the request
   * fails.
   */
  protected finishTournament({ occurenceId }: SlotTournament): void {
    this.tournaments.popTournament(occurenceId);
    this.tournaments.refresh();
  }
}
