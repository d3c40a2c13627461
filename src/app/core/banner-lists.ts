import { callbackName } from './http/jsonp-list';
import { regionNameOf, type LicenseType } from './licence';

/** The name of the banner list at the top of the home page. */
export const homeBanners = (isDesktop: boolean) => (isDesktop ? 'bannerswebappPC' : 'Bannerswebapp');

/** The parameters of a request to the banner server. */
export const bannerQuery = (sharepointImagesList: string, licence: LicenseType, anonymous: boolean) => ({
  anonymous,
  license: regionNameOf(licence),
  callback: callbackName,
  sharepointImagesList,
});
