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
  #firstTapTime = 0;
  #tapCount = 0;

  protected tryActivateAdmin(): void {
    const now = Date.now();
    if (now - this.#firstTapTime >= periodMs) [this.#firstTapTime, this.#tapCount] = [now, 0];
    this.#tapCount += 1;
    if (this.#tapCount >= requiredTaps) this.#native.activateUrlChangerClick();
  }
}
