/*
 * Checks which account the transfer instructions show: the one in the operator data or the one in
 * the language table. Each case sets a licence, the translations and `fromTexts`, renders the
 * component and compares its first rows.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { transferAccounts } from '../../../../operator/data';
import { testServer } from '../../core/http/testing';
import { LicenseType } from '../../core/licence';
import { CsTransferDeposit } from './cs-transfer-deposit';

/**
 * The markup around the number checks that only plain text reaches the page.
 */
const spanish = {
  transferBank02: '<span>ES11 2222</span>',
  transferBank03: 'BIC: BANKESMM',
  transferBank04: 'Titular: Casa',
};
/**
 * Parts 04 and 05 are absent, so their rows must be left out.
 */
const panamanian = {
  transferBank02PA: '0477',
  transferBank03PA: 'Banco del Istmo',
  transferBank06PA: 'Cuenta',
};

it.each([
  ['of the operator data', LicenseType.Nacional, spanish, false, [transferAccounts.spain.iban]],
  [
    'of the language table',
    LicenseType.Nacional,
    spanish,
    true,
    ['IBAN: ES11 2222', 'BIC: BANKESMM', 'Titular: Casa'],
  ],
  [
    'of the language table in Panama',
    LicenseType.Panama,
    panamanian,
    true,
    ['Banco del Istmo', 'Cuenta: 0477'],
  ],
  [
    'of the operator data, when the language table has none',
    LicenseType.Nacional,
    {},
    true,
    [transferAccounts.spain.iban],
  ],
])('shows the account %s', async (_case, LICENSE_TYPE, texts, fromTexts, expected) => {
  // The licence has to be set before the component is created, which reads it only once.
  testServer({ LICENSE_TYPE });
  const translations = TestBed.inject(TranslateService);
  translations.setTranslation('es', texts);
  translations.use('es');
  const page = TestBed.createComponent(CsTransferDeposit);
  page.componentRef.setInput('fromTexts', fromTexts);
  await page.whenStable();
  const rows = [...(page.nativeElement as Element).querySelectorAll('.row span')];
  const shown = rows.map(({ textContent }) => textContent.trim().replace(/\s+/g, ' '));
  // Only the leading rows are compared, and only by the text they contain.
  expect(shown.slice(0, expected.length)).toEqual(expected.map((row) => expect.stringContaining(row)));
});
