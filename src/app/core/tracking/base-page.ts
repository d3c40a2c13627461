import { Directive, inject, OnInit } from '@angular/core';
import { TrackingService } from './tracking.service';

export interface PageTrackingInfo {
  /** The page's path, such as "/home". */
  uri: string;
  description: string;
  additionalData?: Record<string, unknown> | null;
}

/**
 * Reports a page view when the page opens. The subclass describes the page:
 *
 *     export class HomePage extends BasePage {
 *       getTrackingInfo() {
 *         return { uri: '/home', description: 'Home page' };
 *       }
 *     }
 */
@Directive()
export abstract class BasePage implements OnInit {
  readonly #tracking = inject(TrackingService);

  /** Return undefined to report no page view. */
  abstract getTrackingInfo(): PageTrackingInfo | undefined;

  ngOnInit(): void {
    const info = this.getTrackingInfo();
    if (info) this.trackPageView(info);
  }

  trackPageView({ uri, description, additionalData }: PageTrackingInfo): void {
    this.#tracking.trackPageView(this.getBaseUri() + uri.replace(/^\//, ''), description, additionalData);
  }

  /** The address of the application, without the file name and the current page. */
  getBaseUri(): string {
    const [address] = location.href.split(/#|index\.htm/);
    return address.endsWith('/') ? address : `${address}/`;
  }
}
