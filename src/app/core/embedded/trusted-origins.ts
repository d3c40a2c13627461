import { bootConfiguration } from '../globals';
import { pageScripts } from '../page-scripts';
import { webAddress } from './web-address';

/** The origins of the application, of the current promotion's site and of `TRUSTED_ORIGINS`. */
export function trustedOrigins(): string[] {
  const { DOMAIN, TRUSTED_ORIGINS = [] } = bootConfiguration();
  const promotion = pageScripts.temporaryPromotionConfig?.temporaryPromotioSiteUrl;
  const sites = [location.href, DOMAIN, promotion, ...TRUSTED_ORIGINS];
  return sites.flatMap((site) => webAddress(site)?.origin ?? []);
}
