import type { CookieConsent } from './globals';

/** Where an affiliate's banner brought the customer from. */
export interface AffiliateData {
  advertiser?: string;
  adquisitionSource?: string;
  profileId?: string;
  bannerId?: string;
  product?: string;
  btagInfo?: { BTAG?: string; ID2?: string; ID3?: string };
}

/** A promotion of some weeks, with a site of its own. */
export interface TemporaryPromotion {
  bannerMobileImage?: string;
  openPromotionButtonText?: string;
  temporaryPromotioSiteUrl?: string;
  /** The page that explains it. */
  promosInfoPageUrl?: string;
}

/** What the plain scripts of the hosting page offer to the application. Any of it may be late or missing. */
interface PageScripts {
  /** The start-up routine: a new token, a new telemetry client, the country check. */
  mainCommonJS?(): void;
  getToken?(): void;
  /** Answers that the application will ask for first, by their addresses. Nothing where none came. */
  prefetched?: Map<string, Promise<string | undefined>>;
  /** Ends when the customer has something to read. */
  firstContentShown?: Promise<unknown>;

  temporaryPromotionConfig?: TemporaryPromotion;

  updateNative?(): void;
  activateUrlChangerClick?(): void;

  /** Takes over the consent; with nothing accepted the library starts none of its trackers. */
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
      /** Answers once, perhaps only after asking the server. */
      getZundaInternalCookieInfo(answer: (data?: AffiliateData | null) => void): void;
      getZundaCookieInfoFromCookieValue(value: string | null): AffiliateData | null;
    };
  };

  /** The chat with the customer service, once its script has run. */
  contactChat?: {
    setUserEmail(email: string, known: boolean): void;
    startLink(): void;
  };
}

export const pageScripts = globalThis as PageScripts;
