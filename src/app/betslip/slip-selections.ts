import { computed, inject, Service } from '@angular/core';
import type { PickedResult } from './actions';
import { systemBetOptions } from './bet-choices';
import { SlipTracking } from './slip-tracking';
import {
  C_TicketApuestas,
  isPlaying,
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
import { change, Step, TicketService } from './ticket.service';

type Ids = ReadonlySet<string>;
const areSame = (a: Ids, b: Ids) => a.size === b.size && [...a].every((id) => b.has(id));

const holds = ({ LineItems }: C_TicketApuestas, id: string) => LineItems.some(({ Id }) => String(Id) === id);
const holdsRunner = ({ LineItems }: C_TicketApuestas, id: string, place: number, withOdd: boolean) =>
  LineItems.some(({ Id, Place, Odd }) => String(Id) === id && Place === place && (Odd !== -1) === withOdd);

/** Adds and removes selections, and changes how they count in the bet. */
@Service()
export class SlipSelections {
  readonly #server = inject(TicketService);
  readonly #tracking = inject(SlipTracking);

  /** The ids of all selections. Compared by value, so that odds buttons update on a change and not with each refresh. */
  readonly #picked = computed<Ids>(
    () => {
      const picked = new Set(this.#server.ticket().LineItems.map(({ Id }) => String(Id)));
      // Pending requests are included, so that a click shows at once.
      for (const { pick } of this.#server.steps())
        if (pick?.wanted) picked.add(pick.id);
        else if (pick) picked.delete(pick.id);
      return picked;
    },
    { equal: areSame },
  );

  /** For a runner, `place` is 1 (to win) or 2 (to be placed), and `withOdd` means fixed odds. */
  has(id: string, place?: number, withOdd = false): boolean {
    return place === undefined
      ? this.#picked().has(id)
      : holdsRunner(this.#server.ticket(), id, place, withOdd);
  }

  /** Adds the result or removes it, depending on what the customer sees: a second click undoes the first one. */
  pick(result: PickedResult | string | number): Step | undefined {
    const { NodeId: id, IsLive } = typeof result === 'object' ? result : { NodeId: String(result) };
    // While a request is pending, a placed bet on screen may have been closed already.
    if (!id || !(this.#server.ticket().isOpen || this.#server.busy())) return undefined;
    const wanted = !this.has(id);
    return change((ticket) => (holds(ticket, id) === wanted ? undefined : addItemById(id)), {
      pick: { id, wanted },
      after: () => {
        if (typeof result === 'object') this.#tracking.picked(id, wanted, IsLive);
      },
    });
  }

  pickRunner(runner: RaceLineItem): Step {
    const isIn = (ticket: C_TicketApuestas) =>
      holdsRunner(ticket, String(runner.Id), runner.Place, !runner.OpenPrice);
    const before = isIn(this.#server.ticket());
    return change((ticket) => (isIn(ticket) === before ? addGreyhoundHorseById(runner) : undefined));
  }

  /** Ignores a bet that the slip contains already, since it comes from a double click. */
  betOnRace(bet: GreyhoundHorseBet): Step {
    return change((ticket) => (holdsRaceBet(ticket, bet) ? undefined : addGreyhoundHorseBet(bet)));
  }

  remove(entry: TicketEntry): Step {
    const key = keyOf(entry);
    return change(
      (ticket) => {
        const found = ticket.find(key);
        return found && removeItemByIndex(found);
      },
      {
        after: (now) => {
          this.#tracking.removed(entry);
          this.#fitSystem(now);
        },
      },
    );
  }

  tick(wanted: TicketEntry): Step {
    return this.#mark(wanted, isPlaying, changeSelection, () => this.#tracking.ticked(wanted));
  }

  bank(wanted: TicketLineItem): Step {
    return this.#mark(wanted, (entry) => !entry.IsBet && Boolean(entry.IsBanked), changeBank);
  }

  /** `value` is the number of legs of each bet of a system. */
  changeSystem(value: string): Step {
    this.#tracking.combined(value);
    return change(() => changeMultipleCombinations(Number(value)));
  }

  /** The server can only toggle a mark, so nothing is sent when the mark has the requested value already. */
  #mark(
    wanted: TicketEntry,
    isMarked: (entry: TicketEntry) => boolean,
    turnOver: (entry: TicketEntry) => OrderRequest,
    tell?: () => void,
  ): Step {
    const key = keyOf(wanted);
    return change(
      (ticket) => {
        const found = ticket.find(key);
        return found && isMarked(found) !== isMarked(wanted) ? turnOver(found) : undefined;
      },
      {
        after: (now) => {
          tell?.();
          this.#fitSystem(now);
        },
      },
    );
  }

  /** Reduces the size of a system when too few selections are left for it. */
  #fitSystem(now: C_TicketApuestas): void {
    const sizes = systemBetOptions(now);
    if (sizes.length && !sizes.some(({ selected }) => selected))
      this.#server.ask(this.changeSystem(sizes[0].value));
  }
}

export function holdsRaceBet({ GreyhoundHorsebets }: C_TicketApuestas, bet: GreyhoundHorseBet): boolean {
  const key = keyOfRaceBet({ ...bet, BetType: raceBetTypes[bet.BetType] });
  return GreyhoundHorsebets.some((other) => keyOf(other) === key);
}
