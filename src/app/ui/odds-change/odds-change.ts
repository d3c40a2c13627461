/*
 * Draws a triangle from the borders of an empty element: pointing down by default, up with the
 * class `up`. The same input picks the spoken label, so the direction doesn't depend on colour
 * alone.
 */
import { Component, inject, input } from '@angular/core';
import { Texts } from '../../core/texts';

/** An arrow that shows whether odds have risen or fallen. Blinks briefly. */
@Component({
  selector: 'odds-change',
  template: '',
  host: { role: 'img', '[attr.aria-label]': "texts.of(up() ? 'sube' : 'baja')", '[class.up]': 'up()' },
  styles: `
    :host {
      display: inline-block;
      border: 3.5px solid transparent;
      border-top: 6px solid var(--bad);
      border-bottom-width: 0;
      animation: change 750ms steps(1) 1;
    }

    :host(.up) {
      border-top-width: 0;
      border-bottom: 6px solid var(--good);
    }

    @keyframes change {
      0%,
      50% {
        visibility: hidden;
      }

      25%,
      75% {
        visibility: visible;
      }
    }
  `,
})
export class OddsChange {
  protected readonly texts = inject(Texts);
  /**
   * A change turns the arrow without a new blink, since both directions share one animation that
   * runs a single time.
   */
  readonly up = input(false);
}
