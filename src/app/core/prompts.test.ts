import { TestBed } from '@angular/core/testing';
import { provideScreenFramework } from '../platform/screen-framework';
import { GlobalVars } from './global-vars';
import { testServer } from './http/testing';
import { C_User } from './models/user';
import { Prompts } from './prompts';

const open = () => [
  ...document.querySelectorAll<HTMLIonAlertElement>('ion-alert:not(.overlay-hidden, .leaving)'),
];
const shown = () => open().map((alert) => alert.querySelector('.alert-message')?.textContent);
const press = (button: number) =>
  open().at(-1)!.querySelectorAll<HTMLElement>('.alert-button')[button].click();
const tapBeside = () =>
  open()
    .at(-1)!
    .querySelector('ion-backdrop')!
    .dispatchEvent(new CustomEvent('ionBackdropTap', { bubbles: true }));

describe('Questions', () => {
  let questions: Prompts;
  const pay = { message: 'Pay out?', ok: 'rY', cancel: 'rN' } as const;

  beforeEach(() => {
    testServer({}, provideScreenFramework());
    questions = TestBed.inject(Prompts);
  });

  it.each([
    { name: 'yes', answer: () => press(1), expected: 'ok' },
    { name: 'no', answer: () => press(0), expected: 'cancel' },
    { name: 'a tap beside it', answer: tapBeside, expected: undefined },
  ])('takes $name, and ends when the dialog has gone', async ({ answer, expected }) => {
    const answered = questions.ask({ ...pay, backdropDismiss: true });
    await expect.poll(shown).toEqual(['Pay out?']);
    answer();
    expect(await answered).toBe(expected);
    expect(document.querySelector('ion-alert')).toBeNull();
  });

  it('asks one thing after the other, and leaves out what no longer matters by then', async () => {
    let matters = true;
    const answers = [
      questions.confirm(pay),
      questions.confirm({ message: 'stale' }, () => matters),
      questions.confirm({ message: 'late' }),
    ];
    await expect.poll(shown).toEqual(['Pay out?']);
    matters = false;
    press(1);
    await expect.poll(shown).toEqual(['late']);
    press(0);
    expect(await Promise.all(answers)).toEqual([true, false, true]);
  });

  it('mentions nothing while the customer has another message to read, but after his answers', async () => {
    const answers = [questions.confirm(pay), questions.informOnce({ message: 'one' })];
    expect(await questions.informOnce({ message: 'two' })).toBe(false);
    await expect.poll(shown).toEqual(['Pay out?']);
    press(0);
    await expect.poll(shown).toEqual(['one']);
    press(0);
    // What follows from the answer may be sooner than the dialog has gone.
    await expect.poll(shown).toEqual([]);
    answers.push(questions.informOnce({ message: 'three' }));
    await expect.poll(shown).toEqual(['three']);
    press(0);
    expect(await Promise.all(answers)).toEqual([false, true, true]);
  });

  it('takes away what a customer was asked whose session has ended, and keeps what he is told', async () => {
    const answers = [
      questions.confirm(pay),
      questions.confirm(pay),
      questions.confirm({ message: 'Time is up' }),
    ];
    await expect.poll(shown).toEqual(['Pay out?']);
    TestBed.inject(GlobalVars).user = new C_User(false);
    await expect.poll(shown).toEqual(['Time is up']);
    press(0);
    expect(await Promise.all(answers)).toEqual([false, false, true]);
  });

  it('keeps harmless markup and the code of a message, and drops the rest', async () => {
    const link = '<a class="more" href="https://example.com/" target="_blank">more</a>';
    const picture = '<img src="data:image/png;base64,AA==" alt="">';
    const read = questions.confirm({
      message: `<b>1</b>${link}${picture}<img src="x" onerror="alert(1)"><script>1</script>(error173)`,
    });
    await expect.poll(shown).toEqual(['1more(error173)']);
    const message = open()[0].querySelector('.alert-message')!;
    expect(message.querySelector('a.more')?.getAttribute('target')).toBe('_blank');
    expect(message.querySelector('img')?.getAttribute('src')).toContain('data:image/png');
    expect(message.innerHTML).toContain('<b>1</b>');
    expect(message.innerHTML).not.toMatch(/onerror|script/);
    press(0);
    await read;
  });

  it('lets the customer choose one of several', async () => {
    const choices = ['a', 'b'].map((value) => ({ value, name: value }));
    const chosen = questions.choose('bettingOptions', choices, 'a');
    await expect.poll(() => open().length).toBe(1);
    open()[0].querySelectorAll<HTMLElement>('.alert-radio')[1].click();
    press(1);
    expect(await chosen).toBe('b');
  });
});
