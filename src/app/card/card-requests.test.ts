/*
 * Checks what a customer sees when a card request is refused, and that an ended session is not
 * presented as a refusal. Both tests replace `confirm` of `Prompts` with a spy, so the dialog's
 * options can be examined without opening one.
 */
import { TestBed } from '@angular/core/testing';
import type { RefusalOptions } from '../cashier/refusal';
import { Events } from '../core/events';
import { testOperator } from '../core/http/test-operator';
import { Prompts, type PromptOptions } from '../core/prompts';
import { validatePassword } from './card-operations';
import { CardRequests, newCardRefusalActions } from './card-requests';

/** Returns the text that the customer sees after a refusal. */
async function refusalText(message: string | undefined, options: RefusalOptions): Promise<string> {
  testOperator();
  let text = '';
  // Text from the server comes as `messageText`, a text key as `message`. The header is added only
  // for dialogs with a cancel button, which lets a case tell a question from a plain message.
  const confirm = async ({ header, message, messageText = `${message}`, cancel }: PromptOptions) => {
    text = cancel ? `${header}: ${messageText}` : messageText;
    return false;
  };
  vi.spyOn(TestBed.inject(Prompts), 'confirm').mockImplementation(confirm);
  // `options` comes last, so a case could replace the fallback text.
  await TestBed.inject(CardRequests).showRefusal(
    { success: false, message },
    { fallbackText: 'cardUnknown', ...options },
  );
  return text;
}

// Each case holds the server's message, the options and the expected text. A numeric message is
// also read as an error code: 173 has its own text, while 9999 is shown as it came unless server
// texts are hidden.
it.each<[string | undefined, RefusalOptions, string | RegExp]>([
  [undefined, {}, 'cardUnknown'],
  ['', {}, 'cardUnknown'],
  ['El PIN no es correcto.', {}, 'El PIN no es correcto.'],
  ['El PIN no es correcto.', { hidesServerText: true }, 'cardUnknown'],
  ['173', {}, /saldo.*\(error173\)$/],
  ['9999', {}, '9999'],
  ['9999', { hidesServerText: true }, 'cardUnknown'],
  ['175', { actions: newCardRefusalActions }, /^tFail: .*verificación documental$/],
])('explains the reason %j with %o as %s', async (message, options, text) => {
  // The anchors demand the whole text, since a plain string would also match as a part of a longer
  // one.
  expect(await refusalText(message, options)).toEqual(
    expect.stringMatching(text instanceof RegExp ? text : `^${text}$`),
  );
});

it('reports the end of the session, not a wrong password', async () => {
  testOperator();
  const confirm = vi.spyOn(TestBed.inject(Prompts), 'confirm');
  const hasEnded = vi.fn();
  TestBed.inject(Events).subscribe('user:sessionTimeout', hasEnded);
  // A refusal returns undefined too, so only the event and the unused prompt below prove that the
  // session's end was recognised.
  expect(
    await TestBed.inject(CardRequests).check(validatePassword('demo1234'), 'cardUnknown'),
  ).toBeUndefined();
  expect(hasEnded).toHaveBeenCalledOnce();
  expect(confirm).not.toHaveBeenCalled();
});
