/*
 * Runs `LegalAlert` with replaced prompts and inspects the HTML of the link at the end of the
 * message.
 */
import { TestBed } from '@angular/core/testing';
import { Prompts } from '../core/prompts';
import { LegalAlert } from './legal-alert';

it('shows texts of the server in its link as plain text, without their markup', async () => {
  const confirm = vi.fn((_: { messageText: string }) => Promise.resolve(true));
  // Every other key gives an empty text, so the label consists of the joining `&nbsp;` and this
  // text alone.
  const text = (key: string) =>
    key === 'reg_tyc2' ? 'y&nbsp;<img src="x" onerror="alert(1)"><b>más</b>' : '';
  TestBed.configureTestingModule({ providers: [{ provide: Prompts, useValue: { confirm, text } }] });
  await TestBed.inject(LegalAlert).accepts('tfailcondiclegal', 'https://tolvan.test/terms');
  const [[{ messageText }]] = confirm.mock.calls;
  expect(messageText).toMatch(/<a href="https:\/\/tolvan.test\/terms"[^>]*>(&nbsp;)y&nbsp;más<\/a>$/);
});
