import { TestBed } from '@angular/core/testing';
import { BalancesService } from '../core/balances.service';
import { GlobalVars } from '../core/global-vars';
import { testServer } from '../core/http/testing';
import { Prompts } from '../core/prompts';
import { AmountDialogs } from './amount-dialogs';

it.each<[string, (dialogs: AmountDialogs) => Promise<unknown>, string]>([
  [
    'a cancelled withdrawal',
    (dialogs) => dialogs.showAlertCancelPayment(20),
    'Se ha ingresado el importe de 20€ en tu balance.SALDO ACTUAL 12,50€',
  ],
  ['a cancelled deposit', (dialogs) => dialogs.showAlertCancelPayment(20, 'Deposito'), 'SALDO ACTUAL 12,50€'],
  [
    'a taxed withdrawal',
    (dialogs) => dialogs.showAlertChargeWithTaxes(20, 0),
    'Cantidad a Cobrar 20€Retenido por Impuestos N/A¿Esta Seguro de que quiere continuar con el cobro/retirada?',
  ],
])('shows the amounts of %s', async (_, open, text) => {
  testServer({});
  TestBed.inject(GlobalVars).user.balance = 12.5;
  const confirm = vi.spyOn(TestBed.inject(Prompts), 'confirm').mockResolvedValue(true);
  await open(TestBed.inject(AmountDialogs));
  expect(confirm.mock.calls[0][0].messageText!.replace(/<.*?>/g, '')).toBe(text);
});

it('shows no balance until the one after the cancellation has been loaded', async () => {
  testServer({});
  Object.assign(TestBed.inject(GlobalVars).user, { logged: true, balance: 12.5 });
  const confirm = vi.spyOn(TestBed.inject(Prompts), 'confirm').mockResolvedValue(true);
  TestBed.inject(BalancesService).refreshAfterPayment();
  await TestBed.inject(AmountDialogs).showAlertCancelPayment(20);
  expect(confirm.mock.calls[0][0].messageText).toBe('Se ha ingresado el importe de 20€ en tu balance.');
});
