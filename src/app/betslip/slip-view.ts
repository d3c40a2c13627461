import { Service } from '@angular/core';
import { LicenseType } from '../core/licence';
import type { RootScope } from '../core/root-scope';
import type { TextKey } from '../core/text-key';
import type { C_TicketApuestas, TicketEntry } from './ticket';

/** The differences in behaviour between the current slip and the older one (`legacy/slip`). */
export interface SlipView {
  /** Whether the customer has to answer a message before the odds are refreshed again. */
  readonly needsAnswer: (ticket: C_TicketApuestas, acceptedChanges: string) => boolean;
  /** Opens the deposit page when the balance is too low. */
  readonly openDeposits: (root: RootScope) => void;
  /** The text that explains the bonus for accumulators. */
  readonly bonusText: (licence: LicenseType) => TextKey;
  /** The id of a removed entry in tracking events. */
  readonly trackingId: (entry: TicketEntry) => unknown;
}

/** The slip beside the page on desktops, and at its lower edge on phones. */
export const slipOfPage: SlipView = {
  needsAnswer: ({ hasErrors, hasChangesInOdds }) => hasErrors || hasChangesInOdds,
  openDeposits: (root) => root.openModalOrPage('CashierPage'),
  bonusText: (licence) => (licence === LicenseType.Nacional ? 'ticketapuestastxt02' : 'ticketapuestastxt03'),
  trackingId: (entry) => (entry.IsBet ? '' : entry.EventId),
};

/** Holds the view of the slip that is open. */
@Service()
export class SlipViews {
  current = slipOfPage;
}
