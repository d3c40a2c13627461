/*
 * Checks how `UserService` turns a failure code into the text a customer reads, with the list set
 * beforehand or fetched on demand.
 */
import { TestBed } from '@angular/core/testing';
import { testServer } from './http/testing';
import { UserService } from './user.service';

describe('UserService', () => {
  it.each([
    { code: 177, text: 'Al menos 20 €(error177)' },
    { code: 'error177', text: 'Al menos 20 €(error177)' },
    { code: 5, text: 'not found' },
  ])('answers the failure code $code with "$text"', async ({ code, text }) => {
    testServer();
    const userService = TestBed.inject(UserService);
    userService.setErrorList({ error177: 'Al menos {0} €' });
    // A rejection becomes its message, so one comparison serves found and unknown codes alike.
    const answer = userService.searchErrorCodeWithParams(code, [20]).catch((error: Error) => error.message);
    expect(await answer).toBe(text);
  });

  it('loads the texts once when there are none yet', async () => {
    const server = testServer();
    const userService = TestBed.inject(UserService);
    const first = userService.searchErrorCode(105);
    server.expectOne('/main/home/GetFailCodes?languageCode=es').flush('{"error105":"Activa tu cuenta"}');
    expect(await first).toBe('Activa tu cuenta(error105)');
    // No second answer is prepared: this search must find its text in the list that the first one
    // loaded.
    expect(await userService.searchErrorCode(105)).toBe('Activa tu cuenta(error105)');
    server.verify();
  });
});
