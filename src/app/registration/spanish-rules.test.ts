/*
 * Runs values through `brokenRules`, which returns the broken rules as tuples that start with the
 * kind. The tables join these kinds with spaces, so they fix which rules fail and in which order;
 * an empty string means that the value is accepted. Age and identity documents are tested by
 * direct calls, without a form.
 */
import { brokenRules } from '../ui/forms/form-rules';
import { emailRules, isOfAge, usernameRules } from './common-rules';
import { isIdentityDocument } from './identity-document';
import { emptySpanishForm, spanishRules } from './spanish-rules';

describe('the rules of the Spanish sign-up', () => {
  // The empty form has `fromSpain: '1'`, so rows without this override test the rules for
  // residents. `SW1A1` is rejected there and accepted with the override.
  const abroad = { fromSpain: '0' };
  const long = 'a'.repeat(51);

  // An empty value breaks `required` alone, or nothing in the optional `surname2`: its pattern and
  // length are not reported.
  it.each<[field: keyof typeof spanishRules, value: string, kinds: string, form?: object]>([
    ['name', '', 'required'],
    ['name', 'A', 'pattern minlength'],
    ['name', 'Ana María', ''],
    ['name', 'Ana3', 'pattern'],
    ['name', long, 'maxlength'],
    ['surname2', '', ''],
    ['surname2', 'L', 'pattern minlength'],
    ['surname2', 'García-Ibáñez', ''],
    ['address', ' x ', 'validFormat'],
    ['address', 'Sol 1', ''],
    ['zipCode', '00000', ''],
    ['zipCode', '52998', ''],
    ['zipCode', '52999', 'validFormat'],
    ['zipCode', '2801', 'validFormat'],
    ['zipCode', 'SW1A1', 'validFormat'],
    ['zipCode', 'SW1A1', '', abroad],
    ['phone', '612345678', ''],
    ['phone', '812345678', 'validFormat'],
    ['phone', '61234567', 'validFormat'],
    ['phone', '+44-20-7946', '', abroad],
    ['phone', '44 20', 'validFormat', abroad],
    ['email', 'ana.ruiz@correo-uno.example', ''],
    ['email', 'ana@correo', 'validFormat'],
    ['email', 'ana..ruiz@correo.example', 'validFormat'],
    ['dni', '12345678Z', ''],
    ['dni', '12345678Z', 'validFormat', { nationality: 'Francés' }],
  ])('%s "%s": %s', (field, value, kinds, other) => {
    const form = { ...emptySpanishForm, ...other, [field]: value };
    const broken = brokenRules(spanishRules[field]!, value, form);
    expect(broken.map(([kind]) => kind).join(' ')).toBe(kinds);
  });

  // Months count from 0, so the first row runs from 28 February 2010 to 28 February 2028. Somebody
  // born on 29 February 2008 is not yet of age on 28 February 2026, but is on 1 March.
  it.each([
    [new Date(2010, 1, 28), new Date(2028, 1, 28), true],
    [new Date(2010, 2, 1), new Date(2028, 1, 29), false],
    [new Date(2008, 1, 29), new Date(2026, 1, 28), false],
    [new Date(2008, 1, 29), new Date(2026, 2, 1), true],
  ])('born on %s, of age on %s: %s', (birth, today, expected) => {
    expect(isOfAge(birth, today)).toBe(expected);
  });

  it('validates a long email address quickly', () => {
    const start = performance.now();
    // On 5000 letters without an "@", a pattern that backtracks heavily would exceed the time
    // limit.
    expect(brokenRules(emailRules, 'a'.repeat(5000), {})).toHaveLength(1);
    expect(performance.now() - start).toBeLessThan(500);
  });

  it.each([
    ['ana_1', 'pattern'],
    ['a-b', 'pattern minlength'],
    ['anaruiz90', ''],
    ['a'.repeat(16), 'maxlength'],
  ])('user name "%s": %s', (name, kinds) => {
    const broken = brokenRules(usernameRules, name, {});
    expect(broken.map(([kind]) => kind).join(' ')).toBe(kinds);
  });

  // The last letter has to fit the number: 12345678 goes with Z, not with A. Citizenship counts
  // too, since X1234567L is valid only for a non-citizen.
  it.each([
    ['12345678Z', true, true],
    ['12345678A', true, false],
    ['X1234567L', true, false],
    ['X1234567L', false, true],
    ['x1234567l', false, true],
    ['Y1234567X', false, true],
    ['K1234567T', false, true],
    ['T1234567T', false, true],
    ['T1234567A', false, false],
    ['01234567L', false, true],
    ['1234567', true, false],
  ])('document %s, Spanish citizen %s: valid %s', (document, isSpaniard, isValid) => {
    expect(isIdentityDocument(document, isSpaniard)).toBe(isValid);
  });
});
