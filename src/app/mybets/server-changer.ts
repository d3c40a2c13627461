import { Component, inject } from '@angular/core';
import { NativeService } from '../core/native.service';

/** So many taps within so many milliseconds. */
const [wanted, time] = [4, 500];

/** Where the operator's staff, who know of it, point a native shell at other servers. Nobody else sees it. */
@Component({
  selector: 'server-changer',
  host: { 'aria-hidden': 'true', '(click)': 'tryActivateAdmin()' },
  template: ``,
  styles: `
    :host {
      display: block;
      height: var(--tap);
    }
  `,
})
export class ServerChanger {
  readonly #native = inject(NativeService);
  #first = 0;
  #taps = 0;

  protected tryActivateAdmin(): void {
    const now = Date.now();
    if (now - this.#first >= time) [this.#first, this.#taps] = [now, 0];
    this.#taps += 1;
    if (this.#taps >= wanted) this.#native.activateUrlChangerClick();
  }
}
