/*
 * Chooses trackers by licence and turns events into pixel requests or into commands for a
 * service's script. regionalTrackers returns them by name: Adform for Nacional and Madrid, Sift
 * and the pixels for Mexico, none for the rest. Each tracker is built by silentTracker, so an
 * exception in track stays inside it. Adform and the pixels read the advertising consent anew on
 * each event, while Sift does without it.
 */
import { attempt } from '../app/core/attempt';
import { LicenseType } from '../app/core/licence';
import { telemetry } from '../app/core/telemetry';
import { consent } from './consent';
import { cookies } from './cookies';
import { AnalyticsEventType } from '../app/core/tracking/analytics-event-type';
import type { TrackedKey, TrackedEvent, Tracker } from './event-types';
import { md5 } from './md5';
import { pixels } from './requests';
import { load } from './scripts';
import { services } from './services';
import { licence, settings } from './settings';

type Track = (...event: TrackedEvent) => void;

/** A tracker whose errors are ignored. */
const silentTracker = (track: Track, init: () => void = () => undefined): Tracker => ({
  init,
  track: (...event) => attempt(() => track(...event)),
});

const isSignUp = (key: TrackedKey, id: unknown) => key === 'FinishRegister' && id === 'OK';

const adformPoint = silentTracker(
  (key, id, user, amount) => {
    const point = settings().adformPoint;
    if (!point || !consent.advertismentOK) return;
    if (key === 'loadHomePage') services.adf.track(point, 'Home');
    if (isSignUp(key, id))
      services.adf.container(point, 'Formulario_Registro', { orderid: md5(String(user)) });
    if (key === 'DepositPaymentOK') {
      const orderid = md5(cookies.getCookie('userTolvan'));
      services.adf.track(point, 'Formulario_Deposito', { sales: amount, orderid });
    }
  },
  () => {
    if (!consent.advertismentOK) return;
    load('adformPoint', settings().adformPoint);
    // Gives an array in each case: undefined becomes [], a single value 'x' becomes ['x'], and an
    // existing array keeps its entries.
    services._adftrack = [services._adftrack ?? []].flat();
  },
);

/** Fraud detection: finds customers who pay with stolen cards. */
const sift = silentTracker(
  (key, id, user) => {
    const isCard = key === 'DepositOnline' && id === 'VISA';
    if (!settings().sift || !(isCard || isSignUp(key, id))) return;
    // For a card deposit the customer comes from the telemetry. If that is missing, this throws,
    // silentTracker ignores the error and nothing is queued.
    const customer = isCard ? telemetry()!.context!.user!.authenticatedId : user;
    // Only the part before the first '|' is sent: 'abc|1|2' gives 'abc'.
    const [session] = cookies.getCookie('ai_session').split('|');
    (services._sift ??= []).push(
      ['_setAccount', settings().sift],
      ['_setUserId', customer],
      ['_setSessionId', session],
      ['_trackPageview'],
    );
  },
  () => {
    if (settings().sift) load('sift');
  },
);

const activities = new Map<TrackedKey, 'home' | 'deposit' | 'cashier' | 'signUp' | 'registration'>([
  ['loadHomePage', 'home'],
  ['DepositPaymentOK', 'deposit'],
  ['AccessOnlineDeposits', 'cashier'],
  ['AccessToRegisterFromButton', 'signUp'],
  ['FinishRegister', 'registration'],
]);

/** The address of each service's pixel for an event. Falsy if there is none, or if the service is not set up. */
const pixelAddresses: Record<string, (...event: TrackedEvent) => string | false | undefined> = {
  doubleclick(key, id) {
    const { host, advertiser, activities: ids } = settings().doubleClick ?? {};
    // A key without an activity looks up undefined, which finds nothing, and so does a service
    // without settings.
    const activity = ids?.[activities.get(key)!];
    // A failed sign-up can carry the same key with another id, such as 'KO', so only 'OK' counts.
    if (!activity || (key === 'FinishRegister' && id !== 'OK')) return undefined;
    const { group, category } = activity;
    return `${host}/ddm/activity/src=${advertiser};type=${group};cat=${category};dc_lat=;dc_rdid=;tag_for_child_directed_treatment=;ord=1?`;
  },
  veinteractive(key, id) {
    const service = settings().veInteractive;
    return (
      isSignUp(key, id) &&
      service &&
      `${service.host}/DataReceiverService.asmx/Pixel?journeycode=${service.journey}`
    );
  },
  occ(key, id) {
    const service = settings().occ;
    return isSignUp(key, id) && service && `${service.host}/educacion/assets/tp/tpocc2.php`;
  },
  Antevenio(key, id) {
    const service = settings().antevenio;
    // Without a visitor id from the telemetry no pixel is loaded, because the id is part of the
    // address.
    const visitor = telemetry()?.context?.user?.id;
    return (
      isSignUp(key, id) &&
      service &&
      visitor &&
      `${service.host}/p.ashx?o=${service.offer}&e=${service.event}&t=${encodeURIComponent(visitor)}`
    );
  },
  taboola(key) {
    const service = settings().taboola;
    if (!service) return undefined;
    if (key === AnalyticsEventType.FirstDeposit)
      return `${service.host}/${service.firstDeposit}/log/3/unip?en=FTD`;
    // For other keys this is false, which the pixel tracker treats as no address.
    return key === 'IforiumFDB_Offer' && `${service.host}/${service.offer}/log/3/unip?en=make_purchase`;
  },
};

/**
 * The names become keys in the result of regionalTrackers, which keeps the order of the table.
 */
const pixelTrackers = Object.entries(pixelAddresses).map(([name, addressOf]): [string, Tracker] => [
  name,
  silentTracker((...event) => {
    // Without consent the address is not even computed, and a falsy one loads nothing.
    const address = consent.advertismentOK && addressOf(...event);
    if (address) pixels.loadPixelByImg(address);
  }),
]);

/** Services that only a single licence uses. */
export function regionalTrackers(): Record<string, Tracker> {
  if ([LicenseType.Nacional, LicenseType.Madrid].includes(licence())) return { adftrack: adformPoint };
  if (licence() === LicenseType.Mexico) return { Siftscience: sift, ...Object.fromEntries(pixelTrackers) };
  return {};
}
