/*
 * Shows the races of one sport in two tabs and opens the market page of the race that is tapped.
 * The sport comes from the decoded page parameters, and its handle selects the titles and both
 * requests. The two lists are requested when the page is created, whichever tab is shown, and each
 * ends up in a signal that the template reads. The content of both tabs stays in the DOM and is
 * only hidden, so switching loads nothing. Locked races are dropped by a computed signal for the
 * first tab and by the template for the second.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ExtractHourPipe } from '../../core/format/date-pipes';
import { decodeTexts } from '../../core/decode-text';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { retryAfterAlert } from '../../core/http/retry-after-alert';
import type { Operation } from '../../core/http/server-request';
import type { TextKey } from '../../core/text-key';
import { BasePage, PageTrackingInfo } from '../../core/tracking/base-page';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import type { C_Horses } from '../../sportsbook/data/catalogue';
import { readSport } from '../../sportsbook/data/read-catalogue';
import { SportService } from '../../sportsbook/data/sport.service';
import { SbDropdown } from '../../ui/bars/sb-dropdown';
import { Chip, SbFilter } from '../../ui/bars/sb-filter';
import { SbNavbar } from '../../ui/bars/sb-navbar';
import { SbPrematchItem } from '../../ui/bars/sb-prematch-item';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { nextRaces, racesByPaddock } from './race-operations';
import { raceTitle } from './race-title';

/** The page with the races of a sport: the next ones, or all of them by racecourse. */
@Component({
  selector: 'page-race',
  imports: [
    EmptyState,
    ExtractHourPipe,
    PageLayout,
    SbDropdown,
    SbFilter,
    SbNavbar,
    SbPrematchItem,
    TranslateAnyPipe,
  ],
  template: `
    <page-layout>
      <sb-navbar header back="home">
        <h1>{{ title | translateAny }}</h1>
      </sb-navbar>
      <sb-filter [switch]="true" header [filters]="tabs" [selected]="tab()" (filter)="tab.set($event)" />
      <div class="card rows" [hidden]="tab() !== tabs[0]">
        @for (race of next(); track race.NodeId) {
          <sb-prematch-item
            [title]="(race.StartDate | extractHour) + ' ' + race.Name"
            [country]="race.CountryCode"
            [hasStreaming]="!!race.StreamingEnabled"
            (navigate)="open(race, race.CountryCode)"
          />
        } @empty {
          @if (next()) {
            <empty-state subMessage="Ahora mismo no hay carreras." />
          } @else {
            @for (row of placeholders; track row) {
              <div class="skeleton"></div>
            }
          }
        }
      </div>
      <div class="courses" [hidden]="tab() === tabs[0]">
        @for (course of courses(); track course.NodeId) {
          <sb-dropdown
            [title]="course.Name"
            [country]="course.CountryCode"
            [hasStreaming]="!!course.StreamingEnabled"
            [open]="$first"
          >
            @for (race of course.Races; track race.NodeId) {
              @if (!race.Locked) {
                <sb-prematch-item
                  [title]="race.StartDate | extractHour"
                  (navigate)="open(race, course.CountryCode)"
                />
              }
            }
          </sb-dropdown>
        }
      </div>
    </page-layout>
  `,
  styles: `
    .courses:not([hidden]) {
      display: grid;
      gap: var(--gap-2);
    }

    .skeleton {
      height: var(--tap);
    }
  `,
})
export class HorsesPage extends BasePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  readonly #events = inject(Events);
  /**
   * Has to come before the fields below, which use its handle while they are initialized.
   */
  readonly #sport = readSport(decodeTexts(injectPage().params));

  protected readonly title = raceTitle(this.#sport.SportHandle) ?? this.#sport.Name;
  readonly #places: TextKey = this.#sport.SportHandle === 'horse_racing' ? 'tHipod' : 'tCanod';
  protected readonly tabs: readonly Chip[] = [{ name: 'textProx' satisfies TextKey }, { name: this.#places }];
  /**
   * The template compares this with tabs[0] by identity, so it has to hold one of the objects in
   * tabs, not a copy.
   */
  protected readonly tab = signal(this.tabs[0]);
  readonly #next = this.#load(nextRaces(this.#sport.SportHandle));
  /**
   * Stays undefined until the first reply, which shows the skeleton rows. An empty array, also
   * when every race is locked, shows the empty state instead.
   */
  protected readonly next = computed(() => this.#next()?.filter(({ Locked }) => !Locked));
  /**
   * Each entry is a racecourse with its own Races. It is listed even if all of them are locked,
   * since the template skips only the races.
   */
  protected readonly courses = this.#load(racesByPaddock(this.#sport.SportHandle));
  protected readonly placeholders = [1, 2, 3, 4, 5, 6];

  getTrackingInfo(): PageTrackingInfo {
    // The handle of the sport, not its name, is reported as nodeName.
    const { NodeId: nodeId, SportHandle: nodeName } = this.#sport;
    return {
      uri: encodeURI(`/ ${nodeName} `),
      description: 'Horses page',
      additionalData: { nodeId, nodeName },
    };
  }

  /** Races that are listed below a racecourse get the country of the racecourse. */
  protected open(race: C_Horses, CountryCode: string | undefined): void {
    // A copy, so the race in the loaded list keeps its own data. The country given here replaces
    // that of the race even if it is undefined; HorsesMarketPage then falls back to the country in
    // its polled list.
    const opened = { ...race, CountryCode };
    this.#globalVars.rootScope.gotoPage('HorsesMarketPage', { race: opened }, 'push');
  }

  /**
   * toSignal needs an injection context, so this is called while the fields are initialized, after
   * #sports and #events are set.
   */
  #load(races: Operation<C_Horses[]>) {
    return toSignal(this.#sports.send(races).pipe(retryAfterAlert(this.#events)));
  }
}
