import { booleanAttribute, Component, computed, effect, inject, input, signal } from '@angular/core';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import { nextTask } from '../../platform/next-task';
import { TolvanIcon } from '../../ui/icon/icon';
import type { C_Evento } from '../data/event';
import { EventOpener } from '../data/event-opener';
import { SbEvent } from './sb-event';

/** A long list that is drawn in one go would hold up the customer's taps. */
const rowsAtOnce = 4;

/** Events below one another, each of which a tap opens. Until they have come, something holds their place. */
@Component({
  selector: 'sb-event-list',
  imports: [SbEvent, TolvanIcon, TranslateAnyPipe],
  host: {
    '[attr.title]': 'null',
    '[style.--rows]': 'events()?.length ?? placeholders.length',
    '[style.padding-bottom.px]': 'undrawn() * 75',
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
    @for (event of drawn(); track event.NodeId) {
      <sb-event [event]="event" [withLeague]="!ofLeague()" (navigate)="opener.open(event, tracked())" />
    }
    @if (!events()) {
      @for (row of placeholders; track row) {
        <div class="skeleton"></div>
      }
    }
  `,
  styles: `
    /* Rows far out of view take their place without being laid out. */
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
  /** They are all of one league, which the screen names already. */
  readonly ofLeague = input(false, { transform: booleanAttribute });
  /** Whether it is reported which event the customer opens. */
  readonly tracked = input(true);

  readonly #rows = signal(rowsAtOnce);
  protected readonly drawn = computed(() => this.events()?.slice(0, this.#rows()) ?? []);
  protected readonly placeholders = [1, 2, 3, 4, 5, 6];
  protected readonly undrawn = computed(() => (this.events()?.length ?? 0) - this.drawn().length);

  constructor() {
    effect(() => {
      if (this.undrawn()) void nextTask().then(() => this.#rows.update((rows) => rows + rowsAtOnce));
    });
  }
}
