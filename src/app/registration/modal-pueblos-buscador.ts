/*
 * Lets the customer look up a Colombian town by part of its name and pick one from a list. Typed
 * text goes through the `Search` object to `#find`, which asks the server with `getTownsColombia`;
 * the names come back as `search.results()` and become buttons. A click closes the page with the
 * clicked name, so the opener receives a plain string and has to handle a dialog that closes
 * without one.
 */
import { Component, inject } from '@angular/core';
import { EMPTY, Observable, tap } from 'rxjs';
import { Texts } from '../core/texts';
import { TrackingService } from '../core/tracking/tracking.service';
import { TranslatePipe } from '../core/translate-pipe';
import { UserService } from '../core/user.service';
import { Utils } from '../core/utils';
import { injectPage } from '../platform/page';
import { SbNavbar } from '../ui/bars/sb-navbar';
import { EmptyState } from '../ui/empty-state/empty-state';
import { TolvanIcon } from '../ui/icon/icon';
import { PageLayout } from '../ui/page-layout/page-layout';
import { Search } from '../ui/search-bar/search';
import { SearchBar } from '../ui/search-bar/search-bar';
import { getTownsColombia } from './registration-operations';

/** A search for the customer's place of birth in Colombia. The dialog closes with the name of the town. */
@Component({
  selector: 'modal-pueblos-buscador',
  imports: [EmptyState, PageLayout, SbNavbar, SearchBar, TolvanIcon, TranslatePipe],
  template: `
    <page-layout>
      <sb-navbar header>
        <tolvan-icon navbar-left name="search" />
        <search-bar label="Searchcity" [search]="search" />
      </sb-navbar>
      <h1 class="hidden-text">{{ 'Searchcity' | translate }}</h1>

      @if (search.hasFoundNothing()) {
        <empty-state
          message="m_menu_noSearch"
          [subMessage]="search.query()"
          imageSource="assets/img/nosearch.svg"
        />
      } @else if (search.results()?.length) {
        <div class="card rows">
          @for (town of search.results(); track $index) {
            <button type="button" class="row-button" (click)="page.close(town)">
              <b>{{ town }}</b>
              <tolvan-icon name="arrow-right" />
            </button>
          }
        </div>
      }
    </page-layout>
  `,
  styles: `
    [navbar-left] {
      margin: 0 var(--gap-3) 0 var(--gap-4);
    }

    b {
      flex: 1;
      font-weight: 600;
    }
  `,
})
export class ModalPueblosBuscador {
  readonly #texts = inject(Texts);
  readonly #users = inject(UserService);
  readonly #utils = inject(Utils);
  protected readonly page = injectPage();
  protected readonly search = new Search((text) => this.#find(text));

  constructor() {
    const description = 'Usuario inicia la busqueda de pueblos colombianos';
    inject(TrackingService).event('startTownSearched', { description });
  }

  /** Searches from two letters on. After a failure the dialog stays open, so that the customer can try again. */
  #find(text: string): Observable<readonly string[]> {
    // The length counts spaces too, because the text is not trimmed. "B" completes at once without
    // a request or a list, while "Bo" is the shortest text that reaches the server.
    if (text.length < 2) return EMPTY;
    // `tap` shows the message but lets the error pass on to `Search`. Turning it into an empty
    // list here would make a failed request look like a search without matches.
    const error = () => void this.#utils.showError(this.#texts.of('m_menu_serverFail'));
    return this.#users.send(getTownsColombia(text), this.#users.handleBackgroundFailure).pipe(tap({ error }));
  }
}
