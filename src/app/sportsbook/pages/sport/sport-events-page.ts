import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, EMPTY } from 'rxjs';
import { decodeText } from '../../../frame/decode-text';
import { GlobalVars } from '../../../frame/global-vars';
import { BasePage, PageTrackingInfo } from '../../../frame/tracking/base-page';
import { injectPage } from '../../../platform/page';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import type { C_Sport } from '../../data/catalogue';
import { MenuSportService } from '../../data/menu-sport.service';
import { SportService } from '../../data/sport.service';
import { SbEventGroups } from '../../events/sb-event-groups';

/** The highlighted events of a sport, by league. */
@Component({
  selector: 'sport-events-page',
  imports: [PageLayout, SbEventGroups, SbNavbar],
  template: `
    <page-layout>
      <sb-navbar header back="home">
        <h1>{{ name }}</h1>
      </sb-navbar>
      <sb-event-groups [events]="events()" by="LeagueName" />
    </page-layout>
  `,
})
export class SportEventsPage extends BasePage {
  readonly #sport = injectPage<{ item: Partial<C_Sport> }>().params.item ?? {};
  readonly #handle = this.#sport.SportHandle ?? 'soccer';
  protected readonly name = decodeText(this.#sport.Name ?? inject(MenuSportService).nameOf(this.#handle));

  protected readonly events = toSignal(
    inject(SportService)
      .getHighligthEventsBySportHandle(this.#handle, 20)
      .pipe(catchError(() => EMPTY)),
  );

  constructor() {
    super();
    if (this.#sport.Name) inject(GlobalVars).SportSelected = this.name;
  }

  getTrackingInfo(): PageTrackingInfo {
    return {
      uri: `/${encodeURI(this.#handle)}`,
      description: `Sport events page - ${this.#handle}`,
      additionalData: { sportHandle: this.#handle },
    };
  }
}
