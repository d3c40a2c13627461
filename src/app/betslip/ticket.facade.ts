import { computed, inject, Service } from '@angular/core';
import { TrackingService } from '../frame/tracking/tracking.service';
import { TicketService } from './ticket.service';

/** A result that the customer tapped. */
export interface PickedResult {
  readonly NodeId?: string;
  readonly IsLive?: boolean;
}

/** Everything that can happen to the bet slip, with what it happens to. */
interface Payloads {
  'TICKET.INIT': undefined;
  /** Takes a selection that is in the slip out of it. */
  'TICKET.ADD_BY_ID': PickedResult;
}

export type TicketAction = {
  [Type in keyof Payloads]: { readonly type: Type; readonly payload?: Payloads[Type] };
}[keyof Payloads];

type Handlers = { readonly [Type in keyof Payloads]: (payload: Payloads[Type]) => void };

/** The store of the bet slip: whatever changes it is an action. */
@Service()
export class TicketFacade {
  readonly #service = inject(TicketService);
  readonly #tracking = inject(TrackingService);

  readonly #picked = computed(() => {
    const { LineItems, GreyhoundHorsebets } = this.#service.ticket;
    return new Set([...LineItems, ...GreyhoundHorsebets].map(({ Id }) => String(Id)));
  });

  readonly #handlers: Handlers = {
    'TICKET.INIT': () => this.#service.init(),
    'TICKET.ADD_BY_ID': (result) => this.#addOrRemove(result),
  };

  /** Whether a result is in the slip. */
  hasResult(nodeId: string | undefined): boolean {
    return nodeId !== undefined && this.#picked().has(nodeId);
  }

  dispatch({ type, payload }: TicketAction): void {
    (this.#handlers[type] as (payload: unknown) => void)(payload);
  }

  #addOrRemove({ NodeId, IsLive }: PickedResult): void {
    const { TicketNumber, OveraskInfo } = this.#service.ticket;
    if (!NodeId || TicketNumber || OveraskInfo) return;
    const [key, verb] = this.hasResult(NodeId) ? ['removeAddBet', 'Quitar'] : ['addBet', 'Añadir'];
    const [suffix, kind] = IsLive ? ['Live', 'en directo'] : ['', 'anticipada'];
    const track = () =>
      this.#tracking.trackEvent([key + suffix, NodeId, location.hash, `${verb} apuesta ${kind}`, 'event']);
    this.#service.addItemById(NodeId).subscribe({ next: track, error: () => undefined });
  }
}
