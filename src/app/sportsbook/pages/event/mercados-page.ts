import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, of, switchMap } from 'rxjs';
import { BasePage, PageTrackingInfo } from '../../../frame/tracking/base-page';
import { TrackingService } from '../../../frame/tracking/tracking.service';
import { injectPage } from '../../../platform/page';
import { injectShown } from '../../../platform/shown';
import { SbFilter } from '../../../ui/bars/sb-filter';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import type { C_Evento, ServerEvent } from '../../data/event';
import { parseEvent } from '../../data/parse-event';
import { SportService } from '../../data/sport.service';
import { allMarkets, C_CategoryInfo, getCategories, marketsIn } from '../../markets/categories';
import type { C_GameGroupByName } from '../../markets/market';
import { SbMarket } from '../../markets/sb-market';
import { SbPrematchScoreboard } from '../../scoreboards/sb-prematch-scoreboard';

/** All markets of an event that has not begun. */
@Component({
  selector: 'page-market',
  imports: [EmptyState, PageLayout, SbFilter, SbMarket, SbNavbar, SbPrematchScoreboard],
  templateUrl: './mercados-page.html',
  styleUrl: './mercados-page.css',
})
export class MercadosPage extends BasePage {
  readonly #sports = inject(SportService);
  readonly #tracking = inject(TrackingService);
  readonly #params = injectPage<{ market: C_Evento; item: ServerEvent }>().params;
  private readonly layout = viewChild.required(PageLayout);

  /** Lists hand the event over as they show it, links as the server writes it. */
  protected readonly event = this.#params.market ?? parseEvent(this.#params.item!);
  protected readonly title = [this.event.SportName, this.event.LeagueName].filter(Boolean).join(' / ');

  protected readonly markets = signal<readonly C_GameGroupByName[] | undefined>(undefined);
  protected readonly categories = computed(() => getCategories(this.markets() ?? []));
  protected readonly category = signal(allMarkets);
  protected readonly shownMarkets = computed(() => marketsIn(this.category(), this.markets() ?? []));
  protected readonly placeholders = [1, 2, 3, 4];

  constructor() {
    super();
    injectShown()
      .pipe(
        switchMap((shown) => (shown ? this.#load() : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((markets) => this.markets.set(markets));
  }

  getTrackingInfo(): PageTrackingInfo {
    const { NodeId: nodeId, Name: nodeName, SportHandle: sportHandle, LeagueName } = this.event;
    return {
      uri: encodeURI(`/${sportHandle}/${LeagueName}/nonLive/${nodeName}`),
      description: `Mercados page - ${nodeName}`,
      additionalData: { nodeId, nodeName, sportHandle, LeagueName },
    };
  }

  protected changeCategory(category: C_CategoryInfo): void {
    this.category.set(category);
    this.layout().scrollToTop();
  }

  /** Anew each time the customer comes back, as odds will have moved. */
  #load() {
    const { NodeId, SportHandle, Name } = this.event;
    this.#tracking.trackEvent(['SelectMarket', NodeId, SportHandle, Name, 'pageView']);
    this.changeCategory(allMarkets);
    return this.#sports.getGamesNoLiveEvent(this.event).pipe(catchError(() => of([])));
  }
}
