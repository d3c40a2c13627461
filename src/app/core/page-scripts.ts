import type { CookieConsent } from './globals';

/** The affiliate whose banner has brought the customer. */
export interface AffiliateData {
  advertiser?: string;
  adquisitionSource?: string;
  profileId?: string;
  bannerId?: string;
  product?: string;
  btagInfo?: { BTAG?: string; ID2?: string; ID3?: string };
}

/** A temporary promotion with its own site. */
export interface TemporaryPromotion {
  bannerMobileImage?: string;
  openPromotionButtonText?: string;
  temporaryPromotioSiteUrl?: string;
  /** The page with the promotion's conditions. */
  promosInfoPageUrl?: string;
}

/** The global functions and values of the hosting page's plain scripts. Each may be set late or never. */
interface PageScripts {
  /** Gets a new token, creates a new telemetry client and checks the country. */
  mainCommonJS?(): void;
  getToken?(): void;
  /** Prefetched replies by address; undefined for requests that have failed. */
  prefetched?: Map<string, Promise<string | undefined>>;
  /** Resolves when the first content is visible. */
  firstContentShown?: Promise<unknown>;

  temporaryPromotionConfig?: TemporaryPromotion;

  updateNative?(): void;
  activateUrlChangerClick?(): void;

  /** Passes the consent to the tracking library, which starts only the accepted trackers. */
  initCustomInsightsTrackers?(consent: CookieConsent): void;
  customInsights?: {
    trackEvent(
      key: unknown,
      id?: unknown,
      secondParameter?: unknown,
      description?: unknown,
      type?: unknown,
      additionalData?: unknown,
    ): void;
  };
  tolvanSharedJS?: {
    zunda: {
      /** Calls `answer` once, possibly after a request to the server. */
      getZundaInternalCookieInfo(answer: (data?: AffiliateData | null) => void): void;
      getZundaCookieInfoFromCookieValue(value: string | null): AffiliateData | null;
    };
  };

  /** The chat with the customer service, after its script has been loaded. */
  contactChat?: {
    setUserEmail(email: string, known: boolean): void;
    startLink(): void;
  };
}

export const pageScripts = globalThis as PageScripts;
