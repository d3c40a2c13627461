import { Component, DestroyRef, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { ContactChat } from '../../frame/contact-chat';
import { GlobalVars } from '../../frame/global-vars';
import { LicenseType } from '../../frame/licence';
import { getUserData } from '../../frame/operations/profile';
import { TrackingService } from '../../frame/tracking/tracking.service';
import { UserService } from '../../frame/user.service';
import { customerMail } from '../../pages/site-addresses';
import { injectPage } from '../../platform/page';
import { TolvanIcon } from '../../ui/icon/icon';
import type { RequestInfo } from './request-info';

/** A deposit or a withdrawal has failed. Closes with true when the customer wants to send his documents. */
@Component({
  selector: 'cashier-request-info-ko',
  host: { class: 'small-dialog' },
  imports: [TolvanIcon, TranslatePipe],
  template: `
    <tolvan-icon name="warning" class="bad" />
    <h1>{{ info.title | translate }}</h1>
    <p>{{ info.error || (info.subtitle | translate) }}</p>
    @if (asksForDocuments) {
      <p>
        {{ 'chargepaymentKo' | translate }}
        <button type="button" class="text-button" (click)="page.close(true)">
          {{ 'verifdocument02' | translate }}</button>.
      </p>
    }
    @if (inMexico) {
      <p>{{ 'depositPaymentKo' | translate }}</p>
    }
    <p>
      {{ 'tContac' | translate }}: <a [href]="'mailto:' + mail">{{ mail }}</a>
    </p>
    <button type="button" class="button button--main" data-focus (click)="page.close()">
      {{ 'tAccept' | translate }}
    </button>
  `,
  styleUrl: './request-info.css',
})
export class CashierRequestInfoPageKo {
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #chat = inject(ContactChat);
  readonly #userService = inject(UserService);
  #isOpen = true;

  protected readonly page = injectPage<{ info: RequestInfo }>();
  protected readonly info = this.page.params.info!;
  protected readonly asksForDocuments = this.info.error?.includes('174') ?? false;
  protected readonly mail = customerMail(this.#globalVars.licenseType);
  protected readonly inMexico = this.#globalVars.licenseType === LicenseType.Mexico;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.#isOpen = false;
      this.#chat.unloadContactChat();
    });
    if (this.#globalVars.features.chatEnabedToFailureDeposit) void this.#openChat();
    const key = this.info.type === 'withdrawal' ? 'CashierWithdrawalKo' : 'CashierDepositKO';
    this.#tracking.trackEvent([key, this.info.error ?? '', '', '', 'event']);
  }

  async #openChat(): Promise<void> {
    this.#chat.loadContactChat();
    this.#tracking.trackEvent(['runChat', 'CashierPaymentKo', '', '', 'event']);
    const data = await firstValueFrom(this.#userService.send(getUserData)).catch(() => undefined);
    if (this.#isOpen) this.#chat.openContactChat(data?.Direccion_Correo);
  }
}
