import { moneyText } from '../../core/format/money';
import { licenceOf, LicenseType } from '../../core/licence';
import type { TextKey } from '../../core/text-key';
import type { Message } from '../message';
import type { DepositMethod } from './deposit-methods';

type Limits = Pick<DepositMethod, 'minDepositAmount' | 'maxDepositAmount'>;

/** What is wrong with an amount, as it was entered; nothing when the method takes it. */
export function depositAmountFault(
  entered: string | number,
  { minDepositAmount, maxDepositAmount }: Limits,
  licence: LicenseType,
): Message | undefined {
  const written = String(entered);
  const limit = (key: TextKey, amount: number) => ({
    key,
    rest: ` ${moneyText(amount, licenceOf(licence))}`,
  });
  if (written.includes('.') && !/^\d+\.\d{0,2}$/.test(written)) return { key: 'number_valid' };
  if (!written.trim()) return { key: 'error_tar_cant_r' };
  const amount = Number(written);
  if (isNaN(amount)) return { key: 'error_tar_cant_n' };
  if (amount < minDepositAmount) return limit('minimumAmount', minDepositAmount);
  if (amount > maxDepositAmount) return limit('maximumAmount', maxDepositAmount);
  return undefined;
}

/** What the number of an identity document looks like, without the signs between its parts. */
const documentNumberForms: Record<'short' | 'long', { readonly pattern: RegExp; readonly text: TextKey }> = {
  short: { pattern: /^[a-z\d]{7,10}$/i, text: 'documentNumber7to10' },
  long: { pattern: /^[a-z\d]{10,15}$/i, text: 'documentNumber10to15' },
};
const documentNumberForm = (licence: LicenseType) =>
  documentNumberForms[licence === LicenseType.Panama ? 'short' : 'long'];

/** Documents show hyphens and blanks, which the payment companies do not take. */
export const plainDocumentNumber = (entered: string) => entered.replace(/[\s-]/g, '');

/** What is wrong with a number, as the key of a text. The one that the servers know is right. */
export function documentNumberFault(
  entered: string,
  known: string,
  licence: LicenseType,
): TextKey | undefined {
  const { pattern, text } = documentNumberForm(licence);
  const isRight = (known && entered === known) || pattern.test(plainDocumentNumber(entered));
  return isRight ? undefined : text;
}
