import { colombia, mexico, panama, spain } from '../../../operator/data';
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

const withdrawalTerms: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: mexico.bettingRules,
  [LicenseType.Colombia]: colombia.contract,
  [LicenseType.Panama]: panama.conditions,
};
/** What a licence's customers accept before they withdraw. */
export const termsOfWithdrawals = (licence: LicenseType) =>
  siteAddress(withdrawalTerms[licence] ?? spain.conditions);

/** The whole address: the native shells load the application from elsewhere than `DOMAIN`. */
export function siteAddress(address: string): string {
  return new URL(address, bootConfiguration().DOMAIN).href;
}
