/*
 * Pins down how cashier amounts are stepped, validated and held between input and confirmation.
 * The first half feeds tables of plain values to the stepping and rule functions, which return
 * undefined for a valid value and otherwise a fault that is compared as text. The second half
 * drives an AmountEntry by method calls, and once through a rendered calculator. There the order
 * of calls matters, because what confirm() returns depends on the input before it.
 */
import { TestBed } from '@angular/core/testing';
import { testServer } from '../core/http/testing';
import { LicenseType } from '../core/licence';
import { IconSet } from '../ui/icon/icon-set';
import { AmountEntry } from './amount-entry';
import { steppedAmount } from './amount-steps';
import { depositAmountFault, documentNumberFault } from './deposits/deposit-rules';
import { CsCalculator } from './widgets/cs-calculator';
import {
  colombianWalletRule,
  halCashRule,
  payPalRule,
  shopRule,
  tileTransferRule,
  tpagaRule,
  transferRule,
  withdrawalAmountFault,
} from './withdrawals/amount-rules';

const { Nacional, Mexico, Colombia, Panama } = LicenseType;
/**
 * Joins a fault into one comparable string, so key 'minimumAmount' with rest ' 10€' becomes
 * 'minimumAmount 10€'. No fault stays undefined, which lets a table row expect undefined for a
 * valid amount.
 */
const textOf = (fault?: { key?: string; rest?: string }) => fault && (fault.key ?? '') + (fault.rest ?? '');

// The step depends on the amount and the direction: 100 goes up by 10 but down by 5, while 105
// goes down by 10. From 12, a step of 5 would give 7, so the result stops at the minimum of 10.
// The row with 20.1 needs rounding, since 20.1 - 5 is 15.100000000000001 in floating point and
// toBe compares exactly.
it.each([
  [Nacional, 95, 'add', 100],
  [Nacional, 100, 'add', 110],
  [Nacional, 100, 'subtract', 95],
  [Nacional, 105, 'subtract', 95],
  [Nacional, 12, 'subtract', 10],
  [Nacional, 20.1, 'subtract', 15.1],
  [Mexico, 500, 'add', 1000],
  [Mexico, 2000, 'subtract', 1500],
  [Panama, 10_000, 'add', 60_000],
  [Colombia, 20_000, 'add', 30_000],
] as const)('licence %s: from %s, %s leads to %s', (licence, amount, direction, next) => {
  const limits = { minDepositAmount: 10, maxDepositAmount: 100_000 };
  expect(steppedAmount(amount, direction, limits, licence)).toBe(next);
});

// Both limits are inclusive, and a trailing point is tolerated. The format is judged before the
// limits: '.5' is below the minimum of 10, yet it reports 'number_valid'. A decimal comma gives a
// different fault from too many decimals.
it.each([
  ['10', undefined],
  ['10.', undefined],
  ['100', undefined],
  ['10.255', 'number_valid'],
  ['.5', 'number_valid'],
  ['', 'error_tar_cant_r'],
  ['10,5', 'error_tar_cant_n'],
  [9.99, 'minimumAmount 10€'],
  [101, 'maximumAmount 100€'],
])('validates a deposit of "%s": %s', (entered, message) => {
  const limits = { minDepositAmount: 10, maxDepositAmount: 100 };
  expect(textOf(depositAmountFault(entered, limits, Nacional))).toBe(message);
});

// For Panama, 6 and 11 characters are refused. For Mexico, 15 characters pass and 16 don't, and
// '0000 1234 56' passes with its spaces.
it.each([
  [Panama, '8-123-4567', true],
  [Panama, 'A12345', false],
  [Panama, 'A1234567890', false],
  [Panama, 'PE-1234-123456', true],
  [Mexico, '0000 1234 56', true],
  [Mexico, 'ABCD12345678901', true],
  [Mexico, 'ABCD123456789012', false],
  [Mexico, '123456789', false],
])('licence %i accepts the document number "%s": %s', (licence, number, isAccepted) => {
  // The function returns a fault or nothing, so the negation turns "no fault" into true. The
  // second argument is the same in each row and equals the number entered in the fourth one.
  expect(!documentNumberFault(number, 'PE-1234-123456', licence)).toBe(isAccepted);
});

const rules = {
  ...{ transferRule, tileTransferRule, shopRule, halCashRule },
  ...{ payPalRule, colombianWalletRule, tpagaRule },
};
/**
 * Derived from the object above, so a misspelt rule name in the table is a type error.
 */
type Rule = keyof typeof rules;

