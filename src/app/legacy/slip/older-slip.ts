import { LicenseType } from '../../core/licence';
import { betTypeTabs, BetTypeTab } from '../../betslip/bet-choices';
import type { SlipView } from '../../betslip/slip-view';
import { betTypes, C_TicketApuestas } from '../../betslip/ticket';

/** What stands between the customer and his bet, in place of the bet button. */
export interface Stop {
  /** A text, or the key of one. */
  readonly text: string;
  /** New odds wait until he has accepted this. */
  readonly blocks: boolean;
}

/** What the server says in the words of regulations, and what customers understand. */
const clearerTexts: Readonly<Partial<Record<string, string>>> = {
  'Según regulación, tras realizar un depósito no se permiten apuestas a eventos ya comenzados.':
    'Para este evento ya no puedes realizar más apuestas en directo',
  'Error: The bet amount exceeds allowable limit for this event.':
    'For this event you can no longer place live bets',
};

/** `acceptedChanges` are the changes of the odds that he takes without being asked: "0" any, "1" higher ones, "2" none. */
export function stopOf(ticket: C_TicketApuestas, acceptedChanges: string): Stop | undefined {
  const { hasErrors, hasChangesInOdds, LineItems } = ticket;
  const [error] = ticket.OrderErrorMessages;
  const hasFallen = hasChangesInOdds && LineItems.some(({ downOdd }) => downOdd);
  const change = hasFallen ? 'sharechange' : 'quotachanged';
  const text = hasErrors ? (clearerTexts[error] ?? error) : change;
  if (hasChangesInOdds) return { text, blocks: hasFallen };
  return hasErrors ? { text, blocks: acceptedChanges === '0' } : undefined;
}

/** `close` takes it off the page, before another one opens. */
export const olderSlip = (close: () => Promise<void>): SlipView => ({
  waits: (ticket, acceptedChanges) => stopOf(ticket, acceptedChanges)?.blocks ?? false,
  openDeposits: (root) => void close().then(() => root.openModalOrPage('DepositOnlinePage')),
  bonusText: (licence) => (licence === LicenseType.Mexico ? 'ticketapuestastxt03' : 'ticketapuestastxt02'),
  idOf: ({ Id }) => Id,
});

/** Here multiple bets can be chosen where the server offers them, and what can be combined is not bet singly in Spain. */
export function olderTabs(ticket: C_TicketApuestas, licence: LicenseType): BetTypeTab[] {
  const { BetType, MaxCombinations: most, MultipleChoice } = ticket;
  const isSingle = BetType === betTypes.single;
  return betTypeTabs(ticket, licence).map((tab) => {
    if (tab.value === betTypes.single)
      return { ...tab, disabled: licence === LicenseType.Nacional && most > 1 };
    if (tab.value !== betTypes.combined || !MultipleChoice) return tab;
    const value = betTypes.multiple;
    return { name: 'tMWay', value, selected: BetType === value, disabled: isSingle && most === 1 };
  });
}
