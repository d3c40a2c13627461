import { callbackName } from './http/jsonp-list';
import { regionWordOf, type LicenseType } from './licence';

/** The list at the top of the home page. */
export const homeBanners = (isDesktop: boolean) => (isDesktop ? 'bannerswebappPC' : 'Bannerswebapp');

/** What the server of the banners is told. */
export const bannerQuery = (sharepointImagesList: string, licence: LicenseType, anonymous: boolean) => ({
  anonymous,
  license: regionWordOf(licence),
  callback: callbackName,
  sharepointImagesList,
});
