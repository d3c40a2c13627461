import { colombia, mexico, panama, spain, withdrawalTerms } from '../../../operator/data';
import { bootConfiguration } from './globals';
import { LicenseType } from './licence';

/** The addresses of the operator's pages and documents, and of external pages that a licence has to link to. */
export { bicList, colombia, mexico, panama, paymentPoints, shareSites, spain } from '../../../operator/data';

const mails: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: mexico.email,
  [LicenseType.Colombia]: colombia.email,
  [LicenseType.Panama]: panama.email,
};
/** The e-mail address of the customer service. */
export const customerServiceEmail = (licence: LicenseType) => mails[licence] ?? spain.email;

const americanTerms: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: withdrawalTerms.mexico,
  [LicenseType.Colombia]: withdrawalTerms.colombia,
  [LicenseType.Panama]: withdrawalTerms.panama,
};
/** The terms that customers accept before a withdrawal. */
export const withdrawalTermsOf = (licence: LicenseType) =>
  siteAddress(americanTerms[licence] ?? withdrawalTerms.spain);

/** Resolves an address on `DOMAIN`, since native shells load the application from another site. */
export function siteAddress(address: string): string {
  return new URL(address, bootConfiguration().DOMAIN).href;
}
