import { LicenseType } from '../core/licence';
import type { TextKey } from '../core/text-key';
import { betTypes, C_TicketApuestas } from './ticket';

/** A tab of the slip: single, combined or system bets. */
export interface BetTypeTab {
  readonly name: TextKey;
  readonly value: number;
  readonly selected: boolean;
  readonly disabled: boolean;
}

/** A choice of how many legs each bet of a system has. */
export interface SystemBetOption {
  readonly text: string;
  /** The number of legs. */
  readonly value: string;
  readonly selected: boolean;
}

export function betTypeTabs(ticket: C_TicketApuestas, licence: LicenseType): BetTypeTab[] {
  const { BetType, MaxCombinations: maxLegs } = ticket;
  const tabs: Omit<BetTypeTab, 'selected'>[] = [
    { name: 'tSen', value: betTypes.single, disabled: false },
    { name: 'tAcu', value: betTypes.combined, disabled: maxLegs < (BetType === betTypes.single ? 2 : 1) },
    { name: 'tMul', value: betTypes.system, disabled: maxLegs < 3 },
  ];
  return tabs
    .filter(({ value }) => value !== betTypes.system || licence !== LicenseType.Nacional)
    .map((tab) => ({ ...tab, selected: tab.value === BetType }));
}

/**
 * The sizes of a system, of which one is always selected: the first one if the server's size doesn't fit the selections.
 * `betsText` is shown after the number of bets.
 */
export function systemBetOptions(ticket: C_TicketApuestas, betsText = ''): SystemBetOption[] {
  if (ticket.BetType !== betTypes.system) return [];
  const nonBankers = ticket.NumberOfResults - ticket.NumberOfBanks;
  const maxSize = Math.max(Math.min(nonBankers - 1, ticket.MaxCombinations), 2);
  const sizes = Array.from({ length: maxSize - 1 }, (_, index) => index + 2);
  const selectedSize = sizes.includes(ticket.Combinations) ? ticket.Combinations : sizes[0];
  return sizes.map((size) => {
    const selected = size === selectedSize;
    const bets = selected ? ` : ${ticket.TotalBets} ${betsText}` : '';
    return { text: `${size}/${nonBankers}${bets}`, value: String(size), selected };
  });
}
