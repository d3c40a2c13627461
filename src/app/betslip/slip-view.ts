import { Service } from '@angular/core';
import { LicenseType } from '../core/licence';
import type { RootScope } from '../core/root-scope';
import type { TextKey } from '../core/text-key';
import type { C_TicketApuestas, TicketEntry } from './ticket';

/** What the slip does in a way of its own in each of its views. */
export interface SlipView {
  /** The customer has something to answer before the odds go on moving. */
  readonly waits: (ticket: C_TicketApuestas, acceptedChanges: string) => boolean;
  /** Leads him to the money that his bet lacks. */
  readonly openDeposits: (root: RootScope) => void;
  /** The key of the text that explains the bonus for accumulators. */
  readonly bonusText: (licence: LicenseType) => TextKey;
  /** The id by which trackers hear of a removed entry. */
  readonly idOf: (entry: TicketEntry) => unknown;
}

/** The slip beside the page, or at its lower edge. */
export const slipOfPage: SlipView = {
  waits: ({ hasErrors, hasChangesInOdds }) => hasErrors || hasChangesInOdds,
  openDeposits: (root) => root.openModalOrPage('CashierPage'),
  bonusText: (licence) => (licence === LicenseType.Nacional ? 'ticketapuestastxt02' : 'ticketapuestastxt03'),
  idOf: (entry) => (entry.IsBet ? '' : entry.EventId),
};

/** Knows in which view the customer has the slip before him. */
@Service()
export class SlipViews {
  current = slipOfPage;
}
