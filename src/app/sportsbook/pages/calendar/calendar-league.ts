/*
 * Shows a league as a box that can be opened, with its events inside. The open signal drives the
 * loading: opening the box subscribes to a new buffer of events for the league, day and sport, and
 * closing it unsubscribes and clears the list.
 */
import { Component, inject, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, of, switchMap } from 'rxjs';
import { orderBy } from '../../../core/collections';
import { injectShown } from '../../../platform/shown';
import { SbDropdown } from '../../../ui/bars/sb-dropdown';
import { BufferFacade } from '../../data/buffer.facade';
import { SportService } from '../../data/sport.service';
import { SbEventList } from '../../events/sb-event-list';

/** A league of the calendar. Its events are loaded, and polled, while its box is open. */
@Component({
  selector: 'calendar-league',
  imports: [SbDropdown, SbEventList],
  template: `
    <sb-dropdown [title]="league().Name" [country]="country()" [(open)]="open">
      @if (open()) {
        <sb-event-list ofLeague [events]="events()" />
      }
    </sb-dropdown>
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--gap-2);
    }
  `,
})
export class CalendarLeague {
  readonly #sports = inject(SportService);
  readonly #buffers = inject(BufferFacade);
  readonly #shown = injectShown();

  readonly league = input.required<{ readonly NodeId: string; readonly Name: string }>();
  readonly country = input.required<string>();
  readonly day = input.required<number>();
  readonly sport = input.required<string>();

  /**
   * Written by the dropdown too, through the two-way binding in the template.
   */
  protected readonly open = signal(false);
  /**
   * The undefined of a closed box replaces the old events, so a reopened box does not start with
   * them.
   */
  protected readonly events = toSignal(
    toObservable(this.open).pipe(switchMap((open) => (open ? this.#pollEvents() : of(undefined)))),
  );

  #pollEvents() {
    // Sorting is part of the stream, so each list reaches the buffer ordered by StarDate.
    const events = this.#sports
      .getEventsByDate(this.league().NodeId, this.day(), this.sport())
      .pipe(map((list) => orderBy(list, 'StarDate')));
    return this.#buffers.newBuffer(events, 'regular', this.#shown);
  }
}
