import { moneyText } from '../../core/format/money';
import { licenceOf, LicenseType } from '../../core/licence';
import type { TextKey } from '../../core/text-key';
import type { Message } from '../message';
import type { DepositMethod } from './deposit-methods';

type Limits = Pick<DepositMethod, 'minDepositAmount' | 'maxDepositAmount'>;

/** Validates an entered amount. Returns undefined when the method accepts it. */
export function depositAmountFault(
  entered: string | number,
  { minDepositAmount, maxDepositAmount }: Limits,
  licence: LicenseType,
): Message | undefined {
  const text = String(entered);
  const limit = (key: TextKey, amount: number) => ({
    key,
    rest: ` ${moneyText(amount, licenceOf(licence))}`,
  });
  if (text.includes('.') && !/^\d+\.\d{0,2}$/.test(text)) return { key: 'number_valid' };
  if (!text.trim()) return { key: 'error_tar_cant_r' };
  const amount = Number(text);
  if (isNaN(amount)) return { key: 'error_tar_cant_n' };
  if (amount < minDepositAmount) return limit('minimumAmount', minDepositAmount);
  if (amount > maxDepositAmount) return limit('maximumAmount', maxDepositAmount);
  return undefined;
}

/** The formats of identity document numbers, without hyphens and spaces. */
const documentNumberForms: Record<'short' | 'long', { readonly pattern: RegExp; readonly text: TextKey }> = {
  short: { pattern: /^[a-z\d]{7,10}$/i, text: 'documentNumber7to10' },
  long: { pattern: /^[a-z\d]{10,15}$/i, text: 'documentNumber10to15' },
};
const documentNumberForm = (licence: LicenseType) =>
  documentNumberForms[licence === LicenseType.Panama ? 'short' : 'long'];

/** Removes the hyphens and spaces of a printed number, which the payment companies don't accept. */
export const plainDocumentNumber = (entered: string) => entered.replace(/[\s-]/g, '');

/** Returns the text key of the error. The number that the servers know is always valid. */
export function documentNumberFault(
  entered: string,
  known: string,
  licence: LicenseType,
): TextKey | undefined {
  const { pattern, text } = documentNumberForm(licence);
  const isValid = (known && entered === known) || pattern.test(plainDocumentNumber(entered));
  return isValid ? undefined : text;
}
