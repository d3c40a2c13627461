/*
 * Derives titled groups from one flat array of events and hands each group to its own
 * sb-event-list. The groups are computed from the inputs, so a refreshed array or another grouping
 * key rebuilds them. While the events are undefined there are no groups, and a single untitled
 * list shows its placeholders instead.
 */
import { Component, computed, input } from '@angular/core';
import { orderBy } from '../../core/collections';
import { titleCase } from '../../core/format/names';
import type { C_Evento } from '../data/event';
import { SbEventList } from './sb-event-list';

/** Events grouped by sport or league. Events and groups are sorted by start time. */
@Component({
  selector: 'sb-event-groups',
  imports: [SbEventList],
  template: `
    @for (group of groups(); track group.title) {
      <sb-event-list
        class="card"
        [title]="group.title"
        [icon]="group.icon"
        [events]="group.events"
        [ofLeague]="by() === 'LeagueName'"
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
    const by = this.by();
    const events = orderBy([...(this.events() ?? [])], 'StarDate');
    // Map.groupBy keeps the order in which keys first appear, so sorting beforehand also orders
    // the groups. Events without the key share the group ''.
    return [...Map.groupBy(events, (event) => event[by] ?? '')].map(([name, events]) =>
      by === 'SportName'
        ? { title: titleCase(name), icon: events[0].SportHandle, events }
        : { title: name, events },
    );
  });
}
