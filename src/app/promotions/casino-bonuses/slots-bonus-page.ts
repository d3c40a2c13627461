/*
 * Loads the customer's bonuses as soon as the page is created, keeps those in a usable state and
 * shows each in a frame of the bonus platform. `loadable` holds the result, from which
 * `list-state` and the loop in the template both read. The play button leaves the page through
 * `gotoPage` of the root scope.
 */
import { Component, inject } from '@angular/core';
import { firstValueFrom, timeout } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { loadable } from '../../core/loadable';
import { reportEntries } from '../../core/tracking/report-entries';
import { TranslatePipe } from '../../core/translate-pipe';
import { ListState } from '../../ui/list-state/list-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { SiteFrame } from '../../ui/site-frame/site-frame';
import { BonusState, CasinoBonus } from '../bonus-operations';
import { SlotsBonusesService } from '../slots-bonuses.service';

/** The bonus platform may never reply. */
const timeoutMs = 10_000;

/**
 * Waiting and declined bonuses are left out, and so is a bonus without a state. The element type
 * is `unknown` so that `includes` accepts a missing `StateKey`.
 */
const usable: readonly unknown[] = [BonusState.Issue, BonusState.Accepted, BonusState.Active];

/** The customer's casino bonuses, each on a page of its platform, with a button to play. */
@Component({
  selector: 'slots-bonus-page',
  imports: [ListState, PageLayout, SiteFrame, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="RECOMPENSAS" />
      <list-state [of]="bonuses" emptyMessage="SlotBonusRecomNo">
        @for (bonus of bonuses.value(); track bonus) {
          @if ($first) {
            <h2>{{ 'SlotBonusAct' | translate }}</h2>
          }
          <section class="card">
            <div class="details">
              <site-frame [address]="service.getUserBonusDetailIframeUrl(bonus)" [title]="bonus.BonusName" />
            </div>
            <button type="button" class="button" (click)="playBonus(bonus)">
              {{ 'btnPlayNow' | translate }}
            </button>
          </section>
        }
      </list-state>
    </page-layout>
  `,
  styles: `
    h2,
    section {
      margin-bottom: var(--gap-3);
    }

    section {
      display: grid;
      gap: var(--gap-3);
      padding: var(--gap-4);
    }

    /* The platform's page is designed for this height. */
    .details {
      position: relative;
      height: 200px;
    }
  `,
})
export class SlotsBonusPage {
  readonly #globalVars = inject(GlobalVars);
  protected readonly service = inject(SlotsBonusesService);

  /**
   * Nothing is requested until `load` is called, which the constructor does.
   */
  protected readonly bonuses = loadable(async () => {
    // Takes the first reply and ends the subscription. After 10 seconds without one the promise
    // rejects, so that loading ends with an error instead of lasting forever.
    const bonuses = await firstValueFrom(this.service.getPlayerBonuses().pipe(timeout(timeoutMs)));
    return bonuses.filter(({ StateKey }) => usable.includes(StateKey));
  });

  constructor() {
    reportEntries('AccesToSlotsBonus');
    this.bonuses.load();
  }

  /** Opens the game if the bonus is valid for only one, otherwise the casino. */
  protected playBonus({ SelectedGames }: CasinoBonus): void {
    // `['a']` adds `playgame: 'a'` to the parameters. An empty list, which means all games, or a
    // list of several adds no `playgame` key at all.
    const playgame = SelectedGames.length === 1 ? { playgame: SelectedGames[0] } : {};
    this.#globalVars.rootScope.gotoPage('CasinoPage', { gameType: 'casino', ...playgame });
  }
}
