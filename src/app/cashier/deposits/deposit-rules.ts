import { moneyText } from '../../frame/format/money';
import { licenceOf, LicenseType } from '../../frame/licence';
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
  const limit = (key: string, amount: number) => ({ key, rest: ` ${moneyText(amount, licenceOf(licence))}` });
  if (written.includes('.') && !/^\d+\.\d{0,2}$/.test(written)) return { key: 'number_valid' };
  if (!written.trim()) return { key: 'error_tar_cant_r' };
  const amount = Number(written);
  if (isNaN(amount)) return { key: 'error_tar_cant_n' };
  if (amount < minDepositAmount) return limit('minimumAmount', minDepositAmount);
  if (amount > maxDepositAmount) return limit('maximumAmount', maxDepositAmount);
  return undefined;
}

/** What the number of an identity document looks like. */
export const documentNumberForm = (licence: LicenseType) =>
  licence === LicenseType.Panama
    ? { pattern: /^[a-z\d]{7,10}$/i, text: 'documentNumber7to10' }
    : { pattern: /^[a-z\d]{10,15}$/i, text: 'documentNumber10to15' };

export const isDocumentNumber = (entered: string, licence: LicenseType) =>
  documentNumberForm(licence).pattern.test(entered);
