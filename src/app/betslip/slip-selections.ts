import { computed, inject, Service } from '@angular/core';
import type { PickedResult } from './actions';
import { systemBetOptions } from './bet-choices';
import { SlipTracking } from './slip-tracking';
import {
  C_TicketApuestas,
  isIncluded,
  keyOf,
  keyOfRaceBet,
  raceBetTypes,
  TicketEntry,
  TicketLineItem,
} from './ticket';
import {
  addGreyhoundHorseBet,
  addGreyhoundHorseById,
  addItemById,
  changeBank,
  changeMultipleCombinations,
  changeSelection,
  GreyhoundHorseBet,
  OrderRequest,
  RaceLineItem,
  removeItemByIndex,
} from './ticket-operations';
import { editStep, Step, TicketService } from './ticket.service';

type Ids = ReadonlySet<string>;
const areEqual = (a: Ids, b: Ids) => a.size === b.size && [...a].every((id) => b.has(id));

const containsResult = ({ LineItems }: C_TicketApuestas, id: string) =>
  LineItems.some(({ Id }) => String(Id) === id);
const containsRunner = ({ LineItems }: C_TicketApuestas, id: string, place: number, withOdd: boolean) =>
  LineItems.some(({ Id, Place, Odd }) => String(Id) === id && Place === place && (Odd !== -1) === withOdd);

/** Adds and removes selections, and changes how they count in the bet. */
@Service()
export class SlipSelections {
  readonly #server = inject(TicketService);
  readonly #tracking = inject(SlipTracking);

  /** The ids of all selections. Compared by value, so that odds buttons update on a change and not with each refresh. */
  readonly #selectedIds = computed<Ids>(
    () => {
      const ids = new Set(this.#server.ticket().LineItems.map(({ Id }) => String(Id)));
      // Pending requests are included, so that a click shows at once.
      for (const { toggled } of this.#server.steps())
        if (toggled?.isAdded) ids.add(toggled.id);
        else if (toggled) ids.delete(toggled.id);
      return ids;
    },
    { equal: areEqual },
  );

  /** For a runner, `place` is 1 (to win) or 2 (to be placed), and `withOdd` means fixed odds. */
  has(id: string, place?: number, withOdd = false): boolean {
    return place === undefined
      ? this.#selectedIds().has(id)
      : containsRunner(this.#server.ticket(), id, place, withOdd);
  }

  /** Adds the result or removes it, depending on what the customer sees: a second click undoes the first one. */
  toggleResult(result: PickedResult | string | number): Step | undefined {
    const { NodeId: id, IsLive } = typeof result === 'object' ? result : { NodeId: String(result) };
    // A placed bet takes no further results, but a pending request may be closing that bet.
    if (!id || !(this.#server.ticket().isOpen || this.#server.busy())) return undefined;
    const isAdded = !this.has(id);
    return editStep((ticket) => (containsResult(ticket, id) === isAdded ? undefined : addItemById(id)), {
      toggled: { id, isAdded },
      onDone: (now) => {
        if (typeof result === 'object') this.#tracking.resultToggled(id, isAdded, IsLive);
        this.fitSystem(now);
      },
    });
  }

  toggleRunner(runner: RaceLineItem): Step {
    const contains = (ticket: C_TicketApuestas) =>
      containsRunner(ticket, String(runner.Id), runner.Place, !runner.OpenPrice);
    const wasIncluded = contains(this.#server.ticket());
    return editStep(
      (ticket) => (contains(ticket) === wasIncluded ? addGreyhoundHorseById(runner) : undefined),
      { onDone: (now) => this.fitSystem(now) },
    );
  }

  /** Ignores a bet that the slip contains already, since it comes from a double click. */
  betOnRace(bet: GreyhoundHorseBet): Step {
    return editStep((ticket) => (containsRaceBet(ticket, bet) ? undefined : addGreyhoundHorseBet(bet)));
  }

  remove(entry: TicketEntry): Step {
    const key = keyOf(entry);
    return editStep(
      (ticket) => {
        const found = ticket.find(key);
        return found && removeItemByIndex(found);
      },
      {
        onDone: (now) => {
          this.#tracking.removed(entry);
          this.fitSystem(now);
        },
      },
    );
  }

  tick(target: TicketEntry): Step {
    return this.#setMark(target, isIncluded, changeSelection, () => this.#tracking.ticked(target));
  }

  bank(target: TicketLineItem): Step {
    return this.#setMark(target, (entry) => !entry.IsBet && Boolean(entry.IsBanked), changeBank);
  }

  /** `value` is the number of legs of each bet of a system. */
  changeSystem(value: string): Step {
    this.#tracking.systemChanged(value);
    return editStep(() => changeMultipleCombinations(Number(value)));
  }

  /** The server can only toggle a mark, so nothing is sent when the mark has the requested value already. */
  #setMark(
    target: TicketEntry,
    isMarked: (entry: TicketEntry) => boolean,
    toggle: (entry: TicketEntry) => OrderRequest,
    report?: () => void,
  ): Step {
    const key = keyOf(target);
    return editStep(
      (ticket) => {
        const found = ticket.find(key);
        return found && isMarked(found) !== isMarked(target) ? toggle(found) : undefined;
      },
      {
        onDone: (now) => {
          report?.();
          this.fitSystem(now);
        },
      },
    );
  }

  /** Sends the size of a system that the slip shows as selected, if the server's size does not fit the selections. */
  fitSystem(now: C_TicketApuestas): void {
    const size = systemBetOptions(now).find(({ selected }) => selected)?.value;
    if (size && size !== String(now.Combinations)) this.#server.enqueue(this.changeSystem(size));
  }
}

export function containsRaceBet({ GreyhoundHorsebets }: C_TicketApuestas, bet: GreyhoundHorseBet): boolean {
  const key = keyOfRaceBet({ ...bet, BetType: raceBetTypes[bet.BetType] });
  return GreyhoundHorsebets.some((other) => keyOf(other) === key);
}
