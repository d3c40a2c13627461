import { inject, linkedSignal, Signal } from '@angular/core';
import { C_TicketApuestas, keyOf } from '../../betslip/ticket';
import { TicketFacade } from '../../betslip/ticket.facade';

type Odds = ReadonlyMap<string, number>;

/** What selections paid before their odds moved, by their keys, for as long as the server marks the change. */
export function injectFormerOdds(): Signal<Odds> {
  const slip = inject(TicketFacade);
  return linkedSignal<C_TicketApuestas, Odds>({
    source: () => slip.ticket,
    computation: ({ LineItems }, before) => {
      const former = LineItems.filter(({ upOdd, downOdd }) => upOdd || downOdd).map((leg) => {
        const known = before?.source.LineItems.find((other) => keyOf(other) === keyOf(leg))?.Odd;
        return [keyOf(leg), known === leg.Odd ? before?.value.get(keyOf(leg)) : known] as const;
      });
      return new Map(former.filter((pair): pair is [string, number] => pair[1] !== undefined));
    },
  });
}
