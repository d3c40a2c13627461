import { Directive, inject, OnInit } from '@angular/core';
import { TrackingService } from './tracking.service';

export interface PageTrackingInfo {
  /** The page's path, such as "/home". */
  uri: string;
  description: string;
  additionalData?: Record<string, unknown> | null;
}

/**
 * Records a page view when the page opens. The page only describes itself:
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

  /** With nothing to tell, no page view is recorded. */
  abstract getTrackingInfo(): PageTrackingInfo | undefined;

  ngOnInit(): void {
    const info = this.getTrackingInfo();
    if (info) this.trackPageView(info);
  }

  trackPageView({ uri, description, additionalData }: PageTrackingInfo): void {
    this.#tracking.trackPageView(this.getBaseUri() + uri.replace(/^\//, ''), description, additionalData);
  }

  /** Where the application lives, without its hosting page and without the page it shows. */
  getBaseUri(): string {
    const [address] = location.href.split(/#|index\.htm/);
    return address.endsWith('/') ? address : `${address}/`;
  }
}
