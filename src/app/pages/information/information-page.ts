/*
 * Turns the `type` in the page's parameters into a document and shows its address in a frame. The
 * document, title and address are worked out once, while the fields are initialised, and an
 * unknown type sends the customer to the home page instead. Messages from the frame are listened
 * to as tracking events only for the tracking test, whose address alone is passed as trusted.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { bootConfiguration } from '../../core/globals';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { SbNavbar } from '../../ui/bars/sb-navbar';
import { SiteFrame } from '../../ui/site-frame/site-frame';
import { siteAddress } from '../../core/site-addresses';
import { cookiePolicyOf } from '../cookies/cookie-notice';
import { documents, InformationDocument } from './documents';

/** A page of this site on which the operator's staff tests the tracking. */
const trackingTest = { title: 'Tracking test', address: 'assets/tracking-test.html' };

interface InformationParams {
  readonly type?: string;
  /** The customer's rank in the promotion "El millón de Tolvan", and the points. */
  readonly position?: string;
  readonly points?: string;
}

/** Shows one of the operator's documents, by its key in `documents`. */
@Component({
  selector: 'information-page',
  imports: [PageLayout, SbNavbar, SiteFrame, TranslateAnyPipe],
  template: `
    <page-layout>
      <sb-navbar header back="page"
        ><h1>{{ title | translateAny }}</h1></sb-navbar
      >
      <site-frame
        [address]="address"
        [title]="title"
        [trusted]="document === trackingTest ? address : undefined"
        (siteMessage)="track($event)"
      />
    </page-layout>
  `,
})
export class InformationPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #page = injectPage<InformationParams>();

  protected readonly trackingTest = trackingTest;
  /**
   * The order of the fields matters: this one reads `#page`, the two below read `document`, and
   * `#addressOf` also needs `#globalVars`.
   */
  protected readonly document = documentOf(this.#page.params.type);
  protected readonly title = this.document?.title ?? '…';
  protected readonly address = this.document && this.#addressOf(this.document);

  constructor() {
    if (this.document) return;
    // Marked before the navigation, since this page has nothing to show.
    this.#page.isDone = true;
    this.#globalVars.rootScope.gotoPage('HomePage');
  }

  protected track(message: unknown): void {
    // Messages that are not arrays are ignored.
    if (Array.isArray(message)) this.#tracking.customTrackEvent(message);
  }

  #addressOf(document: InformationDocument): string {
    // The path belongs to this site, so it is resolved against the current address and does not go
    // through `siteAddress`.
    if (document === trackingTest) return new URL(trackingTest.address, location.href).href;
    const { licenseType } = this.#globalVars;
    // For example, `howbet` gives the Colombian address for Colombia, but the Spanish default for
    // Mexico, which has no entry in its `of`.
    const address = document.of?.[licenseType] ?? document.address;
    // Reached by `infocookie`, which has neither kind of address.
    if (!address) return cookiePolicyOf(licenseType);
    if (document !== documents['millontolvan']) return siteAddress(address);
    const { position = '-1', points = '0' } = this.#page.params;
    // Position 12 with 340 points gives "?position=12&points=340"; without parameters it is
    // "?position=-1&points=0".
    return `${siteAddress(address)}?${new URLSearchParams({ position, points })}`;
  }
}

function documentOf(type = ''): InformationDocument | undefined {
  // Looks at own keys only, so that a type such as "constructor" does not find an inherited
  // member.
  if (Object.hasOwn(documents, type)) return documents[type];
  // A missing type is an empty string here and never matches, even if the configured word is empty
  // too.
  return type && type === bootConfiguration().TRACKING_TEST_WORD ? trackingTest : undefined;
}
