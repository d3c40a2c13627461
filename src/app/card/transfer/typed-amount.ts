import { LicenseType } from '../../core/licence';

/** Thousands, parted by either mark: no money has three decimals. */
const thousands = /^([1-9]\d{0,2})([.,]\d{3})+(?!\d)/;

/** An amount as customers write it, with either decimal mark. In Colombia it is whole, as it will be shown. */
export function typedAmount(text: string, licence: LicenseType): number | undefined {
  const plain = text.trim().replace(thousands, (grouped) => grouped.replace(/[.,]/g, ''));
  if (!/^\d+([.,]\d{1,2})?$/.test(plain)) return undefined;
  const amount = Number(plain.replace(',', '.'));
  return licence === LicenseType.Colombia ? Math.floor(amount) : amount;
}
