/*
 * Tests how a language switch combines the server's texts with those of the application, and what
 * remains after a useless reply. Each test calls `start` for fresh services; its `use` function
 * then plays the server for one switch and returns what the subscriber of the translations
 * received.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { testServer } from './http/testing';
import { provideTexts } from './language.service';
import { UserService } from './user.service';

function start() {
  const server = testServer({}, provideTexts());
  const translations = TestBed.inject(TranslateService);
  const userService = TestBed.inject(UserService);

  /** Switches to a language whose only text is the reply's. */
  async function use(language: string, reply: object | null) {
    const outcome = vi.fn();
    translations.use(language).subscribe({ next: () => outcome('loaded'), error: outcome });
    // `expectOne` fails unless exactly one request matches, so a switch that is answered from a
    // cache would fail here.
    server.expectOne(`/main/home/setlanguagecode?languageCode=${language}`).flush('');
    const load = server.expectOne(`/main/home/SetLanguageAndGetResources?languageCode=${language}`);
    // A null reply stands for an empty body, not for the JSON text "null".
    load.flush(reply ? JSON.stringify(reply) : '');
    // English also loads a separate file.
    await vi.waitFor(() => expect(outcome).toHaveBeenCalled());
    return outcome.mock.calls;
  }
  return { translations, userService, use };
}

/**
 * The server's part of the texts: one resource, and the text of one error code.
 */
const texts = (access: string, failure: string) => ({
  success: true,
  resources: { access },
  failCodes: { error2007: failure },
});

describe('LanguageService', () => {
  it('loads the texts and the error codes of a language, also when switching back to it', async () => {
    const { translations, userService, use } = start();
    // The third row returns to Spanish, whose texts must then replace the English ones again.
    for (const [language, access, failure, ownText, amounts] of [
      ['es', 'Acceder', 'Caducado', 'Menú', 'Importes'],
      ['en', 'Log in', 'Expired', 'Menu', 'Amounts'],
      ['es', 'Acceder', 'Caducado', 'Menú', 'Importes'],
    ]) {
      expect(await use(language, texts(access, failure))).toEqual([['loaded']]);
      expect(translations.instant('access')).toBe(access);
      expect(translations.instant('menu'), 'a text of the application').toBe(ownText);
      expect(translations.instant('Importes'), 'a text whose key is its Spanish form').toBe(amounts);
      // The label is the text followed by its code, such as "Caducado(error2007)".
      expect(userService.errorList).toEqual([{ code: 'error2007', label: `${failure}(error2007)` }]);
    }
  });

  it.each([[{ success: false }], [{ success: true, resources: null }], [null]])(
    'keeps the language and its error codes when the reply is %o',
    async (reply) => {
      const { translations, userService, use } = start();
      await use('es', texts('Acceder', 'Caducado'));
      // The loader throws an empty string for these replies, so the subscriber gets one error call
      // with ''.
      expect(await use('en', reply)).toEqual([['']]);
      expect(translations.instant('access')).toBe('Acceder');
      expect(userService.errorList).toHaveLength(1);
    },
  );
});
