/*
 * Takes the number and captcha from the ticket form, looks the ticket up and goes on to pay only
 * if it has won. Each other outcome ends with a message: a failed request, no ticket, a ticket
 * that is still open, or one in some other state.
 */
import { Component, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Prompts } from '../../core/prompts';
import type { TextKey } from '../../core/text-key';
import { TrackingService } from '../../core/tracking/tracking.service';
import { UserService } from '../../core/user.service';
import { getticket } from '../../mybets/bet-operations';
import { betStates } from '../../mybets/bet-records';
import { TicketForm, type TicketEntry } from '../../mybets/ticket-form';
import { TicketPrize } from '../../mybets/ticket-prize';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

/** With this id, the server searches for the ticket in the systems of all regions. */
const anySystem = 'xx';

/** Adds the prize of a paper ticket from a shop to the customer's balance. */
@Component({
  selector: 'deposit-ticket-page',
  imports: [PageLayout, TicketForm, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tDepTickPrem" />
      <ticket-form action="tDepTickPrem" [submitTicket]="payPrize" />
    </page-layout>
  `,
})
export class DepositTicketPage {
  readonly #prize = inject(TicketPrize);
  readonly #prompts = inject(Prompts);
  readonly #tracking = inject(TrackingService);
  readonly #users = inject(UserService);

  /**
   * An arrow function, because the form receives it as a value and would otherwise call it without
   * this page as `this`.
   */
  protected readonly payPrize = async ({ numTicket, captcha }: TicketEntry): Promise<void> => {
    const request = this.#users.send(
      getticket(anySystem, numTicket, captcha),
      this.#users.handleBackgroundFailure,
    );
    // A failure becomes 'lost' to keep it apart from an empty answer, which means that no ticket
    // was found. A request that ends without a value also rejects and counts as lost.
    const ticket = await firstValueFrom(request).catch(() => 'lost' as const);
    if (ticket === 'lost') return this.#showMessage('tFail', 'tfailcompticket');
    if (!ticket) return this.#showMessage('TickNoExit', 'TickNoExittxt');
    if (ticket.TicketStatusNumber === betStates.open)
      return this.#showMessage('tDepTickNoPrem2', 'tfailticketopen');
    if (ticket.TicketStatusNumber !== betStates.won)
      return this.#showMessage('tDepTickNoPrem2', 'tDepTickNoPremtxt2');
    // The tracking is handed over as a callback, so that TicketPrize decides when it is sent.
    await this.#prize.pay(ticket, () => {
      const description = 'Enviar info deposito ticket premiado';
      this.#tracking.event('AccessToCobWithTicketPremiado', { id: numTicket, description });
    });
  };

  async #showMessage(header: TextKey, message: TextKey): Promise<void> {
    await this.#prompts.confirm({ header, message, ok: 'tAccept' });
  }
}
