import { computed, inject, Signal } from '@angular/core';
import { amountOf } from '../../core/format/money';
import { settingsOf } from '../same-bet';
import type { C_TicketApuestas, OfferEnd, TicketEntry } from '../ticket';
import { TicketFacade } from '../ticket.facade';

/** The state of the slip as the customer sees it. */
export type SlipState =
  | 'empty'
  | 'building'
  /** An error prevents the bet. */
  | 'errors'
  | 'odds-changed'
  /** The traders review the bet. */
  | 'pending'
  /** The traders offer a lower stake. */
  | 'offer'
  | 'rejected'
  | OfferEnd
  | 'placed';

export function stateOf(ticket: C_TicketApuestas): SlipState {
  const { outcome } = ticket;
  if (outcome === 'rejected' && ticket.overaskTimeOut) return ticket.overaskTimeOut;
  if (outcome !== 'open') return outcome;
  if (!ticket.numberOfSelections) return 'empty';
  if (ticket.hasErrors) return 'errors';
  return ticket.hasChangesInOdds ? 'odds-changed' : 'building';
}

/** The error codes for several singles of which none was placed: the server's and our own. */
const noneConfirmed = ['51934', '-1'];

/** The error that prevents the bet, as a text or a text key. */
export function errorOf({ OrderErrors, OrderErrorMessages }: C_TicketApuestas): string {
  return noneConfirmed.includes(Object.keys(OrderErrors)[0]) ? 'noneConfirmed' : OrderErrorMessages[0];
}

export function injectSlipState(): Signal<SlipState> {
  const slip = inject(TicketFacade);
  return computed(() => stateOf(slip.ticket));
}

/** The action of the main button in each state; undefined where there is no such button. */
export const mainActions = {
  empty: undefined,
  building: 'TICKET.PLACE_BET',
  errors: 'TICKET.UPDATE',
  'odds-changed': 'TICKET.UPDATE',
  pending: undefined,
  offer: 'TICKET.PLACE_BET',
  rejected: 'TICKET.DELETE_ALL',
  declined: 'TICKET.DELETE_ALL',
  'timed-out': 'TICKET.DELETE_ALL',
  placed: 'TICKET.DELETE_ALL',
} as const satisfies Readonly<Record<SlipState, string | undefined>>;

/**
 * All that the customer would agree to with a click on the slip's buttons, as the value for `[clickGuard]`. Odds are
 * part of it only while the customer has to accept changed odds.
 */
export function clickGuardValue({ ticket, keyboard }: TicketFacade): string {
  const state = keyboard ? 'typing' : stateOf(ticket);
  const { BetType, Combinations, Total, FreeBetVoucherId, OrderErrorMessages, OveraskInfo } = ticket;
  const entries = ticket.entries.map((entry) => [settingsOf(entry), state === 'odds-changed' && entry.Odd]);
  const terms = [BetType, Combinations, Total, FreeBetVoucherId, OrderErrorMessages, OveraskInfo?.MaxStake];
  return JSON.stringify([state, terms, entries]);
}

/** Scales the server's winnings, which are for the saved stake, to the stake that is shown. */
function scaleWinnings(winnings: number, savedStake: number, shownStake: unknown): number {
  const stake = amountOf(shownStake) ?? 0;
  if (stake === savedStake) return winnings;
  return savedStake ? (winnings / savedStake) * stake : 0;
}

export function winningsOfEntry({ TotalPotentialWin, Amount, AmountLocal }: TicketEntry): number {
  return scaleWinnings(TotalPotentialWin, Amount, AmountLocal);
}

export interface Figures {
  readonly stake: unknown;
  readonly winnings: number;
}

const sumOf = (amounts: readonly number[]) => amounts.reduce((sum, amount) => sum + amount, 0);

/** Sums up only the placed ones of several singles. The winnings of placed bets are in hundredths. */
function placedFigures({ entries, severalSingles, ...ticket }: C_TicketApuestas): Figures {
  if (!severalSingles) return { stake: ticket.Total, winnings: ticket.TotalPotentialWin / 100 };
  const placed = entries.filter(({ TicketNumber }) => TicketNumber);
  return {
    stake: sumOf(placed.map(({ Amount }) => Amount)),
    winnings: sumOf(placed.map(({ TotalPotentialWin }) => TotalPotentialWin)) / 100,
  };
}

/** The stake and the possible winnings, for the stake that is being typed or that the traders offer. */
export function figuresOf(ticket: C_TicketApuestas): Figures {
  const { includedEntries, outcome, reviewedSingle, OveraskInfo, Total, TotalLocal, TotalPotentialWin } =
    ticket;
  if (ticket.isConfirmed && !reviewedSingle) return placedFigures(ticket);
  const offered = outcome === 'offer' ? OveraskInfo?.MaxStake : undefined;
  if (reviewedSingle) {
    const { Amount, TotalPotentialWin: known } = reviewedSingle;
    return { stake: offered ?? Amount, winnings: scaleWinnings(known, Amount, offered ?? Amount) };
  }
  const stake = offered ?? TotalLocal;
  const winnings =
    ticket.severalSingles && amountOf(stake) !== Total
      ? sumOf(includedEntries.map(winningsOfEntry))
      : scaleWinnings(TotalPotentialWin, Total, stake);
  return { stake, winnings };
}
