/*
 * Looks up a paper ticket by its number and opens the page with its details. `TicketForm` collects
 * the entry and calls `showTicket`, which resolves to an object with a text key for the number
 * field on failure, or to undefined on success. The bet that was found travels along as a page
 * parameter, so the next page can show it at once.
 */
import { Component, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { isSpanish } from '../core/licence';
import { reportEntries } from '../core/tracking/report-entries';
import { TranslatePipe } from '../core/translate-pipe';
import { UserService } from '../core/user.service';
import { injectPage } from '../platform/page';
import { PageLayout } from '../ui/page-layout/page-layout';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { getticket } from './bet-operations';
import { Scanner } from './scanner';
import { ServerChanger } from './server-changer';
import { TicketForm, type TicketEntry } from './ticket-form';

/** The form to check the result of a paper ticket from a shop. Needs no login. */
@Component({
  selector: 'check-ticket-page',
  imports: [PageLayout, ServerChanger, TicketForm, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="cTSubT" />
      @if (isInShell) {
        <p [innerHTML]="'seeresult' | translate"></p>
      }
      <ticket-form action="cTBut" [hasRegion]="hasRegion" [submitTicket]="showTicket" />
      @if (isInShell) {
        <server-changer />
      }
    </page-layout>
  `,
  styleUrl: './ticket-form.css',
})
export class CheckTicketPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #page = injectPage();
  readonly #users = inject(UserService);
  protected readonly hasRegion = isSpanish(this.#globalVars.licenseType);
  protected readonly isInShell = inject(Scanner).isOffered;

  constructor() {
    reportEntries('AccessToViewTicket', { description: 'Consulta ticket en menu usuario' });
  }

  /**
   * An arrow function, because the form receives it as an input and calls it without this page as
   * `this`.
   */
  protected readonly showTicket = async ({ numTicket, captcha, ccaa }: TicketEntry) => {
    // Sends the part after the first underscore: 'a_7' gives '7', and a value without an
    // underscore gives an empty string.
    const request = this.#users.send(getticket(ccaa.split('_')[1] ?? '', numTicket, captcha));
    // A failed request and one that ends without a value both become undefined here, so they show
    // the same message as an empty reply.
    const betHistory = await firstValueFrom(request).catch(() => undefined);
    if (!betHistory) return { numTicket: 'consulticketnum' };
    const { gNav, rootScope } = this.#globalVars;
    // The customer may have opened another page in the meantime.
    if (gNav.top() === this.#page)
      rootScope.gotoPage('CheckTicketStep2Page', { ticket: numTicket, betHistory }, 'push');
    return undefined;
  };
}
