import { Component, computed, input } from '@angular/core';
import type { C_LiveData } from '../data/event';

/** Baseball: the occupied bases, and the number of balls, strikes and outs. */
@Component({
  selector: 'sb-at-bat',
  template: `
    @for (count of counts(); track count.name) {
      <div>
        {{ count.name }} <b class="figures">{{ count.value }}</b>
        <span class="dots">
          @for (filled of count.dots; track $index) {
            <i [class.filled]="filled"></i>
          }
        </span>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: space-between;
      gap: var(--gap-2);
      padding-top: var(--gap-3);
      color: var(--on-frame-soft);
      font-size: var(--text-small);
    }

    b {
      color: var(--score);
    }

    .dots {
      display: flex;
      gap: var(--gap-1);
      margin-top: var(--gap-1);
    }

    i {
      width: 10px;
      height: 10px;
      border: 2px solid var(--on-frame);
      border-radius: 50%;
    }

    .filled {
      border-color: var(--score);
      background: var(--score);
    }
  `,
})
export class SbAtBat {
  readonly live = input.required<C_LiveData>();

  protected readonly counts = computed(() => {
    const { Bases = [], Balls, Strikes, Outs } = this.live();
    const count = (name: string, value: number | undefined, size: number) => ({
      name,
      value,
      dots: Array.from({ length: size }, (_, index) => index < (value ?? 0)),
    });
    return [
      // Third base is on the left, as on the field.
      { name: 'Bases', value: undefined, dots: Bases.toReversed() },
      count('Balls', Balls, 4),
      count('Strikes', Strikes, 3),
      count('Out', Outs, 3),
    ];
  });
}
