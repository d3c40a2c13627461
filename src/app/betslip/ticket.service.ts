import { Service } from '@angular/core';
import { defer, EMPTY, Observable, tap } from 'rxjs';
import { BaseService } from '../frame/http/base.service';
import { startNow } from '../frame/http/start-now';
import { reactive } from '../frame/reactive';
import { C_TicketApuestas } from './ticket';
import { addItemById, clearOrder, currentOrder, removeFreebet } from './ticket-operations';

type OrderForm = Partial<C_TicketApuestas>;

/** Speaks to the server about the bet slip, which the server holds for the session. */
@Service()
export class TicketService extends BaseService {
  /** The last copy of the bet slip. */
  @reactive accessor ticket = new C_TicketApuestas();

  /** Loads the slip at once and tells when that has ended; a failure changes nothing. */
  init(): Observable<void> {
    const load = this.send(currentOrder()).pipe(
      tap((order) => {
        this.ticket = C_TicketApuestas.parse(order);
        this.globalVars.freeBetIdSelected = this.ticket.FreeBetVoucherId ?? '';
      }),
    );
    return startNow(load);
  }

  clearOrder(): Observable<OrderForm> {
    return this.send(clearOrder());
  }

  addItemById(id: string | number): Observable<OrderForm> {
    return defer(() => this.send(addItemById(id))).pipe(
      tap((order) => {
        this.ticket = C_TicketApuestas.parse(order);
        const empty = this.ticket.numberOfSelections === 0;
        if (empty) this.CancelFreebet().subscribe({ error: () => undefined });
        this.events.publish('ticket:modifyTicket', empty ? undefined : order);
      }),
    );
  }

  CancelFreebet(): Observable<OrderForm> {
    if (!this.globalVars.user.logged) return EMPTY;
    return this.send(removeFreebet()).pipe(tap(() => (this.globalVars.freeBetIdSelected = '')));
  }
}
