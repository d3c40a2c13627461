import { bootConfiguration } from '../globals';
import { pageScripts } from '../page-scripts';
import { webAddress } from './web-address';

/** The application's own site, that of the running promotion, and those that the operator names. */
export function trustedOrigins(): string[] {
  const { DOMAIN, TRUSTED_ORIGINS = [] } = bootConfiguration();
  const promotion = pageScripts.temporaryPromotionConfig?.temporaryPromotioSiteUrl;
  const sites = [location.href, DOMAIN, promotion, ...TRUSTED_ORIGINS];
  return sites.flatMap((site) => webAddress(site)?.origin ?? []);
}
