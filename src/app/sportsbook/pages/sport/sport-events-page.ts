/*
 * Reads a sport from the page parameters, requests its highlighted events and passes them to a
 * component that groups them by league name. The heading is decoded first and then translated, so
 * it can be a text key as well as a plain name.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { decodeText } from '../../../core/decode-text';
import { Events } from '../../../core/events';
import { retryAfterAlert } from '../../../core/http/retry-after-alert';
import { BasePage, PageTrackingInfo } from '../../../core/tracking/base-page';
import { TranslateAnyPipe } from '../../../core/translate-pipe';
import { injectPage } from '../../../platform/page';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import { readSport } from '../../data/read-catalogue';
import { SportService } from '../../data/sport.service';
import { SbEventGroups } from '../../events/sb-event-groups';

/** The highlighted events of a sport, by league. */
@Component({
  selector: 'sport-events-page',
  imports: [PageLayout, SbEventGroups, SbNavbar, TranslateAnyPipe],
  template: `
    <page-layout>
      <sb-navbar header back="home">
        <h1>{{ name | translateAny }}</h1>
      </sb-navbar>
      <sb-event-groups [events]="events()" by="LeagueName" />
    </page-layout>
  `,
})
export class SportEventsPage extends BasePage {
  /**
   * The parameters are spread last, so their handle replaces the default. A page opened without
   * one shows soccer.
   */
  readonly #sport = readSport({ SportHandle: 'soccer', ...injectPage().params });
  protected readonly name = decodeText(this.#sport.Name);

  /**
   * Undefined until the request has answered. The handle is read once, so a different sport needs
   * a new instance of the page.
   */
  protected readonly events = toSignal(
    inject(SportService)
      .getHighligthEventsBySportHandle(this.#sport.SportHandle, 20)
      .pipe(retryAfterAlert(inject(Events))),
  );

  getTrackingInfo(): PageTrackingInfo {
    const { SportHandle: sportHandle } = this.#sport;
    return {
      uri: `/${encodeURI(sportHandle)}`,
      description: `Sport events page - ${sportHandle}`,
      additionalData: { sportHandle },
    };
  }
}
