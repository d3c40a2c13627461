/** The Luhn checksum, counted from the first digit, which is doubled. */
function hasValidChecksum(digits: string): boolean {
  const sum = [...digits].map(Number).reduce((total, digit, place) => {
    const counted = place % 2 ? digit : digit * 2;
    return total + (counted > 9 ? counted - 9 : counted);
  }, 0);
  return sum % 10 === 0;
}

export const isCardNumber = (number: string) => /^\d{16}$/.test(number) && hasValidChecksum(number);
export const isMexicanCardNumber = (number: string) => /^\d{16,20}$/.test(number) && hasValidChecksum(number);

/** Cards show their number in groups of four digits. */
export const withoutGroups = (number: string) => number.replace(/[\s-]/g, '');
export const inGroups = (number: string) => number.replace(/\d{4}(?=\d)/g, '$& ');

/** The two-digit code of the region that issued the card. */
export const regionOf = (number: string) => number.slice(2, 4);
