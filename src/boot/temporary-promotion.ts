import type { BootConfiguration } from '../app/core/globals';
import type { TemporaryPromotion } from '../app/core/page-scripts';

/** The current promotion on the home page, or undefined if its site is not set. */
export const temporaryPromotion = ({
  TEMPORARY_PROMOTION_URL: site,
  TEMPORARY_PROMOTION_INFO_URL: info,
}: BootConfiguration): TemporaryPromotion | undefined =>
  site
    ? {
        bannerMobileImage: './assets/img/promo-tolvan-ball/tolvan-ball.png',
        openPromotionButtonText: 'Abrir promoción',
        temporaryPromotioSiteUrl: site,
        promosInfoPageUrl: info,
      }
    : undefined;
