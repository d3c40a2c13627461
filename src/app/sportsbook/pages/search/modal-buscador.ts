import { Component, inject, viewChild } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { ExtractDatePipe } from '../../../core/format/date-pipes';
import { GlobalVars } from '../../../core/global-vars';
import { TrackingService } from '../../../core/tracking/tracking.service';
import { TranslateAnyPipe, TranslatePipe } from '../../../core/translate-pipe';
import { injectPage } from '../../../platform/page';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { TolvanIcon } from '../../../ui/icon/icon';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import { Search } from '../../../ui/search-bar/search';
import { SearchBar } from '../../../ui/search-bar/search-bar';
import { EventOpener } from '../../data/event-opener';
import { freeTextSearch } from '../../data/event-operations';
import { SportService } from '../../data/sport.service';
import { RecentTerms } from './recent-terms';
import { readResult, SearchResult } from './search-result';

/** Shown to customers without recent searches. `text` is a text key, or a name that is the same in all languages. */
const suggestions = [
  { text: 'IcoFootball', term: 'Fútbol' },
  { text: 'IcoTennis', term: 'Tenis' },
  { text: 'v2_primeraDiv', term: 'Primera división' },
  { text: 'UEFA Champions league', term: 'UEFA Champions league' },
  { text: 'Nora Arcedo', term: 'Nora Arcedo' },
];

/** The search for events and races by name. */
@Component({
  selector: 'modal-buscador',
  imports: [
    EmptyState,
    ExtractDatePipe,
    PageLayout,
    SbNavbar,
    SearchBar,
    TolvanIcon,
    TranslateAnyPipe,
    TranslatePipe,
  ],
  templateUrl: './modal-buscador.html',
  styleUrl: './modal-buscador.css',
})
export class ModalBuscador {
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  readonly #tracking = inject(TrackingService);
  readonly #opener = inject(EventOpener);
  readonly #page = injectPage();
  private readonly bar = viewChild.required(SearchBar);

  protected readonly suggestions = suggestions;
  protected readonly recent = new RecentTerms();
  protected readonly search = new Search((text) => this.#find(text));

  /** Called by the UI framework each time the page has come to the front. */
  ionViewDidEnter(): void {
    this.#tracking.event('startSearched', { description: 'Usuario inicia la busqueda' });
    this.bar().focus();
  }

  protected async open({ event, race }: SearchResult): Promise<void> {
    this.recent.add(this.search.query());
    // On phones, "back" returns to the results; on other devices, to the page from which the search was opened.
    if (this.#globalVars.devicePlatform !== 'smartphone') await this.#page.close();
    if (race) this.#globalVars.rootScope.gotoPage('HorsesMarketPage', { race }, 'push');
    else this.#opener.open(event, false);
  }

  #find(text: string): Observable<readonly SearchResult[]> {
    // A page view without further data.
    this.#tracking.trackEvent([this.#globalVars.currentPage ?? '']);
    return this.#sports.send(freeTextSearch(text, false, readResult)).pipe(
      tap(({ length }) => {
        const description = `busqueda y muestra de resultados (caracteres=${text.length})`;
        this.#tracking.view('AccessToSearchResult', { id: text, second: length, description });
      }),
    );
  }
}
