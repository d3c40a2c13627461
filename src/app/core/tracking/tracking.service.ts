import { inject, Service } from '@angular/core';
import { attempt } from '../attempt';
import { CookieNames, CookiesService } from '../cookies.service';
import { GlobalVars } from '../global-vars';
import { LogService } from '../log.service';
import { AffiliateData, pageScripts } from '../page-scripts';
import { telemetry } from '../telemetry';
import { AnalyticsEventType } from './analytics-event-type';
import type { EventName } from './event-names';
import { sendToLibrary } from './tracking-library';

/** The optional values of an event or a page view. */
export interface EventDetails {
  readonly id?: unknown;
  readonly second?: unknown;
  readonly description?: unknown;
  readonly data?: Record<string, unknown> | null;
}

/** An event in one object, for tables and templates. */
export interface NamedEvent extends EventDetails {
  readonly name: EventName;
}

/** An event in the format of the servers, with a type such as 2 for a login. */
export interface TrackRequest {
  eventType: AnalyticsEventType | string;
  id?: unknown;
  secondParameter?: unknown;
  description?: unknown;
  additionalData?: Record<string, unknown> | null;
}

/**
 * An event in the format of the operator's other pages. Telemetry records it as an event if the type is "event", and
 * otherwise as a page view.
 */
export type EventList = readonly [
  key: string,
  id?: unknown,
  secondParameter?: unknown,
  description?: unknown,
  type?: string,
];

/** Receives all events of the application. It must not report events synchronously, or it would call itself. */
export interface TrackingEventHandler {
  handleEvent(
    eventType: AnalyticsEventType | string,
    id: unknown,
    secondParameter: unknown,
    description: unknown,
    type: 'event',
    additionalData?: Record<string, unknown> | null,
  ): void;
}

/** The code of PayPal in the reports of deposits. */
export const payPal = 754310002;
const depositMethods = [754310003, payPal, 754310010];
const gameStarts: unknown[] = ['InitGameCasino', 'InitGameSlots'] satisfies EventName[];

/** Missing values are reported as empty strings. */
const emptyDetails = { id: '', second: '', description: '' };

/**
 * Reports events to telemetry, to the handlers and to the tracking library, which checks the consent. An error in one of
 * them affects neither the others nor the caller.
 */
@Service()
export class TrackingService {
  readonly #globalVars = inject(GlobalVars);
  readonly #log = inject(LogService);
  readonly #cookies = inject(CookiesService);
  /** The time of the last report to telemetry, from which the duration of a page view is calculated. */
  #lastReport = Date.now();

  /** Called for every event in this order, until one throws. */
  readonly handlers: TrackingEventHandler[] = [];

  /** Reports an event: `tracking.event('AccessToLanguage', { description: 'Acceder a idioma' })`. */
  event(name: EventName, details: EventDetails = {}): void {
    const { id, second, description, data }: EventDetails = { ...emptyDetails, ...details };
    const eventType = AnalyticsEventType[name as keyof typeof AnalyticsEventType] ?? name;
    this.track({ eventType, id, secondParameter: second, description, additionalData: data });
  }

  /** Like `event`, but telemetry records a page view. */
  view(name: EventName, details: EventDetails = {}): void {
    const { id, second, description } = { ...emptyDetails, ...details };
    this.trackEvent([name, id, second, description, 'pageView']);
  }

  track(event: TrackRequest): void {
    this.#whenAffiliateIsKnown((affiliate) => this.#report(event, 'event', affiliate));
  }

  trackEvent([eventType, id, secondParameter, description, type]: EventList): void {
    const event = { eventType, id, secondParameter, description };
    this.#whenAffiliateIsKnown((affiliate) => this.#report(event, type, affiliate));
  }

