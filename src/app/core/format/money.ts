import { Licence, LicenseType } from '../licence';

/** Reads an amount as the servers and the customers write it: a number, or a text with either decimal mark. */
export function amountOf(value: unknown): number | undefined {
  const amount = parseFloat(String(value ?? '').replace(',', '.'));
  return isNaN(amount) ? undefined : amount;
}

/** The marks before three digits, which group thousands. */
const groupMarks = /[.,](?=\d{3}(\D|$))/g;

/** An amount as the server reads it: customers write fifteen hundred as "1.500", and cents behind a comma. */
export function plainAmount(text: string): string {
  const typed = text.trim();
  // No thousands follow a leading zero.
  const figures = typed.startsWith('0') ? typed : typed.replace(groupMarks, '');
  return figures.replace(',', '.');
}

/** Never more than there is: further decimals are cut off. The product is rounded to rid it of binary dust. */
export function cutToCents(amount: number): number {
  return Math.floor(Number((amount * 100).toFixed(2))) / 100;
}

/** An amount with the currency sign at its place. */
export function withSign(figures: string | number, { signFirst, currencySymbol }: Licence): string {
  return signFirst ? `${currencySymbol}${figures}` : `${figures}${currencySymbol}`;
}

/** The everyday form, such as 20€, 12,50€ or $12.50. Colombian amounts are whole, in groups of thousands. */
export function moneyText(amount: number, licence: Licence): string {
  const cut = cutToCents(amount);
  const figures =
    licence.type === LicenseType.Colombia
      ? String(Math.floor(cut)).replace(/\B(?=(\d{3}){1,3}$)/g, '.')
      : Number.isInteger(cut)
        ? String(cut)
        : cut.toFixed(2).replace('.', licence.decimalMark);
  return withSign(figures, licence);
}

/** The form of stakes and winnings, such as 123.456,50: whole amounts without decimals. */
export function stakeText(amount: number, { decimalMark }: Licence): string {
  const [whole, cents] = cutToCents(amount).toFixed(2).split('.');
  const groups = whole.replace(/\B(?=(\d{3})+$)/g, decimalMark === ',' ? '.' : ',');
  return cents === '00' ? groups : groups + decimalMark + cents;
}

const dollars = { locale: 'en', currency: 'USD' };
const fullFormats: Partial<Record<LicenseType, typeof dollars>> = {
  [LicenseType.Mexico]: dollars,
  [LicenseType.Panama]: dollars,
};

/** The full form of large sums, such as 1.234,50 € or $1,234.50. */
export function fullMoneyText(amount: number, { type }: Licence): string {
  if (type === LicenseType.Colombia) {
    const options = { style: 'currency', currency: 'USD', minimumFractionDigits: 0 } as const;
    return amount.toLocaleString('es-CO', options).replace('US', '').split(',')[0];
  }
  const { locale, currency } = fullFormats[type] ?? { locale: 'de', currency: 'EUR' };
  return amount.toLocaleString(locale, { style: 'currency', currency });
}
