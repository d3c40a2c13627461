import { Component, computed, input } from '@angular/core';
import { groupBy, orderBy } from '../../frame/collections';
import type { C_Evento } from '../data/event';
import { SbEventList } from './sb-event-list';

/** Events by sport or by league. What begins first stands first, and its group before the others. */
@Component({
  selector: 'sb-event-groups',
  imports: [SbEventList],
  template: `
    @for (group of groups(); track group.title) {
      <sb-event-list
        class="card"
        [title]="group.title"
        [icon]="by() === 'SportName' ? group.events[0].SportHandle : undefined"
        [events]="group.events"
        [tracked]="tracked()"
      />
    }
    @if (!events()) {
      <sb-event-list class="card" [events]="undefined" />
    }
  `,
})
export class SbEventGroups {
  readonly events = input.required<readonly C_Evento[] | undefined>();
  readonly by = input.required<'LeagueName' | 'SportName'>();
  readonly tracked = input(true);

  protected readonly groups = computed(() => {
    const groups = groupBy(orderBy([...(this.events() ?? [])], 'StarDate'), this.by());
    return Object.entries(groups).map(([title, events = []]) => ({ title, events }));
  });
}
