import { Component, computed, input } from '@angular/core';
import { betStates } from './bet-records';

const { won, cashedOut, lost, open, other } = betStates;
const looks: Record<string, string | undefined> = {
  [won]: 'good',
  [cashedOut]: 'good',
  [lost]: 'bad',
  [open]: 'open',
  [other]: 'other',
};

/** How a bet or one of its legs stands, in the server's word. */
@Component({
  selector: 'bet-state',
  host: { '[class]': 'look()' },
  template: `{{ name() }}`,
  styles: `
    :host {
      flex: none;
      align-self: start;
      padding: 2px var(--gap-2);
      border-radius: var(--radius-small);
      background: var(--surface-sunken);
      font-size: var(--text-tiny);
      font-weight: 650;
      text-transform: uppercase;
      white-space: nowrap;
    }

    :host(:empty) {
      display: none;
    }

    :host(.good) {
      background: var(--good-tint);
      color: var(--good);
    }

    :host(.bad) {
      background: var(--bad-tint);
      color: var(--bad);
    }

    :host(.open) {
      color: var(--link);
    }
  `,
})
export class BetState {
  readonly name = input.required<string>();
  /** One of `betStates`. */
  readonly code = input.required<string>();
  protected readonly look = computed(() => looks[this.code()] ?? '');
}
