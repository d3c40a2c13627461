import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { form, FormField, FormRoot, minLength, required } from '@angular/forms/signals';
import { firstValueFrom } from 'rxjs';
import { Prompts } from '../core/prompts';
import type { TextKey } from '../core/text-key';
import { Texts } from '../core/texts';
import { TranslatePipe } from '../core/translate-pipe';
import { UserService } from '../core/user.service';
import { CaptchaField } from '../ui/captcha-picture/captcha-field';
import { FieldError, showFirstError } from '../ui/field-error/field-error';
import { TolvanIcon } from '../ui/icon/icon';
import { loadTicketCaptcha } from './bet-operations';
import { ScanBox } from './scan-box';
import { Scanner } from './scanner';
import { shopRegions } from './shop-regions';

const empty = { numTicket: '', captcha: '', ccaa: '' };
export type TicketEntry = Readonly<typeof empty>;
/** The server's error texts, by field. */
type FieldErrors = Partial<TicketEntry>;

/** Reduces the printed form, such as "B999999999999-99999", to the ticket number that the server accepts. */
const ticketNumberOf = (typed: string) => typed.replace(/^\s*B?(\d{12})(-\d{5})?\s*$/i, '$1');

let lastId = 0;

/** A form for the number of a paper ticket, with a captcha. */
@Component({
  selector: 'ticket-form',
  imports: [CaptchaField, FieldError, FormField, FormRoot, ScanBox, TolvanIcon, TranslatePipe],
  templateUrl: './ticket-form.html',
  styleUrl: './ticket-form.css',
})
export class TicketForm {
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);
  readonly #users = inject(UserService);
  protected readonly scanner = inject(Scanner);
  protected readonly regions = shopRegions;

  /** The text of the button. */
  readonly action = input.required<TextKey>();
  readonly hasRegion = input(false);
  /** Called after the captcha has been accepted. May return errors for the fields. */
  readonly submitTicket = input.required<(entry: TicketEntry) => Promise<FieldErrors | void>>();

  /** Further pages with this form may be open below the current one, and ids must be unique. */
  readonly #id = ++lastId;
  protected readonly numberId = `ticket-number-${this.#id}`;
  protected readonly regionId = `ticket-region-${this.#id}`;

  readonly #model = signal(empty);
  protected readonly formDepTicket = form(
    this.#model,
    (path) => {
      required(path.numTicket, { message: 'error_ticket_num' });
      minLength(path.numTicket, 8, { message: 'error_ticket_num' });
      required(path.captcha, { message: 'error_form_requiered' });
      required(path.ccaa, { message: 'error_form_requiered', when: () => this.hasRegion() });
    },
    { submission: { action: () => this.#sendTicket(), onInvalid: showFirstError } },
  );
  /** The server's errors. Cleared when the customer changes a field. */
  protected readonly serverErrors = linkedSignal<typeof empty, FieldErrors>({
    source: this.#model,
    computation: () => ({}),
  });

  /** Shows where the number is printed on the ticket. */
  protected showHelpNumTicket(): void {
    void this.#prompts.confirm({
      messageText: `<img src="assets/img/helpnumticket.png" alt="${this.#prompts.text('El número está debajo del código de barras')}">`,
      cssClass: 'alertImg',
    });
  }

  protected scanTicket(): void {
    this.scanner.scanTicket((code) => this.formDepTicket.numTicket().value.set(code));
  }

  async #sendTicket(): Promise<void> {
    const entry = { ...this.#model(), numTicket: ticketNumberOf(this.#model().numTicket) };
    this.serverErrors.set({});
    const unreachable = { success: false, message: this.#texts.of('msgErrorCaptcha') };
    const request = this.#users.send(loadTicketCaptcha(entry.numTicket, entry.captcha));
    const check = await firstValueFrom(request).catch(() => unreachable);
    if (!check?.success) return this.serverErrors.set({ captcha: check?.message ?? unreachable.message });
    this.serverErrors.set((await this.submitTicket()(entry)) ?? {});
  }
}
