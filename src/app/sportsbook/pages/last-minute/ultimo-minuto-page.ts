/*
 * Keeps a list of events that start soon up to date while the page is in front. Visibility starts
 * and stops a timer, whose ticks pass a check for an open bet slip and then trigger the request.
 * Answers replace the list; failures leave it unchanged.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, exhaustMap, filter, switchMap, timer } from 'rxjs';
import { GlobalVars } from '../../../core/global-vars';
import { BasePage, PageTrackingInfo } from '../../../core/tracking/base-page';
import { TranslatePipe } from '../../../core/translate-pipe';
import { Dialogs } from '../../../platform/dialogs';
import { injectShown } from '../../../platform/shown';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import type { C_Evento } from '../../data/event';
import { SportService } from '../../data/sport.service';
import { SbEventGroups } from '../../events/sb-event-groups';

/** The events that start within the next hours, by sport. */
@Component({
  selector: 'last-minute-page',
  imports: [PageLayout, SbEventGroups, SbNavbar, TranslatePipe],
  template: `
    <page-layout>
      <sb-navbar header back="home">
        <h1>{{ 'Lastminute' | translate }}</h1>
      </sb-navbar>
      <sb-event-groups [events]="events()" by="SportName" [tracked]="false" />
    </page-layout>
  `,
})
export class UltimoMinutoPage extends BasePage {
  protected readonly events = signal<readonly C_Evento[] | undefined>(undefined);

  constructor() {
    super();
    const globalVars = inject(GlobalVars);
    const request = inject(SportService).getLastMinute();
    const dialogs = inject(Dialogs);
    // Read once at creation, so a later change of live_rt doesn't affect this page.
    const intervalMs = 2 * globalVars.live_rt;
    const isSlipOpen = () => dialogs.pages().some(({ name }) => name === 'TicketApuestas');
    // The first tick comes at once while no list exists; one skipped for an open slip is not made
    // up for, and the next follows after intervalMs. exhaustMap ignores ticks while a request
    // runs, so slow answers don't pile up. The error is caught inside it, since outside it would
    // end the refreshing for good.
    injectShown()
      .pipe(
        // When the customer returns, the present list stays until the next refresh is due.
        switchMap((shown) => (shown ? timer(this.events() ? intervalMs : 0, intervalMs) : EMPTY)),
        filter(() => !isSlipOpen()),
        exhaustMap(() => request.pipe(catchError(() => EMPTY))),
        takeUntilDestroyed(),
      )
      .subscribe((events) => this.events.set(events));
  }

  getTrackingInfo(): PageTrackingInfo {
    return { uri: '/lastMinute', description: 'Ultimo minuto page' };
  }
}
