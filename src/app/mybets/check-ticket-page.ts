import { Component, inject, linkedSignal, signal } from '@angular/core';
import { form, FormField, FormRoot, minLength, required } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { GlobalVars } from '../frame/global-vars';
import { isSpanish } from '../frame/licence';
import { reportEntries } from '../frame/tracking/report-entries';
import { UserService } from '../frame/user.service';
import { Utils } from '../frame/utils.service';
import { CaptchaField } from '../ui/captcha-picture/captcha-field';
import { FieldError, showFirstError } from '../ui/field-error/field-error';
import { TolvanIcon } from '../ui/icon/icon';
import { PageLayout } from '../ui/page-layout/page-layout';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { getticket, loadTicketCaptcha } from './bet-operations';
import { ScanBox } from './scan-box';
import { Scanner } from './scanner';
import { ServerChanger } from './server-changer';
import { shopRegions } from './shop-regions';

const empty = { numTicket: '', captcha: '', ccaa: '' };
/** The texts of the server about a field. */
type Refusal = Partial<typeof empty>;

/** Where whoever holds a paper ticket from a shop asks what it is worth. */
@Component({
  selector: 'check-ticket-page',
  imports: [
    CaptchaField,
    FieldError,
    FormField,
    FormRoot,
    PageLayout,
    ScanBox,
    ServerChanger,
    TolvanIcon,
    TranslatePipe,
    UserSectionTitle,
  ],
  templateUrl: './check-ticket-page.html',
  styleUrl: './ticket-form.css',
})
export class CheckTicketPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #scanner = inject(Scanner);
  readonly #texts = inject(TranslateService);
  readonly #users = inject(UserService);
  protected readonly utils = inject(Utils);

  protected readonly regions = shopRegions;
  protected readonly asksRegion = isSpanish(this.#globalVars.licenseType);
  protected readonly isInShell = this.#scanner.isOffered;

  readonly #model = signal(empty);
  protected readonly formDepTicket = form(
    this.#model,
    (path) => {
      required(path.numTicket, { message: 'error_ticket_num' });
      minLength(path.numTicket, 8, { message: 'error_ticket_num' });
      required(path.captcha, { message: 'error_form_requiered' });
      required(path.ccaa, { message: 'error_form_requiered', when: () => this.asksRegion });
    },
    { submission: { action: () => this.#sendTicket(), onInvalid: showFirstError } },
  );
  /** Until the customer changes something. */
  protected readonly refusal = linkedSignal<typeof empty, Refusal>({
    source: this.#model,
    computation: () => ({}),
  });

  constructor() {
    reportEntries(['AccessToViewTicket', '', '', 'Consulta ticket en menu usuario', 'event']);
  }

  protected scanTicket(): void {
    this.#scanner.scanTicket((code) => this.formDepTicket.numTicket().value.set(code));
  }

  async #sendTicket(): Promise<void> {
    const { numTicket, captcha, ccaa } = this.#model();
    this.refusal.set({});
    const unreachable = { success: false, message: this.#texts.instant('msgErrorCaptcha') };
    const check = await firstValueFrom(this.#users.send(loadTicketCaptcha(numTicket, captcha))).catch(
      () => unreachable,
    );
    if (!check?.success) return this.refusal.set({ captcha: check?.message ?? unreachable.message });
    const request = this.#users.send(getticket(ccaa.split('_')[1] ?? '', numTicket, captcha));
    const betHistory = await firstValueFrom(request).catch(() => undefined);
    if (!betHistory) return this.refusal.set({ numTicket: 'consulticketnum' });
    this.#globalVars.rootScope.gotoPage('CheckTicketStep2Page', { ticket: numTicket, betHistory }, 'push');
  }
}
