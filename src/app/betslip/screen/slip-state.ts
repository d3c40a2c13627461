import { computed, inject, Signal } from '@angular/core';
import { amountOf } from '../../frame/format/money';
import { C_TicketApuestas, reviewStatus, TicketEntry } from '../ticket';
import { TicketFacade } from '../ticket.facade';

/** What the customer meets in the slip. */
export type SlipState =
  | 'empty'
  | 'building'
  /** Something keeps the bet from being placed. */
  | 'errors'
  | 'odds-changed'
  /** The traders look at the bet. */
  | 'pending'
  /** They offer a lower stake. */
  | 'offer'
  | 'rejected'
  | 'timed-out'
  | 'placed';

const reviewStates: Readonly<Record<number, SlipState>> = {
  [reviewStatus.pending]: 'pending',
  [reviewStatus.offer]: 'offer',
  [reviewStatus.accepted]: 'placed',
  [reviewStatus.rejected]: 'rejected',
};

/** `timedOut` tells that an offer is over. */
export function stateOf(ticket: C_TicketApuestas, timedOut: boolean): SlipState {
  if (ticket.isConfirmed) return 'placed';
  if (ticket.OveraskInfo) return timedOut ? 'timed-out' : reviewStates[ticket.OveraskInfo.Status];
  if (!ticket.numberOfSelections) return 'empty';
  if (ticket.hasErrors) return 'errors';
  return ticket.hasChangesInOdds ? 'odds-changed' : 'building';
}

export function injectSlipState(): Signal<SlipState> {
  const facade = inject(TicketFacade);
  return computed(() => stateOf(facade.ticket, facade.overaskTimeOut));
}

/** Winnings grow with the stake; the server tells them for the one that it knows. */
function inProportion(winnings: number, known: number, shown: unknown): number {
  const stake = amountOf(shown) ?? 0;
  if (stake === known) return winnings;
  return known ? (winnings / known) * stake : 0;
}

export function winningsOfEntry({ TotalPotentialWin, Amount, AmountLocal }: TicketEntry): number {
  return inProportion(TotalPotentialWin, Amount, AmountLocal);
}

export interface Figures {
  readonly stake: unknown;
  readonly winnings: number;
}

const sumOf = (amounts: readonly number[]) => amounts.reduce((sum, amount) => sum + amount, 0);

/** Of several singles some may have been refused. Placed bets tell their winnings in hundredths. */
function placedFigures({ entries, severalSingles, ...ticket }: C_TicketApuestas): Figures {
  if (!severalSingles) return { stake: ticket.Total, winnings: ticket.TotalPotentialWin / 100 };
  const placed = entries.filter(({ TicketNumber }) => TicketNumber);
  return {
    stake: sumOf(placed.map(({ Amount }) => Amount)),
    winnings: sumOf(placed.map(({ TotalPotentialWin }) => TotalPotentialWin)) / 100,
  };
}

/** What is staked, and what that can win: with the stake that is being typed, or that the traders offer. */
export function figuresOf(ticket: C_TicketApuestas): Figures {
  const { entries, OveraskInfo, Total, TotalLocal, TotalPotentialWin } = ticket;
  if (ticket.isConfirmed) return placedFigures(ticket);
  const offered = OveraskInfo?.Status === reviewStatus.offer ? OveraskInfo.MaxStake : undefined;
  const stake = offered ?? TotalLocal;
  const winnings =
    ticket.severalSingles && amountOf(stake) !== Total
      ? sumOf(entries.map(winningsOfEntry))
      : inProportion(TotalPotentialWin, Total, stake);
  return { stake, winnings };
}
