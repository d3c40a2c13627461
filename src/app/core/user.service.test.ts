/*
 * Checks how `UserService` turns error codes into texts, and how its `request` sorts replies into
 * outcomes. The texts come from a list that the test sets or from one reply of the test server.
 * The `request` cases also record which topics are published on the way.
 */
import { TestBed } from '@angular/core/testing';
import { Events } from './events';
import { get } from './http/server-request';
import { testServer } from './http/testing';
import { UserService } from './user.service';

describe('UserService', () => {
  // 177 and 'error177' both lead to the key `error177`, and 20 fills `{0}` in its label. 5 becomes
  // `error5`, which is not in the list, so the promise rejects.
  it.each([
    { code: 177, text: 'Al menos 20 €(error177)' },
    { code: 'error177', text: 'Al menos 20 €(error177)' },
    { code: 5, text: 'not found' },
  ])('translates the error code $code to "$text"', async ({ code, text }) => {
    testServer();
    const userService = TestBed.inject(UserService);
    userService.setErrorList({ error177: 'Al menos {0} €' });
    const answer = userService.searchErrorCodeWithParams(code, [20]).catch((error: Error) => error.message);
    expect(await answer).toBe(text);
  });

  it('loads the texts of the error codes once', async () => {
    const server = testServer();
    const userService = TestBed.inject(UserService);
    const first = userService.searchErrorCode(105);
    server.expectOne('/main/home/GetFailCodes?languageCode=es').flush('{"error105":"Activa tu cuenta"}');
    expect(await first).toBe('Activa tu cuenta(error105)');
    // Answered from the stored list: a second request would get no reply and leave this waiting.
    expect(await userService.searchErrorCode(105)).toBe('Activa tu cuenta(error105)');
    server.verify();
  });
});

describe('UserService.request', () => {
  // No case expects 'user:serverfail'. It is recorded so that publishing it fails the comparison.
  const ended = [
    'user:sessionTimeout',
    'user:logout:soft',
    'user:serverfailmaintenace',
    'user:serverfail',
  ] as const;
  const failed = (status: number) => ({ status, statusText: '' });

  // `[]` counts as an answer, `null` does not. A reply with `success: false` is also an answer,
  // which the caller has to examine.
  it.each([
    ['{"success":false}', failed(200), { state: 'answered', reply: { success: false } }, []],
    ['[]', failed(200), { state: 'answered', reply: [] }, []],
    ['', failed(200), { state: 'lost' }, []],
    ['null', failed(200), { state: 'lost' }, []],
    ['', failed(500), { state: 'lost' }, []],
    ['{"success":false,"sessionOut":true}', failed(200), { state: 'ended' }, ['user:sessionTimeout']],
    ['', failed(401), { state: 'ended' }, ['user:logout:soft']],
    ['', failed(410), { state: 'ended' }, ['user:serverfailmaintenace']],
  ])('with the reply %j (%o) resolves to %o', async (body, status, outcome, expected) => {
    const server = testServer();
    const published: string[] = [];
    for (const topic of ended) TestBed.inject(Events).subscribe(topic, () => published.push(topic));
    const result = TestBed.inject(UserService).request(get('main', 'prize'));
    server.expectOne('/main/prize').flush(body, status);
    expect([await result, published]).toEqual([outcome, expected]);
  });
});
