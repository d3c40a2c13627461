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
  readonly callingCode: string;
  /** A mobile number as it is dialled within the country. */
  readonly mobile: RegExp;
}

const spain: CountryNumbers = { callingCode: '34', mobile: /^[67]\d{8}$/ };
const otherCountries: Partial<Record<LicenseType, CountryNumbers>> = {
  [LicenseType.Mexico]: { callingCode: '52', mobile: /^\d{10}$/ },
  [LicenseType.Colombia]: { callingCode: '57', mobile: /^\d{10}$/ },
  [LicenseType.Panama]: { callingCode: '507', mobile: /^\d{8}$/ },
};
const numbersOf = (licence: LicenseType) => otherCountries[licence] ?? spain;

export const callingCode = (licence: LicenseType) => numbersOf(licence).callingCode;
export const isMobile = (phone: string, licence: LicenseType) => numbersOf(licence).mobile.test(phone);
