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

/** The systems of all regions are asked for the ticket. */
const anySystem = 'xx';

/** Pays the prize of a paper ticket from a shop into the balance. */
@Component({
  selector: 'deposit-ticket-page',
  imports: [PageLayout, TicketForm, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tDepTickPrem" />
      <ticket-form action="tDepTickPrem" [take]="payPrize" />
    </page-layout>
  `,
})
export class DepositTicketPage {
  readonly #prize = inject(TicketPrize);
  readonly #prompts = inject(Prompts);
  readonly #tracking = inject(TrackingService);
  readonly #users = inject(UserService);

  protected readonly payPrize = async ({ numTicket, captcha }: TicketEntry): Promise<void> => {
    const request = this.#users.send(
      getticket(anySystem, numTicket, captcha),
      this.#users.handleBackgroundFailure,
    );
    const ticket = await firstValueFrom(request).catch(() => 'lost' as const);
    if (ticket === 'lost') return this.#tell('tFail', 'tfailcompticket');
    if (!ticket) return this.#tell('TickNoExit', 'TickNoExittxt');
    if (ticket.TicketStatusNumber === betStates.open) return this.#tell('tDepTickNoPrem2', 'tfailticketopen');
    if (ticket.TicketStatusNumber !== betStates.won)
      return this.#tell('tDepTickNoPrem2', 'tDepTickNoPremtxt2');
    await this.#prize.pay(ticket, () => {
      const description = 'Enviar info deposito ticket premiado';
      this.#tracking.event('AccessToCobWithTicketPremiado', { id: numTicket, description });
    });
  };

  async #tell(header: TextKey, message: TextKey): Promise<void> {
    await this.#prompts.confirm({ header, message, ok: 'tAccept' });
  }
}
