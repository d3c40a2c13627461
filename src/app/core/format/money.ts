import { Licence, LicenseType } from '../licence';

/** Parses an amount of a server or a customer: a number, or a text with a decimal point or comma. */
export function amountOf(value: unknown): number | undefined {
  const amount = parseFloat(String(value ?? '').replace(',', '.'));
  return isNaN(amount) ? undefined : amount;
}

/** Thousands separators: marks before exactly three digits. */
const thousandsSeparators = /[.,](?=\d{3}(\D|$))/g;

/** Converts what a customer has typed, such as "1.500" or "12,50", to the number format of the server. */
export function plainAmount(text: string): string {
  const typed = text.trim();
  // After a leading zero the mark is a decimal mark, as in "0.500".
  const digits = typed.startsWith('0') ? typed : typed.replace(thousandsSeparators, '');
  return digits.replace(',', '.');
}

/** Rounds down to cents, so that no amount appears too high. `toFixed` removes floating-point errors first. */
export function cutToCents(amount: number): number {
  return Math.floor(Number((amount * 100).toFixed(2))) / 100;
}

/** Adds the currency symbol before or after an amount. */
export function withCurrencySymbol(
  digits: string | number,
  { symbolFirst, currencySymbol }: Licence,
): string {
  return symbolFirst ? `${currencySymbol}${digits}` : `${digits}${currencySymbol}`;
}

/** The usual format, such as 20€, 12,50€ or $12.50. Colombian amounts have no cents, but thousands separators. */
export function moneyText(amount: number, licence: Licence): string {
  const cut = cutToCents(amount);
  const digits =
    licence.type === LicenseType.Colombia
      ? String(Math.floor(cut)).replace(/\B(?=(\d{3}){1,3}$)/g, '.')
      : Number.isInteger(cut)
        ? String(cut)
        : cut.toFixed(2).replace('.', licence.decimalMark);
  return withCurrencySymbol(digits, licence);
}

/** The format of stakes and winnings, such as 123.456,50. Whole amounts have no decimals. */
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

/** The format of large amounts, such as 1.234,50 € or $1,234.50. */
export function fullMoneyText(amount: number, { type }: Licence): string {
  if (type === LicenseType.Colombia) {
    const options = { style: 'currency', currency: 'USD', minimumFractionDigits: 0 } as const;
    return amount.toLocaleString('es-CO', options).replace('US', '').split(',')[0];
  }
  const { locale, currency } = fullFormats[type] ?? { locale: 'de', currency: 'EUR' };
  return amount.toLocaleString(locale, { style: 'currency', currency });
}
