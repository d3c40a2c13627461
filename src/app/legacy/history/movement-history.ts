/*
 * Shows the history of one kind of movement, chosen by `kind`, which selects the title, state
 * choices, empty text and picture from a table. The filters receive the signals `state` and
 * `period`, and their `changed` event calls `days.load()`. Each load reads the signals again and
 * asks for the matching days, which the template shows as one ticket per day. The first load
 * starts in `ngOnInit`, with the start values of the signals.
 */
import { Component, inject, input, OnInit, signal } from '@angular/core';
import { Movements } from '../../cashier/history/movements';
import { BalancesService } from '../../core/balances.service';
import { loadable } from '../../core/loadable';
import type { MovementState } from '../../core/operations/movements';
import type { TextKey } from '../../core/text-key';
import { Choices, ListFilters, periods } from '../../ui/list-filters/list-filters';
import { ListState } from '../../ui/list-state/list-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { HistoryTicket } from './history-ticket';

const all: Choices[number] = ['all', 'histaptodas'];
/**
 * The first entry is the value that goes into the request: `state` starts with the same
 * 'Completada'.
 */
const completed: Choices[number] = ['Completada', 'complet'];
/**
 * Kept apart so that the withdrawals can put 'Aprobada' between the completed and the other
 * states.
 */
const otherStates: Choices = [
  ['Pendiente', 'pending'],
  ['Cancelada', 'cancel'],
];

/** Title, filters and texts of the two histories. */
const histories = {
  deposit: {
    title: 'uPDep',
    states: [all, completed, ...otherStates],
    emptyText: 'm_menu_noDepHistory',
    picture: 'assets/img/depositoon.svg',
  },
  withdrawals: {
    title: 'uPCob',
    states: [all, completed, ['Aprobada', 'approved'], ...otherStates],
    emptyText: 'm_menu_noCobHistory',
    picture: 'assets/img/cobros.svg',
  },
} satisfies Record<
  string,
  { states: Choices } & Record<'title' | 'emptyText', TextKey> & { picture: string }
>;

/** The whole page for the history of deposits or withdrawals. */
@Component({
  selector: 'movement-history',
  imports: [HistoryTicket, ListFilters, ListState, PageLayout, UserSectionTitle],
  template: `
    @let history = histories[kind()];
    <page-layout narrow>
      <user-section-title header [sectionTitle]="history.title" />
      <div class="list">
        <list-filters
          [filters]="[
            { name: 'hStade', choices: history.states, chosen: state },
            { name: 'histapfecha', choices: periods, chosen: period },
          ]"
          (changed)="days.load()"
        />
        <list-state [of]="days" [emptyMessage]="history.emptyText" [emptyImage]="history.picture">
          @for (day of days.value(); track $index) {
            <history-ticket [historyTicket]="day" />
          }
        </list-state>
      </div>
    </page-layout>
  `,
  styles: `
    :host {
      display: contents;
    }

    .list {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap-3);
    }
  `,
})
export class MovementHistory implements OnInit {
  readonly #balances = inject(BalancesService);
  readonly #movements = inject(Movements);
  /**
   * A required input can't be read in the constructor, so nothing may load before `ngOnInit`.
   */
  readonly kind = input.required<keyof typeof histories>();

  protected readonly histories = histories;
  protected readonly periods = periods;
  /**
   * Must equal the first entry of one of the state choices of both kinds.
   */
  protected readonly state = signal('Completada');
  /**
   * A string like the other choices; the loader turns '15' into the number 15.
   */
  protected readonly period = signal('15');
  protected readonly days = loadable(() => {
    // The balance on screen must include the deposits that the list shows as completed.
    this.#balances.refreshBalance(true);
    return this.#movements.days(this.kind(), {
      days: Number(this.period()),
      state: this.state() as MovementState,
    });
  });

  ngOnInit(): void {
    this.days.load();
  }
}
