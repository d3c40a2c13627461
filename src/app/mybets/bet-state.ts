/*
 * Maps the code of a state to a CSS class on the host element, which sets the colours, while the
 * text comes unchanged from the `name` input. The two inputs are independent: an empty name hides
 * the label whatever its code is.
 */
import { Component, computed, input } from '@angular/core';
import { betStates } from './bet-records';

const { won, cashedOut, lost, open, other } = betStates;
/**
 * The value type includes undefined because the server may send a code that has no entry here.
 */
const cssClasses: Record<string, string | undefined> = {
  [won]: 'good',
  [cashedOut]: 'good',
  [lost]: 'bad',
  [open]: 'open',
  [other]: 'other',
};

/** The state of a bet or a leg, as a coloured label with the server's text. */
@Component({
  selector: 'bet-state',
  host: { '[class]': 'cssClass()' },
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
  /**
   * An unmapped code gets no class and so keeps the neutral colours of the plain `:host` rule.
   */
  protected readonly cssClass = computed(() => cssClasses[this.code()] ?? '');
}
