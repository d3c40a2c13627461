import type { BootConfiguration } from '../app/core/globals';
import type { TemporaryPromotion } from '../app/core/page-scripts';

/** The promotion of these weeks, for the home page. There is none without its site. */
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
