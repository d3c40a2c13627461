/*
 * Loads the highlighted leagues and the countries of one sport side by side, and lets a chip
 * choose which of them is shown. The available chips follow from the highlights, the chosen chip
 * follows from the available ones, and the loading state follows from the chosen list. Opening a
 * league passes it on to its own page and reports which list it came from.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { decodeText } from '../../../core/decode-text';
import { Events } from '../../../core/events';
import { GlobalVars } from '../../../core/global-vars';
import { retryAfterAlert } from '../../../core/http/retry-after-alert';
import type { TextKey } from '../../../core/text-key';
import { BasePage, PageTrackingInfo } from '../../../core/tracking/base-page';
import { TrackingService } from '../../../core/tracking/tracking.service';
import { TranslateAnyPipe } from '../../../core/translate-pipe';
import { injectPage } from '../../../platform/page';
import { Chip, SbFilter } from '../../../ui/bars/sb-filter';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { SbPrematchItem } from '../../../ui/bars/sb-prematch-item';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import type { C_League } from '../../data/catalogue';
import { readSport } from '../../data/read-catalogue';
import { SportService } from '../../data/sport.service';
import { SportCountries } from './sport-countries';

/** The leagues of a sport: the highlighted ones, or all of them by country. */
@Component({
  selector: 'page-sport',
  imports: [PageLayout, SbFilter, SbNavbar, SbPrematchItem, SportCountries, TranslateAnyPipe],
  templateUrl: './pais-liga-page.html',
  styleUrl: './pais-liga-page.css',
})
export class PaisLigaPage extends BasePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  readonly #events = inject(Events);
  readonly #tracking = inject(TrackingService);
  readonly #sport = readSport(injectPage().params);
  /** Links contain a URL-encoded name. */
  protected readonly name = decodeText(this.#sport.Name);

  /**
   * Chips are compared by identity, so these two objects must be reused and not created anew in
   * `chips`.
   */
  readonly #highlightsChip: Chip = { name: 'cPDest' satisfies TextKey };
  readonly #allChip: Chip = { name: 'cPAz' satisfies TextKey };

  protected readonly highlights = toSignal(
    this.#sports.getHighlightCountries(this.#sport.NodeId, 6).pipe(retryAfterAlert(this.#events)),
  );
  protected readonly countries = toSignal(
    this.#sports.getCountries(this.#sport.NodeId).pipe(retryAfterAlert(this.#events)),
  );

  /** Sports without highlighted leagues only have the list of all leagues. */
  protected readonly chips = computed(() =>
    this.highlights()?.length === 0 ? [this.#allChip] : [this.#highlightsChip, this.#allChip],
  );
  /**
   * Starts with the first chip and can be set by the user's choice.
   */
  protected readonly chip = linkedSignal<readonly Chip[], Chip>({
    source: this.chips,
    // Keeps the chosen chip if it is still offered, or else takes the first. While the highlights
    // load, both chips are offered and the highlights are chosen; if the answer is an empty list,
    // the choice moves to the list of all leagues.
    computation: (chips, before) => chips.find((chip) => chip === before?.value) ?? chips[0],
  });
  protected readonly showsAll = computed(() => this.chip() === this.#allChip);
  /** Whether the chosen list is still loading. */
  protected readonly isLoading = computed(
    () => (this.showsAll() ? this.countries() : this.highlights()) === undefined,
  );
  protected readonly placeholders = [1, 2, 3, 4, 5, 6];

  getTrackingInfo(): PageTrackingInfo {
    const { NodeId: nodeId, SportHandle: sportHandle } = this.#sport;
    return {
      uri: `/${encodeURI(sportHandle)}`,
      description: `PaisLiga page - ${sportHandle}`,
      additionalData: { nodeId, sportHandle },
    };
  }

  /**
   * The whole league is passed along, so `EventoPage` can read it without the fields of a link.
   */
  protected open(league: C_League): void {
    const { Name, NodeId } = league;
    // An empty handle also falls back to that of the sport, since the next page uses it for its
    // title and tracking.
    const SportHandle = league.SportHandle || this.#sport.SportHandle;
    const opened = { ...league, SportHandle };
    this.#globalVars.rootScope.gotoPage('EventoPage', { league: opened, hasBackButton: true }, 'push');
    // Depends on the chip chosen at the time of the tap.
    const key = this.showsAll() ? 'SelectLeague' : 'SelectLeague_Destacado';
    this.#tracking.event(key, { id: Name, second: SportHandle, description: NodeId });
  }
}
