/*
 * Explains a failed payment, offers to send documents for one failure code, and ties the support
 * chat to its own visibility. Changes of visibility and the destruction of the component both end
 * in `#onShownChange`, which tracks the failure and starts the chat, or unloads it. The `#isShown`
 * flag also tells the asynchronous opening of the chat whether the customer is still here.
 */
import { Component, computed, DestroyRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';
import { ContactChat } from '../../core/contact-chat';
import { GlobalVars } from '../../core/global-vars';
import { background } from '../../core/http/server-request';
import { LicenseType } from '../../core/licence';
import { getUserData } from '../../core/operations/profile';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { UserService } from '../../core/user.service';
import { injectShown } from '../../platform/shown';
import { TolvanIcon } from '../../ui/icon/icon';
import { ContactLine } from './contact-line';
import type { RequestInfo } from './request-info';

/** Shows a failed payment, and opens the support chat. Buttons are projected as content. */
@Component({
  selector: 'payment-failed',
  imports: [ContactLine, TolvanIcon, TranslateAnyPipe, TranslatePipe],
  template: `
    <tolvan-icon name="warning" class="bad" />
    <h1>{{ info().title | translateAny }}</h1>
    <div id="payment-result" class="reasons">
      @if (!info().error || info().alwaysShowsSubtitle) {
        <p>{{ info().subtitle | translateAny }}</p>
      }
      @if (info().error; as error) {
        <p>{{ error }}</p>
      }
    </div>
    @if (asksForDocuments()) {
      <p>
        {{ 'chargepaymentKo' | translate }}
        <button type="button" class="text-button" (click)="documents.emit()">
          {{ 'verifdocument02' | translate }}</button>.
      </p>
    }
    @if (inMexico) {
      <p>{{ 'depositPaymentKo' | translate }}</p>
    }
    <contact-line />
    <ng-content />
  `,
  styleUrl: './request-info.css',
})
export class PaymentFailed {
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #chat = inject(ContactChat);
  readonly #users = inject(UserService);
  #isShown = false;

  readonly info = input.required<RequestInfo>();
  /** Emits when the customer wants to send the missing documents. */
  readonly documents = output();

  /**
   * Looks for the code anywhere in the error text, so "Error 174" offers the documents; without an
   * error the answer is false.
   */
  protected readonly asksForDocuments = computed(() => this.info().error?.includes('174') ?? false);
  protected readonly inMexico = this.#globalVars.licenseType === LicenseType.Mexico;

  constructor() {
    injectShown()
      .pipe(takeUntilDestroyed())
      .subscribe((isShown) => this.#onShownChange(isShown));
    // The subscription ends with the component and may not deliver a last false, so destruction
    // reports it. If the component was hidden before, the call has no effect.
    inject(DestroyRef).onDestroy(() => this.#onShownChange(false));
  }

  /** Opens the chat when this component becomes visible, and closes it afterwards. */
  #onShownChange(isShown: boolean): void {
    // Repeated values are dropped, so each appearance is tracked once. A first false does nothing
    // either, as the flag starts as false.
    if (isShown === this.#isShown) return;
    this.#isShown = isShown;
    if (!isShown) return this.#chat.unloadContactChat();
    const { error = '', track } = this.info();
    // Not awaited, so tracking the failure doesn't wait for the chat. The method still runs up to
    // its first `await` at once, which puts "runChat" before the event of the failure.
    if (this.#globalVars.features.chatEnabedToFailureDeposit) void this.#openChat();
    this.#tracking.event(track, { id: error });
  }

  async #openChat(): Promise<void> {
    // Loading starts before the profile is requested and is awaited after it, so the two run side
    // by side.
    const loaded = this.#chat.loadContactChat();
    this.#tracking.event('runChat', { id: this.info().trackChat ?? 'CashierPaymentKo' });
    // A failed request only leaves `data` undefined; the chat opens all the same.
    const data = await firstValueFrom(this.#users.send(background(getUserData))).catch(() => undefined);
    await loaded;
    // The component may have been hidden during the two waits, and opening now would undo the
    // unloading.
    if (this.#isShown) this.#chat.openContactChat(data?.Direccion_Correo);
  }
}
