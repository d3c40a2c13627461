import { LicenseType } from '../../core/licence';
import { isMobile } from '../../ui/forms/phone-numbers';

/** The length of an IBAN, by country code. */
const ibanLengths = Object.fromEntries(
  [
    [15, 'NO'],
    [16, 'BE'],
    [18, 'DK FO FI GL NL'],
    [19, 'MK SI'],
    [20, 'BA EE KZ LT LU AT'],
    [21, 'HR LI LV CH'],
    [22, 'BG DE IE ME RS GB'],
    [23, 'GI IL'],
    [24, 'AD CZ SA RO SK ES SE TN'],
    [25, 'PT'],
    [26, 'IS TR'],
    [27, 'FR GR IT MC SM'],
    [28, 'AL CY HU LB PL'],
    [30, 'MU'],
    [31, 'MT'],
  ].flatMap(([length, countries]) =>
    String(countries)
      .split(' ')
      .map((country) => [country, length]),
  ),
) as Partial<Record<string, number>>;

/** Accepts an IBAN with or without spaces. The checksum is left to the server. */
export function isIban(entered: string): boolean {
  const account = withoutSpaces(entered);
  return /^[A-Z\d]+$/.test(account) && account.length === ibanLengths[account.slice(0, 2)];
}

/** CLABE is the Mexican account number. */
export const isClabe = (entered: string) => entered.length === 18;

export const isColombianAccount = (entered: string) => /^[\d\s-]{6,}$/.test(entered);

/** Letters and spaces. Some keyboards add a space at the end. */
export const isHolder = (entered: string) => entered.trim().length >= 5 && /^[a-zA-ZÀ-ÿ\s]+$/.test(entered);

export const isPin = (entered: string) => /^\d{4}$/.test(entered);

/** The phone that receives the code for a cash machine. An empty one is valid: the server decides what happens then. */
export const isHalcashPhone = (entered: string, licence: LicenseType) =>
  !entered || isMobile(entered, licence);

export const withoutSpaces = (account: string) => account.replace(/\s/g, '');

const accountRules: Partial<Record<LicenseType, (entered: string) => boolean>> = {
  [LicenseType.Mexico]: isClabe,
  [LicenseType.Colombia]: isColombianAccount,
  [LicenseType.Panama]: Boolean,
};

/** Validates an account number in the format of the licence's country. */
export function isAccount(entered: string, licence: LicenseType): boolean {
  return (accountRules[licence] ?? isIban)(entered);
}

const accountFaults: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: 'max18caracter',
  [LicenseType.Colombia]: 'numcharacters',
};

/** Returns the text key of the error. */
export function accountFault(entered: string, licence: LicenseType): string | undefined {
  if (isAccount(entered, licence)) return undefined;
  return entered ? (accountFaults[licence] ?? 'error_ibanRule') : 'error_form_requiered';
}

export function holderFault(entered: string): string | undefined {
  if (isHolder(entered)) return undefined;
  if (!entered) return 'error_form_requiered';
  return entered.trim().length < 5 ? 'error_tar_min5' : 'error_titNameRule';
}
