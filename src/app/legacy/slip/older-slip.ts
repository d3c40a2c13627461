import { LicenseType } from '../../core/licence';
import { betTypeTabs, BetTypeTab } from '../../betslip/bet-choices';
import type { SlipView } from '../../betslip/slip-view';
import { betTypes, C_TicketApuestas } from '../../betslip/ticket';

/** A message that replaces the bet button until the customer has clicked it. */
export interface SlipWarning {
  /** A text, or the key of one. */
  readonly text: string;
  /** The odds are not refreshed until the customer has accepted this message. */
  readonly needsAcceptance: boolean;
}

/** Clearer texts for some messages of the server. */
const replacementTexts: Readonly<Partial<Record<string, string>>> = {
  'Según regulación, tras realizar un depósito no se permiten apuestas a eventos ya comenzados.':
    'Para este evento ya no puedes realizar más apuestas en directo',
  'Error: The bet amount exceeds allowable limit for this event.':
    'For this event you can no longer place live bets',
};

/**
 * `acceptedChanges` says which changes of the odds the customer accepts automatically: "0" all, "1" higher odds, "2"
 * none.
 */
export function warningOf(ticket: C_TicketApuestas, acceptedChanges: string): SlipWarning | undefined {
  const { hasErrors, hasChangesInOdds, LineItems } = ticket;
  const [error] = ticket.OrderErrorMessages;
  const hasFallen = hasChangesInOdds && LineItems.some(({ downOdd }) => downOdd);
  const change = hasFallen ? 'sharechange' : 'quotachanged';
  const text = hasErrors ? (replacementTexts[error] ?? error) : change;
  if (hasChangesInOdds) return { text, needsAcceptance: hasFallen };
  return hasErrors ? { text, needsAcceptance: acceptedChanges === '0' } : undefined;
}

/** `close` closes the slip before another page opens. */
export const olderSlip = (close: () => Promise<void>): SlipView => ({
  needsAnswer: (ticket, acceptedChanges) => warningOf(ticket, acceptedChanges)?.needsAcceptance ?? false,
  openDeposits: (root) => void close().then(() => root.openModalOrPage('DepositOnlinePage')),
  bonusText: (licence) => (licence === LicenseType.Mexico ? 'ticketapuestastxt03' : 'ticketapuestastxt02'),
  trackingId: ({ Id }) => Id,
});

/**
 * The bet types of this view. It has multiple bets where the server offers them, and in Spain no single bets for
 * selections that can be combined.
 */
export function olderTabs(ticket: C_TicketApuestas, licence: LicenseType): BetTypeTab[] {
  const { BetType, MaxCombinations: maxCombinations, MultipleChoice } = ticket;
  const isSingle = BetType === betTypes.single;
  return betTypeTabs(ticket, licence).map((tab) => {
    if (tab.value === betTypes.single)
      return { ...tab, disabled: licence === LicenseType.Nacional && maxCombinations > 1 };
    if (tab.value !== betTypes.combined || !MultipleChoice) return tab;
    const value = betTypes.multiple;
    return { name: 'tMWay', value, selected: BetType === value, disabled: isSingle && maxCombinations === 1 };
  });
}
