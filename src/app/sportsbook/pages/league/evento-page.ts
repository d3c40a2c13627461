/*
 * Resolves a league from the page parameters, builds a title from its sport and name, and hands
 * the league to the event list. The fields depend on one another in order: the league is read
 * first, then the decoded names, then the title. Tracking for the page view and for category
 * changes uses the same league.
 */
import { Component, inject } from '@angular/core';
import { decodeText } from '../../../core/decode-text';
import { BasePage, PageTrackingInfo } from '../../../core/tracking/base-page';
import { TrackingService } from '../../../core/tracking/tracking.service';
import { injectPage } from '../../../platform/page';
import { whileShown } from '../../../platform/shown';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import { MenuSportService } from '../../data/menu-sport.service';
import { readLeague } from '../../data/read-catalogue';
import { SbLeagueEvents } from '../../events/sb-league-events';
import type { C_CategoryInfo } from '../../markets/categories';

/** The page with the events of a league. */
@Component({
  selector: 'event-page',
  imports: [PageLayout, SbLeagueEvents, SbNavbar],
  template: `
    <page-layout #layout>
      <sb-navbar header [back]="back">
        <h1>{{ title }}</h1>
      </sb-navbar>
      <sb-league-events polled [league]="league" (filter)="layout.scrollToTop(); trackCategory($event)" />
    </page-layout>
  `,
})
export class EventoPage extends BasePage {
  readonly #tracking = inject(TrackingService);
  readonly #page = injectPage<{ league: unknown; hasBackButton: boolean }>();

  /**
   * A league object handed over by the opening page wins. Without one, the page parameters
   * themselves are read as the fields of a league.
   */
  protected readonly league = readLeague(this.#page.trustedParams.league ?? this.#page.params);
  /** Links contain URL-encoded names, or none. */
  readonly #name = decodeText(this.league.Name);
  /**
   * A missing or empty sport name falls back to the name that the menu has for the handle.
   */
  readonly #sport =
    decodeText(this.league.SportName ?? '') || inject(MenuSportService).nameOf(this.league.SportHandle);
  /**
   * Empty parts are dropped, so a league without a name gives "Fútbol" and not "Fútbol / ".
   */
  protected readonly title = [this.#sport, this.#name].filter(Boolean).join(' / ');
  protected readonly back = this.#page.trustedParams.hasBackButton ? 'page' : 'home';

  constructor() {
    super();
    const { NodeId, SportHandle } = this.league;
    whileShown(() =>
      this.#tracking.view('SelectEvent', { id: NodeId, second: SportHandle, description: this.#name }),
    );
  }

  getTrackingInfo(): PageTrackingInfo {
    const { NodeId: nodeId, SportHandle: sportHandle } = this.league;
    return {
      uri: encodeURI(`/${sportHandle}/${this.#name}`),
      description: `Evento page - ${this.#name}`,
      additionalData: { nodeId, nodeName: this.#name, sportHandle },
    };
  }

  /**
   * The template scrolls to the top before it calls this.
   */
  protected trackCategory({ CategoryId }: C_CategoryInfo): void {
    const { NodeId: id } = this.league;
    this.#tracking.event('ChangeEventFilter', { id, description: String(CategoryId) });
  }
}
