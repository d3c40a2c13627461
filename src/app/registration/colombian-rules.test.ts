/*
 * Checks the Colombian rules field by field through brokenRules, the way a form evaluates them.
 * The first table compares the kinds of broken rules for single values, and the second one tests
 * complete dates. Both start from the empty form, which describes a citizen, and run against a
 * fixed clock.
 */
import { brokenRules } from '../ui/forms/form-rules';
import { colombianRules, emptyColombianForm } from './colombian-rules';

describe('the rules of the Colombian sign-up', () => {
  // Merged into a row's form, this makes isCitizen false, so the same value can be tested for both
  // groups.
  const foreigner = { fromColombia: '1' };

  // It is 18:00 on 10 March 2027 (months count from 0), which puts the 18th birthday of somebody
  // born on 10 March 2009 on this very day. Timers stay real, as only Date is replaced.
  beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 2, 10, 18) }));
  afterEach(() => void vi.useRealTimers());

  // The kinds are listed in the order of the rules, and '' means valid. An empty surname2 is
  // expected to break nothing, although it is shorter than the minimum.
  it.each<[field: keyof typeof colombianRules, value: string, kinds: string, form?: object]>([
    ['name', 'A', 'minlength pattern'],
    ['name', 'Ana María', ''],
    ['surname2', '', ''],
    ['nationality', 'Colombiano', ''],
    ['nationality', 'Colombiano', 'noValid', foreigner],
    ['nationality', 'Francés', 'noValid'],
    ['nationality', 'Francés', '', foreigner],
    ['NumberDocument', '123', 'validFormat'],
    ['NumberDocument', '1234', ''],
    ['NumberDocument', '123456789012', 'validFormat', foreigner],
    ['NumberDocument', 'a123', 'validFormat'],
    ['NumberDocument', 'a123', '', foreigner],
    ['NumberDocument', 'a12', 'validFormat', foreigner],
    ['job', 'x', 'minlength pattern'],
    ['job', 'Guía de montaña', ''],
    ['job', 'x'.repeat(256), 'maxlength'],
    ['phone', '300123456', 'validFormat'],
    ['phone', '3001234567', ''],
    ['phone', '+49-151-234', 'validFormat'],
    ['phone', '+49-151-234', '', foreigner],
    ['dayLimit', '', 'required'],
    ['dayLimit', '799999999', ''],
    ['dayLimit', '800000000', 'validFormat'],
    ['dayLimit', '5000 pesos', ''],
    ['dayLimit', 'pesos', 'validFormat'],
    ['password', '', 'required'],
    ['password', 'abcd1', ''],
    ['password', 'abc', 'noNum'],
    ['password', '12345', 'noMay'],
    ['password', 'Ñ1234', ''],
    ['password', 'a12', 'tooShort'],
    ['password', 'a'.repeat(18) + 1, ''],
    ['password', 'a'.repeat(19) + 1, 'tooLong'],
    ['repassword', 'abcd1', '', { password: 'abcd1' }],
    ['repassword', 'abcd1', 'same', { password: 'abcd2' }],
    ['cardnumber', '9513000000700105', ''],
    ['cardnumber', '9513000000700106', 'valid'],
    ['cardnumber', '951300000070010', 'valid'],
    ['pin', '12a4', 'pattern'],
    ['pin', '123', 'minlength'],
    ['pin', '12345', 'maxlength'],
  ])('%s "%s": %s', (field, value, kinds, other) => {
    // The tested value comes last, so it wins over the defaults and the row's other fields.
    const form = { ...emptyColombianForm, ...other, [field]: value };
    const broken = brokenRules(colombianRules[field]!, value, form);
    expect(broken.map(([kind]) => kind).join(' ')).toBe(kinds);
  });

  // The first column is the suffix of the field names: none for birth, DD for issue, ED for
  // expiry.
  it.each([
    ['', '2009-03-10', true],
    ['', '2009-03-11', false],
    ['', '1990-04-31', false],
    ['', '1992-02-29', true],
    ['', '1991-02-29', false],
    ['DD', '2027-03-10', true],
    ['DD', '2027-03-11', false],
    ['ED', '2027-03-10', false],
    ['ED', '2027-03-11', true],
  ] as const)('date%s %s: %s', (date, value, right) => {
    const [year, month, day] = value.split('-');
    const form = {
      ...emptyColombianForm,
      [`day${date}`]: day,
      [`month${date}`]: month,
      [`year${date}`]: year,
    };
    // Only the year is checked, because dateRules attaches the validity of the whole date to that
    // field.
    expect(brokenRules(colombianRules[`year${date}`]!, year, form)).toHaveLength(right ? 0 : 1);
  });
});
