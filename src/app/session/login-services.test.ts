/*
 * Runs logins and a logout through the service that `LoginServices` picks, against a test server.
 * Both login cases share one body, so the two implementations must take the same input and give
 * the same answer despite different addresses, encodings and field names.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../core/global-vars';
import { Events } from '../core/events';
import { testServer } from '../core/http/testing';
import type { LoginReply } from './login-operations';
import { LoginServices } from './login-services';

const boot = { URLBASE_LOGINSERVICES: '/login-services', PLATFORM: 'Desktop' };

describe('LoginServices', () => {
  // Removes the token field, which would otherwise stay in the document for the next test.
  afterEach(() => document.body.replaceChildren());

  it.each([
    {
      NewLoginServices: true,
      address: '/login-services/login/web',
      reply: { userName: 'Ana' },
      bodyOf: (body: unknown) => body,
    },
    {
      NewLoginServices: false,
      address: '/main/account/loginjson',
      reply: { username: 'Ana' },
      // The older endpoint receives an encoded form, which is decoded here so that both cases
      // compare plain fields.
      bodyOf: (body: unknown) => Object.fromEntries(new URLSearchParams(String(body))),
    },
  ])('logs in at $address', ({ NewLoginServices, address, reply, bodyOf }) => {
    const server = testServer(boot);
    // Has to precede the use of `current`, which reads the flag at that moment.
    TestBed.inject(GlobalVars).features = { NewLoginServices };
    document.body.innerHTML = '<input name="__RequestVerificationToken" type="hidden" value="t+1">';
    let answer: LoginReply | undefined;
    // The characters &, = and + have a meaning in encoded forms, so they would arrive altered if
    // left unescaped.
    TestBed.inject(LoginServices)
      .current.login('ana', 'a&b=+%')
      .subscribe((value) => (answer = value));

    const request = server.expectOne(address);
    expect(bodyOf(request.request.body)).toMatchObject({
      loginName: 'ana',
      password: 'a&b=+%',
      deviceType: 'Desktop',
      __RequestVerificationToken: 't+1',
    });
    request.flush(JSON.stringify({ success: true, status: 'ok', ...reply }));
    expect(answer).toMatchObject({ status: 'ok', userName: 'Ana' });
  });

  it('reports a failed logout at the older endpoint only to the caller', () => {
    const server = testServer(boot);
    const failed = vi.fn();
    const alerted = vi.fn();
    TestBed.inject(Events).subscribe('user:serverfail', alerted);
    // No flag is set here, so the default features have to lead to the older endpoint.
    TestBed.inject(LoginServices).current.logout().subscribe({ error: failed });
    // A 401 or 403 would count as a successful logout and never reach `failed`.
    server.expectOne('/main/account/logOff').flush('', { status: 500, statusText: '' });
    expect(failed).toHaveBeenCalledTimes(1);
    expect(alerted).not.toHaveBeenCalled();
  });
});
