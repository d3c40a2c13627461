/*
 * Turns the state of the slip into one line of text inside an element with the role "status". The
 * state from stateOf picks text keys from the messages table, which are translated and then
 * followed by figures: the offered stake, or the selections with new odds. An empty slip and one
 * that is still being built have no messages, so the line is empty then.
 */
import { Component, computed, inject } from '@angular/core';
import { FormatOdd } from '../../core/format/format-odd';
import { stakeText, withCurrencySymbol } from '../../core/format/money';
import { GlobalVars } from '../../core/global-vars';
import { Texts } from '../../core/texts';
import type { C_TicketApuestas } from '../ticket';
import { TicketFacade } from '../ticket.facade';
import { errorOf, SlipState, stateOf } from './slip-state';

/** The announced texts for each state, as text keys. */
const messages: Partial<Record<SlipState, (ticket: C_TicketApuestas) => readonly string[]>> = {
  errors: (ticket) => [errorOf(ticket)],
  'odds-changed': () => ['newOdds'],
  pending: () => ['approvalRequired', 'pleaseWait'],
  offer: () => ['offerMade'],
  rejected: () => ['betRejected'],
  declined: () => ['offerDeclined'],
  'timed-out': () => ['offerTimedOut'],
  // A MultisingleError replaces both success texts, so the two are not announced together.
  placed: ({ MultisingleError }) =>
    MultisingleError ? [MultisingleError] : ['compapuestaT1', 'compapuestaT2'],
};

/**
 * Announces changes of the slip to screen readers. They announce changes only in a live region that exists already, so
 * this element is always rendered.
 */
@Component({
  selector: 'slip-announcer',
  host: { role: 'status', class: 'hidden-text' },
  providers: [FormatOdd],
  template: `{{ announcement() }}`,
})
export class SlipAnnouncer {
  readonly #globalVars = inject(GlobalVars);
  readonly #slip = inject(TicketFacade);
  readonly #texts = inject(Texts);
  /**
   * The pipe comes from the component's own providers, because it is called here in code and not
   * in the template.
   */
  readonly #odds = inject(FormatOdd);

  protected readonly announcement = computed(() => {
    const { ticket } = this.#slip;
    const state = stateOf(ticket);
    // An empty or missing key skips the lookup and joins as empty text.
    const texts = (messages[state]?.(ticket) ?? []).map((key) => key && this.#texts.ofAny(key));
    return [...texts, ...this.#figures(state, ticket)].join(' ');
  });

  #figures(state: SlipState, { LineItems, OveraskInfo }: C_TicketApuestas): readonly string[] {
    const { licence } = this.#globalVars;
    if (state === 'offer')
      return [withCurrencySymbol(stakeText(OveraskInfo?.MaxStake ?? 0, licence), licence)];
    if (state !== 'odds-changed') return [];
    // Names just the selections whose odds went up or down, each with its present odds.
    return LineItems.filter(({ upOdd, downOdd }) => upOdd || downOdd).map(
      ({ ResultName, Odd }) => `${ResultName} ${this.#odds.transform(Odd)}.`,
    );
  }
}
