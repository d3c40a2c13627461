import { inject, linkedSignal, Signal } from '@angular/core';
import { C_TicketApuestas, keyOf } from '../../betslip/ticket';
import { TicketFacade } from '../../betslip/ticket.facade';

type Odds = ReadonlyMap<string, number>;

/**
 * Returns the odds before the last change, by the key of the selection. Contains only the selections whose odds the
 * server marks as changed.
 */
export function injectPreviousOdds(): Signal<Odds> {
  const slip = inject(TicketFacade);
  return linkedSignal<C_TicketApuestas, Odds>({
    source: () => slip.ticket,
    computation: ({ LineItems }, lastState) => {
      const previousOdds = LineItems.filter(({ upOdd, downOdd }) => upOdd || downOdd).map((leg) => {
        const lastOdds = lastState?.source.LineItems.find((other) => keyOf(other) === keyOf(leg))?.Odd;
        return [keyOf(leg), lastOdds === leg.Odd ? lastState?.value.get(keyOf(leg)) : lastOdds] as const;
      });
      return new Map(previousOdds.filter((pair): pair is [string, number] => pair[1] !== undefined));
    },
  });
}
