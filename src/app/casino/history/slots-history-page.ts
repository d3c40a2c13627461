import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, filter, Subject, switchMap } from 'rxjs';
import { ExtractDatePipe } from '../../frame/format/date-pipes';
import { ParseMoney } from '../../frame/format/parse-money';
import { Utils } from '../../frame/utils.service';
import { injectShown } from '../../platform/shown';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { SlotsService } from '../slots.service';
import { PlayedSession, slotHistory } from './slot-history';

/** The slot sessions that the customer has played. */
@Component({
  selector: 'slots-history-page',
  imports: [EmptyState, ExtractDatePipe, PageLayout, ParseMoney, TranslatePipe, UserSectionTitle],
  templateUrl: './slots-history-page.html',
  styleUrl: './slots-history-page.css',
})
export class SlotsHistoryPage {
  readonly #slots = inject(SlotsService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);
  readonly #asked = new Subject<string>();

  /** In days, with the keys of their names. */
  protected readonly periods = [
    ['90', 'histapu90d'],
    ['15', 'histapu15d'],
    ['7', 'histapu7d'],
    ['2', 'histapu2d'],
  ];
  protected readonly period = signal('2');
  /** Nothing until the first answer. */
  protected readonly sessions = signal<readonly PlayedSession[] | undefined>(undefined);

  constructor() {
    // Only the latest choice counts.
    this.#asked
      .pipe(
        switchMap((days) => this.#slots.send(slotHistory(days)).pipe(catchError(() => this.#tellFailure()))),
        takeUntilDestroyed(),
      )
      .subscribe((sessions) => this.sessions.set(sessions));
    injectShown()
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.updateHistory('2'));
  }

  protected updateHistory(days: string): void {
    this.period.set(days);
    this.#asked.next(days);
  }

  #tellFailure() {
    void this.#utils.showError(this.#texts.instant('m_menu_serverFail') as string);
    return EMPTY;
  }
}
