/** The digits of a card add up to a multiple of ten, when every other one counts double, from the first on. */
function addsUp(digits: string): boolean {
  const sum = [...digits].map(Number).reduce((total, digit, place) => {
    const counted = place % 2 ? digit : digit * 2;
    return total + (counted > 9 ? counted - 9 : counted);
  }, 0);
  return sum % 10 === 0;
}

export const isCardNumber = (number: string) => /^\d{16}$/.test(number) && addsUp(number);
export const isMexicanCardNumber = (number: string) => /^\d{16,20}$/.test(number) && addsUp(number);

/** Cards show their number in groups. */
export const withoutGroups = (number: string) => number.replace(/[\s-]/g, '');
export const inGroups = (number: string) => number.replace(/\d{4}(?=\d)/g, '$& ');

/** The region that issues a card stands in its number, in two digits. */
export const regionOf = (number: string) => number.slice(2, 4);
