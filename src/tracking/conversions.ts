/*
 * Translates one step of the customer into the format of each advertising service. `conversions`
 * says what each service calls the step, and `conversionData` reduces the event to the customer
 * and the amount. `sendConversion` then walks the table `senders` and notes for each service
 * whether the report went out. The affiliate's pixel is separate, because its data arrives through
 * a callback. Twitter, AdWords, Adform and the pixel also need ids from the licence's settings.
 */
import { LicenseType } from '../app/core/licence';
import type { AffiliateData } from '../app/core/page-scripts';
import type { AttributionSdk } from '../app/platform/native-platform';
import { affiliate } from './affiliate';
import { consent } from './consent';
import { geolocation } from './countries';
import { AnalyticsEventType } from '../app/core/tracking/analytics-event-type';
import type { TrackedKey, TrackingData } from './event-types';
import { logging } from './logging';
import { md5 } from './md5';
import { dynamicYield } from './personalisation';
import { pixels } from './requests';
import { services } from './services';
import { licence, licenceIds } from './settings';

/**
 * A step that advertising services count, such as a sign-up. Each service has a field with its own name for the step;
 * services without a value get no report.
 */
export interface Conversion {
  /**
   * Telemetry reports it as `eventType`. It is also the column of AdWords, so AdWords is tried for
   * every conversion.
   */
  name: string;
  /** Whether the report includes the amount and the currency. */
  withAmount: boolean;
  analytics: string;
  /**
   * Spread into the call of `fbq`, so the order of the two entries matters.
   */
  facebook: ['track' | 'trackCustom', name: string];
  twitter?: true;
  /**
   * The prefix and the customer's hash form the order id, such as `FD-` plus the hash for a first
   * deposit.
   */
  adform: [name: string, orderPrefix: string];
  appsFlyer?: string;
  /**
   * The second entry is read only when `withAmount` is false, so such conversions must have it.
   */
  dynamicYield: [name: string, type?: string];
  push: string;
  /** The Solitics service is switched off, but reports about the results still contain the field `sentToSolitics`. */
  solitics?: true;
  affiliate?: { actiontype: string; event: string; product?: string };
}

export const conversions = new Map<TrackedKey, Conversion>([
  [
    AnalyticsEventType.Login,
    {
      name: 'Login',
      withAmount: false,
      analytics: 'Login',
      facebook: ['trackCustom', 'Login'],
      adform: ['Login', 'Log-'],
      appsFlyer: 'af_login',
      dynamicYield: ['Login', 'login-v1'],
      push: 'Login',
      affiliate: { actiontype: 'Login', event: 'Login' },
    },
  ],
  [
    'FinishRegister',
    {
      name: 'Registration',
      withAmount: false,
      analytics: 'CompleteRegistration',
      facebook: ['track', 'CompleteRegistration'],
      twitter: true,
      adform: ['Registration', 'R-'],
      appsFlyer: 'af_complete_registration',
      dynamicYield: ['Signup', 'signup-v1'],
      push: 'Registration',
      affiliate: { actiontype: 'Register', event: 'Registration', product: 'Sports' },
    },
  ],
  [
    AnalyticsEventType.FirstDeposit,
    {
      name: 'FirstDeposit',
      withAmount: true,
      analytics: 'Purchase',
      facebook: ['track', 'Purchase'],
      twitter: true,
      adform: ['FirstDeposit', 'FD-'],
      appsFlyer: 'af_purchase',
      dynamicYield: ['FTD'],
      push: 'First-Deposit',
      solitics: true,
      affiliate: { actiontype: 'FirstDeposit', event: 'FirstDeposit' },
    },
  ],
  [
    AnalyticsEventType.SubsequentDeposit,
    {
      name: 'SubsequentDeposit',
      withAmount: true,
      analytics: 'SDeposit',
      facebook: ['trackCustom', 'SDeposit'],
      twitter: true,
      adform: ['SDeposit', 'OD-'],
      dynamicYield: ['Deposit'],
      push: 'Deposit',
    },
  ],
]);

