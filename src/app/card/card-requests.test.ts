import { TestBed } from '@angular/core/testing';
import type { Wording } from '../cashier/refusal';
import { Events } from '../core/events';
import { testOperator } from '../core/http/test-operator';
import { Prompts, type Question } from '../core/prompts';
import { validatePassword } from './card-operations';
import { CardRequests, newCardRoads } from './card-requests';

/** What the customer reads when the server refuses. */
async function told(message: string | undefined, wording: Wording): Promise<string> {
  testOperator();
  let text = '';
  const ask = async ({ header, message, cancel }: Question) => {
    text = cancel ? `${header}: ${message}` : message;
    return false;
  };
  vi.spyOn(TestBed.inject(Prompts), 'confirm').mockImplementation(ask);
  await TestBed.inject(CardRequests).refuse(
    { success: false, message },
    { unexplained: 'cardUnknown', ...wording },
  );
  return text;
}

it.each<[string | undefined, Wording, string | RegExp]>([
  [undefined, {}, 'cardUnknown'],
  ['', {}, 'cardUnknown'],
  ['El PIN no es correcto.', {}, 'El PIN no es correcto.'],
  ['El PIN no es correcto.', { hidesWords: true }, 'cardUnknown'],
  ['173', {}, /saldo.*\(error173\)$/],
  ['9999', {}, '9999'],
  ['9999', { hidesWords: true }, 'cardUnknown'],
  ['175', { roads: newCardRoads }, /^tFail: .*verificación documental$/],
])('explains the reason %j with %o as %s', async (message, wording, text) => {
  expect(await told(message, wording)).toEqual(
    expect.stringMatching(text instanceof RegExp ? text : `^${text}$`),
  );
});

it('tells that the session has ended, not that the password is wrong', async () => {
  testOperator();
  const told = vi.spyOn(TestBed.inject(Prompts), 'confirm');
  const hasEnded = vi.fn();
  TestBed.inject(Events).subscribe('user:sessionTimeout', hasEnded);
  expect(await TestBed.inject(CardRequests).ask(validatePassword('demo1234'), 'cardUnknown')).toBeUndefined();
  expect(hasEnded).toHaveBeenCalledOnce();
  expect(told).not.toHaveBeenCalled();
});
