import { inject, makeEnvironmentProviders, provideEnvironmentInitializer, Service } from '@angular/core';
import {
  provideTranslateLoader,
  provideTranslateService,
  TranslateLoader,
  TranslateService,
} from '@ngx-translate/core';
import { catchError, defer, forkJoin, map, Observable, of, tap } from 'rxjs';
import type { Texts } from './operations/texts';
import { ownTextsIn } from './own-texts';
import { UserService } from './user.service';

/** If this file can't be loaded, its texts stay Spanish. */
const english = defer(() => import('./in-english')).pipe(
  map(({ inEnglish }) => inEnglish),
  catchError(() => of({})),
);

/** Loads the texts of a language and those of the server's error codes. */
@Service()
export class LanguageService implements TranslateLoader {
  readonly #users = inject(UserService);

  getTranslation(language: string): Observable<Texts> {
    const serverTexts = this.#users
      .getLanguage(language)
      .pipe(tap({ error: (error) => console.log('error loading language:', error) }));
    return forkJoin([serverTexts, language === 'en' ? english : of({})]).pipe(
      map(([reply, englishTexts]) => {
        // After an error, the previous language stays. With an empty table, customers would see the keys.
        if (!reply?.success || !reply.resources) throw '';
        this.#users.setErrorList(reply.failCodes);
        return { ...englishTexts, ...ownTextsIn(language), ...reply.resources };
      }),
    );
  }
}

/**
 * Only the current language is cached. Returning to an earlier one has to load it again, because that also sets the
 * language of the server's session and the texts of its error codes.
 */
export const provideTexts = () =>
  makeEnvironmentProviders([
    provideTranslateService({ loader: provideTranslateLoader(LanguageService) }),
    provideEnvironmentInitializer(() => {
      const translations = inject(TranslateService);
      translations.onLangChange.subscribe(({ lang }) => {
        const others = translations.getLangs().filter((other) => other !== lang);
        others.forEach((other) => translations.deleteLanguage(other));
        document.documentElement.lang = lang;
      });
    }),
  ]);