  trackPageView(uri: string, description: string, additionalData?: Record<string, unknown> | null): void {
    attempt(() => this.#sendPageView(description, uri, additionalData));
    attempt(() => sendToLibrary(uri, undefined, undefined, description, 'pageView'));
  }

  /** Passes an event of another page only to the tracking library. */
  customTrackEvent([key, ...values]: readonly unknown[]): void {
    const number = parseInt(String(key), 10);
    const [id, secondParameter, description, type, data] = values.map((value) => value || undefined);
    attempt(() => sendToLibrary(isNaN(number) ? key : number, id, secondParameter, description, type, data));
  }

  setAuthenticatedUserContext(userId: string): void {
    attempt(() => telemetry()?.setAuthenticatedUserContext(userId));
  }

  clearAuthenticatedUserContext(): void {
    attempt(() => telemetry()?.clearAuthenticatedUserContext());
  }

  getTrackingDevice(): 'mobile' | 'pc' {
    return this.#globalVars.isMobile ? 'mobile' : 'pc';
  }

  /** Whether the success page of a deposit reports the deposit for this payment method. */
  mustTrackEvent(paymentMethod?: string | number): boolean {
    return !paymentMethod || depositMethods.includes(Number(paymentMethod));
  }

  #whenAffiliateIsKnown(report: (affiliate?: AffiliateData | null) => void): void {
    const { zunda } = pageScripts.tolvanSharedJS ?? {};
    if (!this.#globalVars.user.logged || !zunda) return report();
    let isReported = false;
    const reportOnce = (affiliate?: AffiliateData | null) => {
      if (isReported) return;
      isReported = true;
      report(affiliate);
    };
    try {
      zunda.getZundaInternalCookieInfo(reportOnce);
    } catch (error) {
      this.#log.error('Error asking for the affiliate', error);
      reportOnce();
    }
  }

  #report(event: TrackRequest, type: string | undefined, affiliate: AffiliateData | null | undefined): void {
    const { eventType, id, secondParameter, description, additionalData } = event;
    const values = [eventType, id, secondParameter, description, 'event', additionalData] as const;
    const record = this.#recordOf(event, affiliate);
    this.#log.log('Tracking event', record);
    this.#guard('Error tracking event in appInsights', () => {
      if (type !== 'event') {
        const address = encodeURI([record.key, secondParameter, description].join('/'));
        this.#sendPageView(String(description), address, record);
      } else if (telemetry()) {
        telemetry()!.trackEvent(record.key, record);
        this.#lastReport = Date.now();
      }
    });
    this.#guard('Error tracking to global event handlers', () =>
      this.handlers.forEach((handler) => handler.handleEvent(...values)),
    );
    this.#guard('Error tracking to customInsights', () => sendToLibrary(...values));
  }

  #recordOf(event: TrackRequest, affiliate: AffiliateData | null | undefined) {
    const { eventType, id, secondParameter, description, additionalData } = event;
    const click = this.#cookies.getCookie(CookieNames.ZundaBannerClick);
    const clicked = attempt(() => pageScripts.tolvanSharedJS?.zunda.getZundaCookieInfoFromCookieValue(click));
    return {
      App: this.#globalVars.isDesktop ? 'WebAppV2PC' : 'WebAppV2',
      id,
      key: typeof eventType === 'number' ? AnalyticsEventType[eventType] : eventType,
      secondParameter,
      description,
      ...(gameStarts.includes(eventType)
        ? { gameCategoryName: additionalData?.['gameCategoryName'] }
        : { additionalData: JSON.stringify(additionalData, withoutSecrets) }),
      ApplicationState: this.#globalVars.ApplicationStateToString(),
      AppVersion: this.#globalVars.AppVersion,
      clickSource: clicked?.advertiser || 'Organic',
      sourceTLV: affiliate?.advertiser || (click === null ? 'Organic' : 'none'),
    };
  }

  #sendPageView(name: string, address: string, properties?: Record<string, unknown> | null): void {
    const client = telemetry();
    if (!client) return;
    const duration = Date.now() - this.#lastReport;
    this.#lastReport += duration;
    client.trackPageView(name, address, properties ?? undefined, undefined, duration);
  }

  #guard(failure: string, run: () => void): void {
    try {
      run();
    } catch (error) {
      this.#log.error(failure, error);
    }
  }
}

/** Removes passwords, card numbers and the like, which forms and replies of payments contain. */
function withoutSecrets(name: string, value: unknown): unknown {
  return /passw|contrase|^pin|pin$|cvv|cvc|cardnumber|iban/i.test(name) ? undefined : value;
}
