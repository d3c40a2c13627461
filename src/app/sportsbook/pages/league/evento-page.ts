import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { decodeText } from '../../../frame/decode-text';
import { GlobalVars } from '../../../frame/global-vars';
import { BasePage, PageTrackingInfo } from '../../../frame/tracking/base-page';
import { TrackingService } from '../../../frame/tracking/tracking.service';
import { injectPage } from '../../../platform/page';
import { injectShown } from '../../../platform/shown';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import { MenuSportService } from '../../data/menu-sport.service';
import { League, SbLeagueEvents } from '../../events/sb-league-events';
import type { C_CategoryInfo } from '../../markets/categories';

/** Lists of highlights spell the sport's key in their own way. */
interface OpenedLeague extends League {
  readonly Name: string;
  readonly SportsHandle?: string;
  readonly SportName?: string;
}

/** The events of a league. */
@Component({
  selector: 'event-page',
  imports: [PageLayout, SbLeagueEvents, SbNavbar],
  template: `
    <page-layout #layout>
      <sb-navbar header [back]="back">
        <h1>{{ title }}</h1>
      </sb-navbar>
      <sb-league-events
        refreshed
        [league]="league"
        [sport]="sport"
        (filter)="layout.scrollToTop(); trackCategory($event)"
      />
    </page-layout>
  `,
})
export class EventoPage extends BasePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #menuSports = inject(MenuSportService);
  readonly #params = injectPage<{ league: OpenedLeague; item: OpenedLeague; hasBackButton: boolean }>()
    .params;
  readonly #opened = (this.#params.league ?? this.#params.item)!;

  protected readonly league = {
    ...this.#opened,
    // Links bring it as it stands in an address.
    Name: decodeText(this.#opened.Name),
    SportHandle: this.#opened.SportHandle ?? this.#opened.SportsHandle,
  };
  protected readonly sport = this.league.SportName ?? this.#sportName();
  protected readonly title = [this.sport, this.league.Name].filter(Boolean).join(' / ');
  protected readonly back = this.#params.hasBackButton ? 'page' : 'home';

  constructor() {
    super();
    this.#globalVars.SportSelected = this.sport;
    const { NodeId, Name } = this.league;
    injectShown()
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.#tracking.trackEvent(['SelectEvent', NodeId, this.#handle, Name, 'pageView']));
  }

  getTrackingInfo(): PageTrackingInfo {
    const { NodeId: nodeId, Name: nodeName } = this.league;
    return {
      uri: encodeURI(`/${this.#handle}/${nodeName}`),
      description: `Evento page - ${nodeName}`,
      additionalData: { nodeId, nodeName, sportHandle: this.#handle },
    };
  }

  protected trackCategory({ CategoryId }: C_CategoryInfo): void {
    const event = ['ChangeEventFilter', this.league.NodeId, '', String(CategoryId), 'event'] as const;
    this.#tracking.trackEvent(event);
  }

  /** As the customer chose it, unless the league was opened without a look at its sport. */
  #sportName(): string {
    const { SportHandleSelected, SportSelected } = this.#globalVars;
    const { SportHandle } = this.league;
    return SportHandle === SportHandleSelected ? SportSelected : this.#menuSports.nameOf(SportHandle);
  }

  get #handle(): string {
    return this.#globalVars.SportHandleSelected || this.#globalVars.SportSelected;
  }
}