/** The customer, and the amount if the conversion is about money. */
interface ConversionData {
  key: TrackedKey;
  userId?: string;
  currency?: string;
  amount?: number;
  /**
   * MD5 of the user id in lower case, so `Jdoe` and `jdoe` give the same hash.
   */
  hash: string;
}

export function conversionData(key: TrackedKey, conversion: Conversion, data: TrackingData): ConversionData {
  const { userId, currencyIsoCode: currency, data: payment } = data;
  const hash = userId ? md5(userId.toLowerCase()) : '';
  // Without `withAmount` the two money fields are absent, even if the event carried an amount.
  // `affiliateQuery` relies on this to leave them out of the address.
  return { key, userId, hash, ...(conversion.withAmount && { currency, amount: payment?.amount }) };
}

/** Returns false if nothing was sent because the customer's consent or the operator's id is missing. */
type Sender = (conversion: Conversion, conversionData: ConversionData) => unknown;

/**
 * The check runs at each call, not when the table is built, so a changed consent takes effect with
 * the next conversion.
 */
const withConsent =
  (send: Sender): Sender =>
  (...values) =>
    consent.advertismentOK ? send(...values) : false;

/**
 * Services are called in the order of the rows. A row is skipped if the conversion has nothing in
 * its column. Only the value false means that nothing was sent: a sender that returns undefined
 * counts as sent.
 */
const senders: [service: string, column: keyof Conversion, send: Sender][] = [
  [
    'GoogleAnalytics',
    'analytics',
    ({ analytics, withAmount }, { userId, amount, currency }) => {
      if (withAmount) {
        // The action keeps the exact amount, while the value is rounded down: 50.75 EUR of `Jdoe`
        // gives `Jdoe - 50.75 EUR` and 50.
        const eventAction = `${userId} - ${amount} ${currency}`;
        const eventValue = Math.floor(amount!);
        services.ga('send', 'event', { eventCategory: analytics, eventAction, eventValue });
        return;
      }
      services.ga('send', 'event', analytics, userId);
      if (analytics === 'CompleteRegistration' && licence() === LicenseType.Mexico)
        services.ga('googleMX.send', 'event', 'afiliado', 'click', 'registro');
    },
  ],
  [
    'Facebook',
    'facebook',
    ({ facebook, withAmount }, { userId, currency, amount }) =>
      services.fbq(...facebook, { content_ids: userId, ...(withAmount && { currency, value: amount }) }),
  ],
  [
    'Twitter',
    'twitter',
    withConsent(({ withAmount }, { key, userId, currency, amount }) => {
      const id = licenceIds().twitter?.[key];
      if (!id) return false;
      services.twttr!.conversion!.trackPid!(id, {
        p_user_id: userId,
        ...(withAmount && { currency }),
        tw_sale_amount: amount ?? 0,
        tw_order_quantity: withAmount ? 1 : 0,
      });
      return true;
    }),
  ],
  [
    'AdWords',
    'name',
    ({ withAmount }, { key, currency, amount }) => {
      const accounts = Object.entries(licenceIds().googleAds ?? {});
      // Without accounts the result is true, whatever the consent is. Wrapping this sender in
      // `withConsent` would turn it into false when the consent is missing.
      if (!accounts.length) return true;
      if (!consent.advertismentOK) return false;
      for (const [account, labels] of accounts) {
        // Accounts without a label for this event are skipped. Account `AW-1` with the label
        // `first` is addressed as `AW-1/first`.
        if (!labels[key]) continue;
        services.gtag('event', 'conversion', {
          send_to: `${account}/${labels[key]}`,
          ...(withAmount && { value: amount, currency, transaction_id: '' }),
          event_callback: () => undefined,
        });
      }
      return true;
    },
  ],
  [
    'Adform',
    'adform',
    ({ adform: [name, prefix], withAmount }, { hash, amount }) => {
      const id = licenceIds().adform;
      if (!id) return false;
      const order = { orderid: prefix + hash, sv1: hash };
      services.adf.track(id, name, withAmount ? { sales: amount, ...order } : order);
      return true;
    },
  ],
  [
    'AppsFlyer',
    'appsFlyer',
    withConsent(({ appsFlyer, withAmount }, { userId, currency, amount }) => {
      // Only the native shell has the SDK; elsewhere the optional calls do nothing and the event
      // below is still sent.
      attributionSdk()?.setAppUserId?.(userId);
      services.AppsFlyerOutZone(appsFlyer!, {
        af_content_id: userId,
        ...(withAmount && { af_revenue: amount, af_currency: currency }),
      });
    }),
  ],
  [
    'DynamicYield',
    'dynamicYield',
    ({ dynamicYield: [name, type], withAmount }, { userId, currency: currencyIsoCode, amount }) =>
      withAmount
        ? dynamicYield.trackUserAmountEvent(name, { currencyIsoCode, data: { amount } })
        : dynamicYield.trackUserEvent(name, type!, { userId }),
  ],
  ['Xtremepush', 'push', ({ push }, { userId }) => hitTag(push, { userId })],
  ['Solitics', 'solitics', () => false],
];

