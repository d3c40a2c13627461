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

/** Without the file these texts stay Spanish. */
const english = defer(() => import('./in-english')).pipe(
  map(({ inEnglish }) => inEnglish),
  catchError(() => of({})),
);

/** Loads the texts of a language, and with them those of the failure codes. */
@Service()
export class LanguageService implements TranslateLoader {
  readonly #users = inject(UserService);

  getTranslation(language: string): Observable<Texts> {
    const answer = this.#users
      .getLanguage(language)
      .pipe(tap({ error: (failure) => console.log('error loading language:', failure) }));
    return forkJoin([answer, language === 'en' ? english : of({})]).pipe(
      map(([reply, own]) => {
        // Without texts customers would read their keys.
        if (!reply?.success || !reply.resources) throw '';
        this.#users.setErrorList(reply.failCodes);
        return { ...own, ...ownTextsIn(language), ...reply.resources };
      }),
    );
  }
}

/**
 * The server's session and the failure texts follow the language that was loaded last. So only the current
 * language is kept: going back to an earlier one loads it again.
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
