/*
 * Opens dialogs and spinners through `Utils` and checks that each question is answered at most
 * once and that nothing stays on screen.
 */
import { TestBed } from '@angular/core/testing';
import { provideScreenFramework } from '../platform/screen-framework';
import { testServer } from './http/testing';
import { Utils } from './utils.service';

/**
 * Button 0 is the cancelling one and 1 the accepting one, in the order that `confirm` gets their
 * texts.
 */
const press = (dialog: HTMLElement | undefined, button = 0) =>
  dialog!.querySelectorAll<HTMLElement>('.alert-button')[button].click();

describe('Utils', () => {
  let utils: Utils;

  beforeEach(() => {
    testServer({}, provideScreenFramework());
    utils = TestBed.inject(Utils);
  });

  it('takes one answer, however often the buttons are pressed', async () => {
    const [cancel, accept] = [vi.fn(), vi.fn()];
    const dialog = await utils.confirm('', 'Pay out?', 'No', cancel, 'Yes', accept);
    const closed = dialog!.onDidDismiss();
    press(dialog, 1);
    press(dialog, 1);
    // Both buttons share one `answered` flag, so the other button is dead too while the dialog
    // closes.
    press(dialog, 0);
    await closed;
    expect(accept).toHaveBeenCalledTimes(1);
    expect(cancel).not.toHaveBeenCalled();
  });

  it('tells that an alert is gone also to who asks when it has been answered', async () => {
    const dialog = await utils.confirm('', 'Pay out?', 'No', undefined, 'Yes');
    const closed = dialog!.onDidDismiss();
    press(dialog);
    await closed;
    // Asked after the dismissal, so the promise must not wait for an event that is already past.
    expect(await dialog!.onWillDismiss()).toMatchObject({ role: 'cancel' });
    expect(await dialog!.onDidDismiss()).toMatchObject({ role: 'cancel' });
  });

  // Only `confirm` gives its first button the role "cancel", whose handler Ionic also runs for a
  // tap on the backdrop.
  it.each([
    { open: 'confirm', answers: 1 },
    { open: 'confirmPersistent', answers: 0 },
  ] as const)('counts a tap outside a $open as $answers answers', async ({ open, answers }) => {
    const cancel = vi.fn();
    const dialog = await utils[open]('', 'Sure?', 'No', cancel, 'Yes', undefined, true);
    const closed = dialog!.onDidDismiss();
    dialog!
      .querySelector('ion-backdrop')!
      .dispatchEvent(new CustomEvent('ionBackdropTap', { bubbles: true }));
    await closed;
    expect(cancel).toHaveBeenCalledTimes(answers);
  });

  it('closes every spinner at once, also one that is still on its way', async () => {
    await utils.loader();
    const late = utils.loader('Enviando');
    // The second spinner is still being created: closing clears its `wanted`, and it is removed
    // without being presented.
    utils.closeLoader();
    await late;
    await expect.poll(() => document.querySelector('ion-loading')).toBeNull();
  });
});