/** The attribution SDK, which only the native shell with plugins has. */
const attributionSdk = () =>
  (globalThis as { nativePlatform?: { attribution?: AttributionSdk } }).nativePlatform?.attribution;

/** Tags the customer at the push service, which chooses its messages by such tags. */
export function hitTag(tag: string, value?: object): void {
  services.XtremePush.hitTag(tag, value ? JSON.stringify(value) : null);
}

/** Sends the conversion to each service. A service that fails does not affect the others. */
export function sendConversion(conversion: Conversion, customer: ConversionData): Record<string, boolean> {
  const results: Record<string, boolean> = {};
  for (const [service, column, send] of senders) {
    // The result has no field for a skipped service, which differs from false for one that was
    // tried.
    if (!conversion[column]) continue;
    let result: unknown;
    const ended = logging.guard(() => (result = send(conversion, customer)));
    // A report counts as sent if the sender ended normally and did not return false. The Solitics
    // row always returns false, so a first deposit gets `sentToSolitics: false`.
    results[`sentTo${service}`] = ended && result !== false;
  }
  return results;
}

/** Loads the operator's pixel for the customer's affiliate, and reports whether it was loaded. */
export function sendAffiliatePixel(
  step: NonNullable<Conversion['affiliate']>,
  customer: ConversionData,
  callback: (isSent: boolean) => void,
): void {
  affiliate.getZundaInternalCookieInfo((data) => {
    const { affiliatePixel } = licenceIds();
    // The consent is read when the affiliate data arrives, not when the pixel is requested. Both
    // paths call `callback`, because the caller sends its telemetry from there.
    if (!data || !affiliatePixel || !consent.advertismentOK) return callback(false);
    callback(
      logging.guard(() => pixels.loadPixelByImg(`${affiliatePixel}?${affiliateQuery(step, customer, data)}`)),
    );
  });
}

function affiliateQuery(
  { actiontype, event, product }: NonNullable<Conversion['affiliate']>,
  { hash, currency, amount }: ConversionData,
  { advertiser, btagInfo }: AffiliateData,
): string {
  // The order of these fields is their order in the address. Amounts are rounded down, so 50.75
  // becomes `amount=50`.
  const values = {
    actiontype,
    admap: btagInfo!.BTAG,
    affiliate: advertiser,
    ...(amount !== undefined && { currency, amount: Math.floor(amount) }),
    event,
    ...(product && { product }),
    userid: hash,
    advertiser,
    website: geolocation.getCountryISOCodeFromCurrentLicense().toLowerCase(),
  };
  const query = Object.entries(values).map(([key, value]) => `${key}=${encodeURIComponent(value ?? '')}`);
  // The date is appended after the encoding, so it goes into the address exactly as
  // `getDateZundaFormat` gives it.
  return [...query, `eventDate=${affiliate.getDateZundaFormat(new Date())}`].join('&');
}
