import { Component, ElementRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, Observable, of, Subject, switchMap, tap, timer } from 'rxjs';
import { ExtractDatePipe } from '../../../frame/format/date-pipes';
import { GlobalVars } from '../../../frame/global-vars';
import { TrackingService } from '../../../frame/tracking/tracking.service';
import { injectPage } from '../../../platform/page';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { TolvanIcon } from '../../../ui/icon/icon';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import { EventOpener } from '../../data/event-opener';
import { freeTextSearch } from '../../data/event-operations';
import { SportService } from '../../data/sport.service';
import { RecentTerms } from './recent-terms';
import { readResult, SearchResult } from './search-result';

/** So long the customer has stopped typing before the search begins. */
const pause = 500;

/** What new customers are offered: texts of the language table, or names that are the same everywhere. */
const suggestions = [
  { text: 'IcoFootball', term: 'Fútbol' },
  { text: 'IcoTennis', term: 'Tenis' },
  { text: 'v2_primeraDiv', term: 'Primera división' },
  { text: 'UEFA Champions league', term: 'UEFA Champions league' },
  { text: 'Nora Arcedo', term: 'Nora Arcedo' },
];

/** Finds events and races by their names. */
@Component({
  selector: 'modal-buscador',
  imports: [EmptyState, ExtractDatePipe, PageLayout, SbNavbar, TolvanIcon, TranslatePipe],
  templateUrl: './modal-buscador.html',
  styleUrl: './modal-buscador.css',
})
export class ModalBuscador {
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  readonly #tracking = inject(TrackingService);
  readonly #opener = inject(EventOpener);
  readonly #page = injectPage();
  readonly #searches = new Subject<{ text: string; after: number }>();
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  protected readonly suggestions = suggestions;
  protected readonly recent = new RecentTerms();
  protected readonly query = signal('');
  /** Nothing until the first answer since the field was empty. */
  protected readonly results = signal<readonly SearchResult[] | undefined>(undefined);

  constructor() {
    // The answer to an older text never takes the place of a newer one.
    this.#searches
      .pipe(
        switchMap(({ text, after }) => timer(after).pipe(switchMap(() => this.#search(text)))),
        takeUntilDestroyed(),
      )
      .subscribe((results) => this.results.set(results));
  }

  /** Called by the screen framework each time the page is in front. */
  ionViewDidEnter(): void {
    this.#tracking.trackEvent(['startSearched', '', '', 'Usuario inicia la busqueda', 'event']);
    this.#focus();
  }

  protected search(text: string, after = pause): void {
    this.query.set(text);
    this.#searches.next({ text, after });
  }

  /** A term that was tapped, or none: there is no typing to wait for. */
  protected take(term: string): void {
    this.search(term, 0);
    this.#focus();
  }

  protected async open({ event, race }: SearchResult): Promise<void> {
    this.recent.remember(this.query());
    // Phones lead back to the results, all others to the page on which the search was opened.
    if (this.#globalVars.devicePlatform !== 'smartphone') await this.#page.close();
    if (race) this.#globalVars.rootScope.gotoPage('HorsesMarketPage', { race }, 'push');
    else this.#opener.open(event, false);
  }

  /** A page that still slides in would be scrolled. */
  #focus(): void {
    this.field().nativeElement.focus({ preventScroll: true });
  }

  #search(text: string): Observable<readonly SearchResult[] | undefined> {
    if (!text.trim()) return of(undefined);
    this.#tracking.trackEvent([this.#globalVars.currentPage ?? '']);
    return this.#sports.send(freeTextSearch(text, false, readResult)).pipe(
      tap(({ length }) => {
        const description = `busqueda y muestra de resultados (caracteres=${text.length})`;
        this.#tracking.trackEvent(['AccessToSearchResult', '', length, description, 'pageView']);
      }),
      catchError(() => EMPTY),
    );
  }
}
