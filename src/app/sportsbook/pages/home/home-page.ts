import { Component, computed, effect, inject, signal } from '@angular/core';
import { forkJoin, noop, retry } from 'rxjs';
import { GlobalVars } from '../../../frame/global-vars';
import { silently } from '../../../frame/http/server-request';
import { UpdatesService } from '../../../pages/loading/updates.service';
import { TolvanIcon } from '../../../ui/icon/icon';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import { UserMigrationService } from '../../../session/user-migration.service';
import type { HighlightedSport } from '../../data/catalogue';
import { highlights } from '../../data/catalogue-operations';
import { MenuSportService } from '../../data/menu-sport.service';
import { SportOpener } from '../../data/sport-opener';
import { SportService } from '../../data/sport.service';

interface SportWithLeagues {
  readonly sport: HighlightedSport;
  readonly leagues: readonly HighlightedSport[];
}

const shownLeagues = 6;

const areSameSports = (before: readonly HighlightedSport[], now: readonly HighlightedSport[]) =>
  before.length === now.length && before.every(({ NodeId }, index) => NodeId === now[index].NodeId);

/** The highlighted sports with their first leagues. */
@Component({
  selector: 'home-page',
  imports: [PageLayout, TolvanIcon],
  templateUrl: './home-page.html',
  styleUrl: './home-page.css',
})
export class HomePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  readonly #sportOpener = inject(SportOpener);
  protected readonly lists = inject(MenuSportService);
  protected readonly highlights = signal<readonly SportWithLeagues[] | undefined>(undefined);
  protected readonly placeholders = [1, 2, 3];

  constructor() {
    this.#moveAccountOrUpdate(inject(UserMigrationService), inject(UpdatesService));
    this.#globalVars.firstLoad = false;
    // The sports menu loads its lists anew each time it opens.
    const highlighted = computed(() => this.lists.highlightSports, { equal: areSameSports });
    effect((onCleanup) => {
      const sports = highlighted();
      if (!sports.length) return;
      // Without the network the page waits. An alert would lead back here, and to the next alert.
      const leaguesOf = ({ NodeId }: HighlightedSport) =>
        this.#sports.send(silently(highlights(NodeId, shownLeagues)(this.#globalVars)), noop);
      const loading = forkJoin(sports.map(leaguesOf))
        .pipe(retry({ delay: 5000 }))
        .subscribe((lists) =>
          this.highlights.set(sports.map((sport, index) => ({ sport, leagues: lists[index] }))),
        );
      onCleanup(() => loading.unsubscribe());
    });
  }

  #moveAccountOrUpdate(migration: UserMigrationService, updates: UpdatesService): void {
    const update = () => updates.updateIfRequired();
    if (migration.isMadridUserMigrationRequired()) migration.migrateMadridUser(update);
    else update();
  }

  protected openSport(sport: HighlightedSport): void {
    this.#sportOpener.open(sport, true);
  }

  protected openLeague(league: HighlightedSport): void {
    this.#globalVars.rootScope.gotoPage('EventoPage', { league });
  }
}
