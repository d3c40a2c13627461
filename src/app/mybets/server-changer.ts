import { Component, inject } from '@angular/core';
import { NativeService } from '../core/native.service';

/** The number of taps within a period that open the dialog. */
const requiredTaps = 4;
const periodMs = 500;

/** An invisible area where the operator's staff can connect a native shell to other servers, by tapping quickly. */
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
    if (now - this.#first >= periodMs) [this.#first, this.#taps] = [now, 0];
    this.#taps += 1;
    if (this.#taps >= requiredTaps) this.#native.activateUrlChangerClick();
  }
}
