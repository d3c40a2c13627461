import { TestBed } from '@angular/core/testing';
import { provideScreenFramework } from '../platform/screen-framework';
import { GlobalVars } from './global-vars';
import { testServer } from './http/testing';
import { Utils } from './utils.service';

const press = (dialog: HTMLElement | undefined, button = 0) =>
  dialog!.querySelectorAll<HTMLElement>('.alert-button')[button].click();

describe('Utils', () => {
  let utils: Utils;

  beforeEach(() => {
    testServer({}, provideScreenFramework());
    utils = TestBed.inject(Utils);
  });

  it('shows one alert at a time, from the call on until it closes', async () => {
    const ignored = vi.fn();
    const [first, second] = await Promise.all([utils.showError('one'), utils.showError('two', ignored)]);
    expect(second).toBeUndefined();
    expect(document.querySelectorAll('ion-alert')).toHaveLength(1);

    press(first);
    await first!.onDidDismiss();
    expect(ignored).not.toHaveBeenCalled();
    const third = await utils.showMsg('three');
    expect(third?.textContent).toContain('Info');
    await third!.dismiss();
  });

  it('keeps what must not be missed until all else has been read', async () => {
    const first = await utils.showError('one');
    const read = vi.fn();
    const told = utils.tell('', 'verdict').then(read);
    const texts = () =>
      [...document.querySelectorAll('ion-alert:not(.leaving)')].map((alert) => alert.textContent);
    expect(texts()).toEqual([expect.stringContaining('one')]);
    press(first);
    await expect.poll(texts).toEqual([expect.stringContaining('verdict')]);
    expect(read).not.toHaveBeenCalled();
    press([...document.querySelectorAll<HTMLElement>('ion-alert')].at(-1));
    await told;
  });

  it('drops an alert that the button of another one asks for', async () => {
    let inner: Promise<unknown> | undefined;
    const outer = await utils.alert('', 'outer', 'OK', () => (inner = utils.showMsg('inner')));
    press(outer);
    expect(await inner).toBeUndefined();
    await outer!.onDidDismiss();
  });

  it('shows an alert that follows an answer, however slowly the answered one closes', async () => {
    const answered = await utils.showMsg('answered');
    const closed = answered!.onDidDismiss();
    press(answered);
    const next = utils.showMsg('next');
    const dropped = utils.showMsg('dropped');
    await closed;
    expect(await dropped).toBeUndefined();
    expect(utils.alertOpened).toBe(true);
    await (await next)!.dismiss();
  });

  it('takes one answer, however often the buttons are pressed', async () => {
    const [cancel, accept] = [vi.fn(), vi.fn()];
    const dialog = await utils.confirm('', 'Pay out?', 'No', cancel, 'Yes', accept);
    const closed = dialog!.onDidDismiss();
    press(dialog, 1);
    press(dialog, 1);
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
    expect(await dialog!.onWillDismiss()).toMatchObject({ role: 'cancel' });
    expect(await dialog!.onDidDismiss()).toMatchObject({ role: 'cancel' });
  });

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

  it('keeps harmless markup of a message and drops the rest', async () => {
    const link = '<a class="more" href="https://example.com/" target="_blank">more</a>';
    const picture = '<img src="data:image/png;base64,AA==" alt="">';
    const dialog = await utils.showMsg(
      `<b>1</b>${link}${picture}<img src="x" onerror="alert(1)"><script>1</script>`,
    );
    const message = dialog!.querySelector('.alert-message')!;
    expect(message.querySelector('a.more')?.getAttribute('target')).toBe('_blank');
    expect(message.querySelector('img')?.getAttribute('src')).toContain('data:image/png');
    expect(message.innerHTML).toContain('<b>1</b>');
    expect(message.innerHTML).not.toMatch(/onerror|script/);
    await dialog!.dismiss();
  });

  it.each<[string, (utils: Utils) => ReturnType<Utils['alert']>, string]>([
    [
      'a cancelled withdrawal',
      (utils) => utils.showAlertCancelPayment(20),
      'Se ha ingresado el importe de 20€ en tu balance.SALDO ACTUAL 12,50€',
    ],
    ['a cancelled deposit', (utils) => utils.showAlertCancelPayment(20, 'Deposito'), 'SALDO ACTUAL 12,50€'],
    [
      'a taxed withdrawal',
      (utils) => utils.showAlertChargeWithTaxes(20, 0, vi.fn(), 'Impuestos', 'Aceptar', 'Cancelar'),
      'Cantidad a Cobrar 20€Retenido por Impuestos N/A¿Esta Seguro de que quiere continuar con el cobro/retirada?',
    ],
  ])('tells the amounts of %s, also over an alert', async (_, open, text) => {
    TestBed.inject(GlobalVars).user.balance = 12.5;
    const alert = await utils.showMsg('first');
    const dialog = await open(utils);
    expect(dialog!.querySelector('.alert-message')!.textContent).toBe(text);
    await Promise.all([dialog!.dismiss(), alert!.dismiss()]);
  });

  it('closes every spinner at once, also one that is still on its way', async () => {
    await utils.loader();
    const late = utils.loader('Enviando');
    utils.closeLoader();
    await late;
    await expect.poll(() => document.querySelector('ion-loading')).toBeNull();
  });
});
