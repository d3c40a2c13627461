import { booleanAttribute, Component, computed, effect, inject, input, signal } from '@angular/core';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import { nextTask } from '../../platform/next-task';
import { TolvanIcon } from '../../ui/icon/icon';
import type { C_Evento } from '../data/event';
import { EventOpener } from '../data/event-opener';
import { SbEvent } from './sb-event';

/** Long lists are rendered in batches of this many rows, so that taps are handled in between. */
const rowsPerBatch = 4;

/** A list of events, which open on a tap. Shows placeholders until the events are loaded. */
@Component({
  selector: 'sb-event-list',
  imports: [SbEvent, TolvanIcon, TranslateAnyPipe],
  host: {
    '[attr.title]': 'null',
    '[style.--rows]': 'events()?.length ?? placeholders.length',
    '[style.padding-bottom.px]': 'pendingRows() * 75',
  },
  template: `
    @if (title()) {
      <h2>
        @if (icon()) {
          <tolvan-icon [handle]="icon()!" />
        }
        {{ title()! | translateAny }}
      </h2>
    }
    @for (event of renderedEvents(); track event.NodeId) {
      <sb-event [event]="event" [withLeague]="!ofLeague()" (navigate)="opener.open(event, tracked())" />
    }
    @if (!events()) {
      @for (row of placeholders; track row) {
        <div class="skeleton"></div>
      }
    }
  `,
  styles: `
    /* Outside of the viewport, the browser skips the layout and uses the estimated height. */
    :host {
      display: block;
      overflow: hidden;
      content-visibility: auto;
      contain-intrinsic-height: auto calc(var(--rows) * 75px);
    }

    :host(.card) {
      margin-bottom: var(--gap-3);
    }

    :host(.card) sb-event:first-child {
      border-top: 0;
    }

    :host(:empty) {
      display: none;
    }

    h2 {
      display: flex;
      gap: var(--gap-2);
      align-items: center;
      padding: var(--gap-3);
      font-size: var(--text-normal);
    }

    h2 tolvan-icon {
      color: var(--text-soft);
    }

    .skeleton {
      height: 60px;
      border-top: 1px solid var(--line);
    }
  `,
})
export class SbEventList {
  protected readonly opener = inject(EventOpener);

  readonly events = input.required<readonly C_Evento[] | undefined>();
  readonly title = input<string>();
  readonly icon = input<string>();
  /** All events belong to one league, which the page already shows. Rows leave it out then. */
  readonly ofLeague = input(false, { transform: booleanAttribute });
  /** Whether to report to the trackers which event the customer opens. */
  readonly tracked = input(true);

  readonly #rows = signal(rowsPerBatch);
  protected readonly renderedEvents = computed(() => this.events()?.slice(0, this.#rows()) ?? []);
  protected readonly placeholders = [1, 2, 3, 4, 5, 6];
  protected readonly pendingRows = computed(
    () => (this.events()?.length ?? 0) - this.renderedEvents().length,
  );

  constructor() {
    effect(() => {
      if (this.pendingRows()) void nextTask().then(() => this.#rows.update((rows) => rows + rowsPerBatch));
    });
  }
}
