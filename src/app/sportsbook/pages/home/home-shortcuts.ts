/*
 * Loads the shortcuts and shows them as a bar whose height depends on the state of one signal. An
 * empty list hides the bar, undefined keeps it visible without entries, and a filled list shows
 * them. Phones and logged-in users load at creation; a change of licence loads again on any
 * device. A new load replaces the one before it.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { noop, retry, Subscription } from 'rxjs';
import { Events } from '../../../core/events';
import { GlobalVars } from '../../../core/global-vars';
import { LinkParams } from '../../../core/link-params';
import { CarrouselItem, getCarrousel } from '../../../core/operations/home';
import { TrackingService } from '../../../core/tracking/tracking.service';
import { UserService } from '../../../core/user.service';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { SbNavbarItem } from '../../../ui/bars/sb-navbar-item';

/** The shortcuts of the licence. Desktops, which show the sports menu, have them only after a login. */
@Component({
  selector: 'home-shortcuts',
  imports: [SbNavbar, SbNavbarItem],
  host: { '[hidden]': 'items()?.length === 0' },
  template: `
    <sb-navbar>
      @for (item of items(); track $index) {
        <sb-navbar-item [label]="item.label" [img]="item.img" (click)="open(item)" />
      }
    </sb-navbar>
  `,
  styles: `
    :host {
      display: block;
      min-height: var(--bar-height);
      background: var(--frame-raised);
    }

    :host([hidden]) {
      display: none;
    }
  `,
})
export class HomeShortcuts {
  readonly #globalVars = inject(GlobalVars);
  readonly #links = inject(LinkParams);
  readonly #users = inject(UserService);
  readonly #tracking = inject(TrackingService);

  /** `undefined` while the shortcuts load for the first time: the empty bar keeps its height. */
  protected readonly items = signal<readonly CarrouselItem[] | undefined>([]);
  /**
   * The latest request. The empty subscription lets #load unsubscribe without a check the first
   * time.
   */
  #request = Subscription.EMPTY;

  constructor() {
    if (this.#globalVars.isMobile || this.#globalVars.user.logged) this.#load();
    inject(DestroyRef).onDestroy(inject(Events).subscribe('user:licenseChange', () => this.#load()));
    inject(DestroyRef).onDestroy(() => this.#request.unsubscribe());
  }

  protected open({ label, actionLink }: CarrouselItem): void {
    // Tracking gets the page without its parameters: "SomePage?id=5" is reported as "SomePage",
    // while the navigation receives the whole link.
    const [page] = actionLink.split('?');
    // The parameters of the address that opened the application are not meant for this page.
    this.#links.first = undefined;
    this.#globalVars.rootScope.tryToGoPage(actionLink);
    this.#tracking.event('AccessFromCarrusel', { id: label, second: page, description: actionLink });
  }

  #load(): void {
    // Existing shortcuts stay visible during a reload, so the bar doesn't flicker.
    if (!this.items()?.length) this.items.set(undefined);
    // Without this, a slow answer to the earlier request could overwrite the newer list.
    this.#request.unsubscribe();
    this.#request = this.#users
      .send(getCarrousel, noop)
      .pipe(retry({ count: 3, delay: 2000 }))
      .subscribe({
        next: ({ items }) => this.items.set(items),
        // Reached after the first attempt and three repeats, with 2 seconds before each repeat. It
        // also removes shortcuts from an earlier load and hides the bar.
        error: () => this.items.set([]),
      });
  }
}