// The balance comes last in each row, and several rows fix which fault wins when two apply. A
// transfer of 2.000.001 from a balance of 100 reports the balance, and the maximum appears once
// the balance suffices. With shopRule and tpagaRule the maximum comes first, even at a balance of
// 0. An amount equal to the balance is accepted, as in 50 of 50.
it.each<[Rule, LicenseType, string | number, number, string | undefined]>([
  ['transferRule', Nacional, 2_000_001, 100, 'chargeTolvan01'],
  ['transferRule', Nacional, 2_000_001, 3_000_000, 'La cantidad máxima es de 2.000.000€.'],
  ['transferRule', Nacional, '12,5', 100, 'error_tar_cant_n'],
  ['transferRule', Nacional, '', 100, 'error_tar_cant_r'],
  ['transferRule', Mexico, 299, 1000, 'minimumAmount $300'],
  ['transferRule', Panama, 50, 50, undefined],
  ['tileTransferRule', Nacional, 19.99, 100, 'error_cob_cant_min20'],
  ['tileTransferRule', Panama, 20, 20, undefined],
  ['tileTransferRule', Colombia, 49_999, 100_000, 'minimumAmount $50.000'],
  ['shopRule', Nacional, 3000, 100, 'error_dep_cant_maxmoney'],
  ['shopRule', Nacional, 2500, 2500, undefined],
  ['shopRule', Colombia, 29_999, 100_000, 'minimumAmount $30.000'],
  ['halCashRule', Nacional, 30, 1000, 'error_dep_cant_rule2050'],
  ['halCashRule', Nacional, 600, 1000, 'error_dep_cant_maxmoney600'],
  ['halCashRule', Nacional, 590, 1000, undefined],
  ['halCashRule', Nacional, 40.5, 40, 'chargeTolvan01'],
  ['halCashRule', Nacional, 0, 1000, 'error_form_requiered'],
  ['payPalRule', Nacional, 19, 1000, 'error_cob_cant_min20'],
  ['colombianWalletRule', Colombia, 9999, 20_000, 'error_cob_cant_min20'],
  ['tpagaRule', Colombia, 1_700_000, 2_000_000, undefined],
  ['tpagaRule', Colombia, 1_700_001, 0, 'maximumAmount $1.700.000'],
])('%s in licence %s: %s of %s gives %s', (name, licenseType, entered, balance, message) => {
  // The rules are factories: they take the licence and feature flags and return what
  // withdrawalAmountFault checks against. Here no flag is set.
  const rule = rules[name]({ licenseType, features: {} });
  expect(textOf(withdrawalAmountFault(entered, rule, balance))).toBe(message);
});

describe('AmountEntry', () => {
  const method = { amount: 20, minDepositAmount: 10, maxDepositAmount: 100 };
  const open = (ignoresClickAfterKeypad = false) =>
    new AmountEntry(
      { ...method, name: '', image: '', track: 'AccessToEPG', amountButtons: [] },
      {
        licence: Nacional,
        validate: (entered) => depositAmountFault(entered, method, Nacional),
        // An invalid amount is replaced by 10, which explains the '10' in the expectations below.
        replacementFor: () => 10,
        ignoresClickAfterKeypad,
      },
    );

  it('continues from the amount that the keypad was closed with', () => {
    const entry = open();
    entry.setKeypadText('50');
    // While the keypad is still open its text is shown, but confirm() yields nothing.
    expect([entry.shownText(), entry.confirm()]).toEqual(['50', undefined]);
    entry.closeKeypad();
    entry.step('add');
    // The step starts from the 50 typed on the keypad, not from the initial 20: 50 + 5 = 55.
    expect([entry.shownText(), entry.confirm()]).toEqual(['55', { amount: 55 }]);
  });

  it('keeps the typed amount when the keypad is closed', async () => {
    TestBed.configureTestingModule({ providers: [{ provide: IconSet, useValue: {} }] });
    testServer({ PLATFORM: 'smartphone' });
    const entry = open();
    const calculator = TestBed.createComponent(CsCalculator);
    calculator.componentRef.setInput('entry', entry);
    calculator.componentRef.setInput('counterTitle', 'Importe de deposito');
    await calculator.whenStable();
    // Waits for rendering after the click, because the keyboard has to be in the DOM before its
    // button can be queried.
    const click = async (button: string) => {
      (calculator.nativeElement as HTMLElement).querySelector<HTMLElement>(button)!.click();
      await calculator.whenStable();
    };
    await click('.amount');
    // Sends '4' and '5' as separate key events on the body, as if typed on a physical keyboard.
    for (const key of '45') document.body.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
    await click('cd-keyboard .actions button');
    expect([entry.isKeypadOpen(), entry.confirm()]).toEqual([false, { amount: 45 }]);
  });

  it('ignores the first click after an invalid amount was replaced', () => {
    const entry = open();
    expect(entry.enter('500')?.key).toBe('maximumAmount');
    // The array is evaluated from left to right, so the two confirm() calls differ: the first is
    // swallowed because the amount has just changed to 10, the second confirms it.
    expect([entry.shownText(), entry.confirm(), entry.confirm()]).toEqual(['10', undefined, { amount: 10 }]);
  });

  it('refuses more than two decimals', () => {
    const entry = open();
    expect(entry.enter('20.0001')?.key).toBe('number_valid');
    expect(entry.shownText()).toBe('10');
  });

  // Without the option, the first click after a keypad replacement already confirms 10, unlike
  // after enter('500') above.
  it.each([true, false])(
    'ignores the first click after an invalid amount on the keypad, if the rules say so: %s',
    (pauses) => {
      const entry = open(pauses);
      entry.setKeypadText('500');
      // Called without an argument, enter() takes the text from the keypad.
      entry.enter();
      expect(entry.confirm()).toEqual(pauses ? undefined : { amount: 10 });
    },
  );

  it('validates an amount from the closed keypad when it is confirmed', () => {
    const entry = open();
    entry.setKeypadText('5');
    entry.closeKeypad();
    // Closing the keypad reports no fault and replaces nothing. The 5 is judged here, and
    // confirm() returns the fault in place of an amount.
    expect(entry.confirm()).toEqual({ fault: { key: 'minimumAmount', rest: ' 10€' } });
  });
});
