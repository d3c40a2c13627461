import { Service } from '@angular/core';
import { map, Observable } from 'rxjs';
import { BaseService } from '../../frame/http/base.service';
import type { C_Country, C_Sport, HighlightedSport } from './catalogue';
import { countries, highlights, sports } from './catalogue-operations';

/** Asks the server for everything that the sportsbook shows. */
@Service()
export class SportService extends BaseService {
  getSports(): Observable<C_Sport[]> {
    return this.send(sports);
  }

  /** The highlighted sports below a node of the tree; "-1" is its root. */
  getHighlightSports(parentId: string): Observable<HighlightedSport[]> {
    return this.send(highlights(parentId));
  }

  /** The countries of a sport with their leagues. */
  getCountries(parentId: string): Observable<C_Country[]> {
    return this.send(countries(parentId)).pipe(
      map((list) =>
        list.map((country) => {
          const { SportHandle, CountryCode } = country;
          return {
            ...country,
            Leagues: country.Leagues.map((league) => ({ ...league, SportHandle, CountryCode })),
          };
        }),
      ),
    );
  }
}
