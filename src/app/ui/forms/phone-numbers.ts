import { LicenseType } from '../../core/licence';

/**
 * Returns a function that removes separators and the given country's calling code from a phone number, since phones
 * fill in numbers with both. Calling codes of other countries stay.
 */
export const toNationalNumber = (country: string) => {
  const prefix = new RegExp(`^(\\+|00)${country}`);
  return (phone: string) => phone.replace(/[\s().-]/g, '').replace(prefix, '');
};

interface CountryNumbers {
  /** The country's calling code. */
  readonly country: string;
  /** A mobile number as it is dialled within the country. */
  readonly mobile: RegExp;
}

const spain: CountryNumbers = { country: '34', mobile: /^[67]\d{8}$/ };
const others: Partial<Record<LicenseType, CountryNumbers>> = {
  [LicenseType.Mexico]: { country: '52', mobile: /^\d{10}$/ },
  [LicenseType.Colombia]: { country: '57', mobile: /^\d{10}$/ },
  [LicenseType.Panama]: { country: '507', mobile: /^\d{8}$/ },
};
const numbersOf = (licence: LicenseType) => others[licence] ?? spain;

export const callingCode = (licence: LicenseType) => numbersOf(licence).country;
export const isMobile = (phone: string, licence: LicenseType) => numbersOf(licence).mobile.test(phone);
