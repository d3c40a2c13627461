import { LicenseType } from '../../core/licence';

/** A comma or point before three digits separates thousands, since no currency here has three decimals. */
const groupedThousands = /^([1-9]\d{0,2})([.,]\d{3})+(?!\d)/;

/** Parses an amount with a decimal comma or point. Rounds it down in Colombia, where amounts are shown as integers. */
export function typedAmount(text: string, licence: LicenseType): number | undefined {
  const plain = text.trim().replace(groupedThousands, (grouped) => grouped.replace(/[.,]/g, ''));
  if (!/^\d+([.,]\d{1,2})?$/.test(plain)) return undefined;
  const amount = Number(plain.replace(',', '.'));
  return licence === LicenseType.Colombia ? Math.floor(amount) : amount;
}
