import { Component, input } from '@angular/core';

/** The names of both sides of a match. The projected content between them is its date or score. */
@Component({
  selector: 'sb-duel',
  template: `
    <p>
      {{ home() }}<small>{{ belowHome() }}</small>
    </p>
    <div class="middle figures"><ng-content /></div>
    <p>
      {{ away() }}<small>{{ belowAway() }}</small>
    </p>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto minmax(0, 1fr);
      align-items: center;
      gap: var(--gap-3);
      padding: var(--gap-4) var(--gap-3);
      background: var(--frame);
      color: var(--on-frame);
    }

    p {
      margin: 0;
      overflow-wrap: anywhere;
      font-weight: 600;
      line-height: 1.25;
      text-align: center;
    }

    small {
      display: block;
      color: var(--on-frame-soft);
      font-size: var(--text-small);
      font-weight: 400;
    }

    .middle {
      padding: var(--gap-1) var(--gap-3);
      border-radius: var(--radius);
      background: var(--frame-raised);
      font-weight: 600;
      white-space: nowrap;
    }

    .middle:empty {
      padding: 0;
    }
  `,
})
export class SbDuel {
  readonly home = input<string>();
  readonly away = input<string>();
  /** A second line below the name, such as the pitcher in baseball. */
  readonly belowHome = input<string>();
  readonly belowAway = input<string>();
}
