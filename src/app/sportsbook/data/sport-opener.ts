/*
 * Chooses the page of a sport from what is already known, and asks the server only if the sport
 * has at most one child. Races and sports with several countries open at once; otherwise the page
 * opens when the countries arrive. Each path navigates first and then tracks the click.
 */
import { inject, Service } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { TrackingService } from '../../core/tracking/tracking.service';
import type { C_Sport } from './catalogue';
import { isRacing } from './races';
import { SportService } from './sport.service';

/** Opens the page of a sport: its races, its countries, or directly its league if there is only one. */
@Service()
export class SportOpener {
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  readonly #tracking = inject(TrackingService);

  open(sport: C_Sport, highlighted = false): void {
    const { SportHandle: handle, ChildrenCount: children = 0 } = sport;
    // Read before navigation, which may change the hash: tracking needs the page that the user
    // came from.
    const from = location.hash;
    const suffix = highlighted ? '_Destacado' : '';
    const track = () =>
      this.#tracking.event(`GoToSport${suffix}`, { id: sport.Name, second: from, description: sport.NodeId });
    const { rootScope } = this.#globalVars;

    if (isRacing(handle)) {
      rootScope.gotoPage('HorsesPage', { ...sport });
      const key = highlighted ? 'GotoHorsesPage_Destacado' : 'GoToHorsesPage';
      this.#tracking.event(key, { id: handle, second: from });
    } else if (children > 1) {
      rootScope.gotoPage('PaisLigaPage', { ...sport });
      track();
    } else {
      // A missing `ChildrenCount` counts as 0 and leads here too, so the reply decides and not the
      // count.
      this.#sports.getCountries(sport.NodeId).subscribe({
        next: (countries) => {
          // The shortcut needs exactly one country with exactly one league. Two countries with one
          // league each still open the list, as does an empty reply.
          const leagues = countries.length === 1 ? countries[0].Leagues : [];
          if (leagues.length === 1) {
            const page = handle === 'mejora_la_linea' ? 'EventoMejoraPage' : 'EventoPage';
            rootScope.gotoPage(page, { league: leagues[0] });
          } else rootScope.gotoPage('PaisLigaPage', { ...sport });
          track();
        },
        // After a failure no page opens and nothing is tracked; the user stays where they are.
        error: (failure) => console.error(failure),
      });
    }
  }
}
