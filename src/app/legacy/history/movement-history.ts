import { Component, inject, input, OnInit, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { catchError, of, Subject, switchMap } from 'rxjs';
import { Movements } from '../../cashier/history/movements.service';
import type { MovementState, TransactionHistoryGroup } from '../../frame/operations/movements';
import { Utils } from '../../frame/utils.service';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { Choices, ListFilters, periods } from '../../ui/list-filters/list-filters';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { HistoryTicket } from './history-ticket';

const all: Choices[number] = ['all', 'histaptodas'];
const completed: Choices[number] = ['Completada', 'complet'];
const others: Choices = [
  ['Pendiente', 'pending'],
  ['Cancelada', 'cancel'],
];

/** What differs between the two histories. */
const histories = {
  deposit: {
    title: 'uPDep',
    states: [all, completed, ...others],
    none: 'm_menu_noDepHistory',
    picture: 'assets/img/depositoon.svg',
  },
  withdrawals: {
    title: 'uPCob',
    states: [all, completed, ['Aprobada', 'approved'], ...others],
    none: 'm_menu_noCobHistory',
    picture: 'assets/img/cobros.svg',
  },
} satisfies Record<string, { states: Choices } & Record<'title' | 'none' | 'picture', string>>;

/** A whole page: the deposits or the withdrawals of the last days. */
@Component({
  selector: 'movement-history',
  imports: [EmptyState, HistoryTicket, ListFilters, PageLayout, UserSectionTitle],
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
          (changed)="load()"
        />
        @for (day of days(); track $index) {
          <history-ticket [historyTicket]="day" />
        } @empty {
          @if (days()) {
            <empty-state [message]="history.none" [imageSource]="history.picture" />
          } @else if (isLoading()) {
            <div class="skeleton"></div>
            <div class="skeleton"></div>
          }
        }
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

    .skeleton {
      height: 200px;
    }
  `,
})
export class MovementHistory implements OnInit {
  readonly #movements = inject(Movements);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);
  readonly #asked = new Subject<void>();
  readonly kind = input.required<keyof typeof histories>();

  protected readonly histories = histories;
  protected readonly periods = periods;
  protected readonly state = signal('Completada');
  protected readonly period = signal('15');
  /** Nothing until the first answer. After a failure the customer keeps what he sees. */
  protected readonly days = signal<readonly TransactionHistoryGroup[] | undefined>(undefined);
  protected readonly isLoading = signal(true);
  private readonly layout = viewChild.required(PageLayout);

  constructor() {
    this.#asked
      .pipe(
        switchMap(() => this.#answer()),
        takeUntilDestroyed(),
      )
      .subscribe((days) => {
        this.isLoading.set(false);
        if (!days) return void this.#utils.showError(this.#texts.instant('m_menu_serverFail') as string);
        this.days.set(days);
        this.layout().scrollToTop();
      });
  }

  ngOnInit(): void {
    this.load();
  }

  protected load(): void {
    this.#asked.next();
  }

  #answer() {
    const filter = { days: Number(this.period()), state: this.state() as MovementState };
    return this.#movements.days(this.kind(), filter).pipe(catchError(() => of(undefined)));
  }
}
