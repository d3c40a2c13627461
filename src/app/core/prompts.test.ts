/*
 * Drives `Prompts` through real Ionic alerts in the document: the tests queue dialogs, poll until
 * the expected one is on the screen, answer like a customer and check what the promises resolve
 * to. Button indexes follow the order in `Prompts`: with two buttons, 0 is the refusal and 1 the
 * main button, while a message has only button 0.
 */
import { TestBed } from '@angular/core/testing';
import { Alerts } from '../platform/alerts';
import { provideScreenFramework } from '../platform/screen-framework';
import { GlobalVars } from './global-vars';
import { testServer } from './http/testing';
import { C_User } from './models/user';
import { Prompts } from './prompts';

/**
 * Alerts that are closing stay in the document for a while and are filtered out here, so an empty
 * result does not prove that the element is gone.
 */
const open = () => [
  ...document.querySelectorAll<HTMLIonAlertElement>('ion-alert:not(.overlay-hidden, .leaving)'),
];
const shown = () => open().map((alert) => alert.querySelector('.alert-message')?.textContent);
const click = (button: number) =>
  open().at(-1)!.querySelectorAll<HTMLElement>('.alert-button')[button].click();
const tapOutside = () =>
  open()
    .at(-1)!
    .querySelector('ion-backdrop')!
    .dispatchEvent(new CustomEvent('ionBackdropTap', { bubbles: true }));

describe('Prompts', () => {
  let prompts: Prompts;
  const pay = { messageText: 'Pay out?', ok: 'rY', cancel: 'rN' } as const;

  beforeEach(() => {
    testServer({}, provideScreenFramework());
    prompts = TestBed.inject(Prompts);
  });

  it.each([
    { name: 'yes', answer: () => click(1), expected: 'ok' },
    { name: 'no', answer: () => click(0), expected: 'cancel' },
    { name: 'a tap outside', answer: tapOutside, expected: undefined },
    { name: '"back"', answer: () => TestBed.inject(Alerts).dismissButton()!.click(), expected: undefined },
  ])('accepts $name, and resolves when the dialog has disappeared', async ({ answer, expected }) => {
    // `ask` gives the second button the role "decline". A tap outside and "back" end without a
    // role listed in `answers`, hence undefined instead of "cancel".
    const answered = prompts.ask({ ...pay, backdropDismiss: true });
    await expect.poll(shown).toEqual(['Pay out?']);
    answer();
    expect(await answered).toBe(expected);
    expect(document.querySelector('ion-alert')).toBeNull();
  });

  it.each([
    { name: 'yes', button: 1, isRelevant: true, expected: ['still visible'] },
    { name: 'no', button: 0, isRelevant: true, expected: [] },
    { name: 'yes too late', button: 1, isRelevant: false, expected: [] },
  ])('calls `onConfirm` while the dialog is closing: $name', async ({ button, isRelevant, expected }) => {
    const calls: string[] = [];
    const onConfirm = () => calls.push(document.querySelector('ion-alert') ? 'still visible' : 'gone');
    let isStillRelevant = true;
    const answered = prompts.confirm({ ...pay, onConfirm }, () => isStillRelevant);
    await expect.poll(shown).toEqual(['Pay out?']);
    // A plain variable notifies no signal, so it is the click that closes the dialog. Relevance is
    // then checked again and the role dropped, which is why a late "yes" doesn't reach
    // `onConfirm`.
    isStillRelevant = isRelevant;
    click(button);
    await answered;
    expect(calls).toEqual(expected);
  });

  it('shows one dialog after the other, and skips those that are no longer relevant', async () => {
    let isRelevant = true;
    const answers = [
      prompts.confirm(pay),
      prompts.confirm({ messageText: 'stale' }, () => isRelevant),
      prompts.confirm({ messageText: 'late' }),
    ];
    await expect.poll(shown).toEqual(['Pay out?']);
    // Relevance counts when a dialog's turn comes, not when it is requested: "stale" is skipped
    // without being created, and its promise resolves to false.
    isRelevant = false;
    click(1);
    await expect.poll(shown).toEqual(['late']);
    click(0);
    expect(await Promise.all(answers)).toEqual([true, false, true]);
  });

  it('skips an `informOnce` message while another one is unread, but not after an answer', async () => {
    const answers = [prompts.confirm(pay), prompts.informOnce({ messageText: 'one' })];
    // "one" still waits behind the prompt but already counts as unread, so "two" is refused
    // without joining the queue. The prompt itself does not count, or "one" would have been
    // skipped as well.
    expect(await prompts.informOnce({ messageText: 'two' })).toBe(false);
    await expect.poll(shown).toEqual(['Pay out?']);
    click(0);
    await expect.poll(shown).toEqual(['one']);
    click(0);
    // The next message may be requested before the dialog has disappeared.
    await expect.poll(shown).toEqual([]);
    // "one" has left the unread messages as soon as its closing began, so "three" is accepted and
    // queued.
    answers.push(prompts.informOnce({ messageText: 'three' }));
    await expect.poll(shown).toEqual(['three']);
    click(0);
    expect(await Promise.all(answers)).toEqual([false, true, true]);
  });

  it('closes prompts when the session ends, but keeps messages', async () => {
    const answers = [
      prompts.confirm(pay),
      prompts.confirm(pay),
      prompts.confirm({ messageText: 'Time is up' }),
    ];
    await expect.poll(shown).toEqual(['Pay out?']);
    // Prompts compare the user object of their request by identity, so a new object ends them: the
    // open one is dismissed, the waiting one skipped. The message is exempt.
    TestBed.inject(GlobalVars).user = new C_User(false);
    await expect.poll(shown).toEqual(['Time is up']);
    click(0);
    expect(await Promise.all(answers)).toEqual([false, false, true]);
  });

  it('keeps safe HTML and the error code of a message, and removes the rest', async () => {
    const link = '<a class="more" href="https://example.com/" target="_blank">more</a>';
    const picture = '<img src="data:image/png;base64,AA==" alt="">';
    const read = prompts.confirm({
      messageText: `<b>1</b>${link}${picture}<img src="x" onerror="alert(1)"><script>1</script>(error173)`,
    });
    // The "1" before "more" is the bold one. That of the script has vanished with its element.
    await expect.poll(shown).toEqual(['1more(error173)']);
    const message = open()[0].querySelector('.alert-message')!;
    expect(message.querySelector('a.more')?.getAttribute('target')).toBe('_blank');
    expect(message.querySelector('img')?.getAttribute('src')).toContain('data:image/png');
    expect(message.innerHTML).toContain('<b>1</b>');
    expect(message.innerHTML).not.toMatch(/onerror|script/);
    click(0);
    await read;
  });

  it('lets the customer choose one of several', async () => {
    const choices = ['a', 'b'].map((value) => ({ value, name: value }));
    const chosen = prompts.choose('bettingOptions', choices, 'a');
    await expect.poll(() => open().length).toBe(1);
    // "a" is preselected as the current value, so the result "b" proves that this click counts.
    open()[0].querySelectorAll<HTMLElement>('.alert-radio')[1].click();
    click(1);
    expect(await chosen).toBe('b');
  });
});
