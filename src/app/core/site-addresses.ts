import { colombia, mexico, panama, spain, withdrawalTerms } from '../../../operator/data';
import { bootConfiguration } from './globals';
import { LicenseType } from './licence';

/** Where the operator's own pages and documents stand, and those of others that a licence has to name. */
export { bicList, colombia, mexico, panama, paymentPoints, shareSites, spain } from '../../../operator/data';

const mails: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: mexico.email,
  [LicenseType.Colombia]: colombia.email,
  [LicenseType.Panama]: panama.email,
};
/** Where a licence's customers write to. */
export const customerMail = (licence: LicenseType) => mails[licence] ?? spain.email;

const americanTerms: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: withdrawalTerms.mexico,
  [LicenseType.Colombia]: withdrawalTerms.colombia,
  [LicenseType.Panama]: withdrawalTerms.panama,
};
/** What a licence's customers accept before they withdraw. */
export const termsOfWithdrawals = (licence: LicenseType) =>
  siteAddress(americanTerms[licence] ?? withdrawalTerms.spain);

/** The whole address: the native shells load the application from elsewhere than `DOMAIN`. */
export function siteAddress(address: string): string {
  return new URL(address, bootConfiguration().DOMAIN).href;
}
