/*
 * Lets the customer edit the channels for offers. The stored choices and the customer's changes
 * are kept apart and merged for display, so a reply that arrives late does not overwrite a change
 * already made. Saving compares the merged choices with the stored ones, sends all four channels
 * if needed and leaves the page at once.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { noop } from 'rxjs';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { retryAfterAlert } from '../../core/http/retry-after-alert';
import { getComunications, updateComunications } from '../../core/operations/profile';
import { Prompts } from '../../core/prompts';
import type { TextKey } from '../../core/text-key';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { UserService } from '../../core/user.service';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

type Channel = 'phone' | 'sms' | 'mail' | 'alerts';
/** Null if the server has no choice for the channel. */
type Choices = Record<Channel, boolean | null>;

/**
 * The names are the keys of Choices, and the checks over all channels run through this list. A
 * channel missing here would be neither compared nor set by chooseAll.
 */
const channels: readonly { name: Channel; text: TextKey }[] = [
  { name: 'phone', text: 'phonecall' },
  { name: 'sms', text: 'SMS' },
  { name: 'mail', text: 'E-mails' },
  { name: 'alerts', text: 'applicationalerts' },
];

/** The page on which the customer chooses the channels for the operator's offers. */
@Component({
  selector: 'comunication-page',
  imports: [PageLayout, TranslatePipe, UserSectionTitle],
  templateUrl: './comunication-page.html',
  styleUrls: ['./profile.css', './comunication-page.css'],
})
export class ComunicationPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);

  protected readonly channels = channels;
  /** The choices that the server has stored. */
  readonly #stored = signal<Choices>({ phone: null, sms: null, mail: null, alerts: null });
  /**
   * Separates two cases in which all stored choices are null: the reply is still awaited, or it
   * brought no choices.
   */
  #isLoading = true;
  /** The customer's changes on this page, perhaps made before the stored choices are loaded. */
  readonly #chosen = signal<Partial<Choices>>({});
  /**
   * The changes are spread last and win: with sms stored as false and chosen as true, the result
   * is true. Channels without a change show the stored value.
   */
  protected readonly opciones = computed<Choices>(() => ({ ...this.#stored(), ...this.#chosen() }));
  /**
   * A channel without a choice is null and counts as not selected.
   */
  protected readonly allOptions = computed(() => channels.every(({ name }) => this.opciones()[name]));

  constructor() {
    inject(TrackingService).event('AccessToComunication', { description: 'Acceder a comunicacion' });
    this.#users
      .send(getComunications())
      .pipe(retryAfterAlert(inject(Events)), takeUntilDestroyed())
      .subscribe((reply) => {
        // Cleared before the status is checked, so a reply with an error also ends the loading.
        // The stored choices then stay null.
        this.#isLoading = false;
        if (reply?.status !== 0) return;
        const { allowSendPhoneCall, allowSendSMS, allowSendEmail, allowSendFax } = reply.result;
        // The server stores the choice for alerts in the field of the former fax channel.
        this.#stored.set({
          phone: allowSendPhoneCall,
          sms: allowSendSMS,
          mail: allowSendEmail,
          alerts: allowSendFax,
        });
      });
  }

  protected choose(channel: Channel, allowed: boolean): void {
    this.#chosen.update((choices) => ({ ...choices, [channel]: allowed }));
  }

  protected chooseAll(): void {
    channels.forEach(({ name }) => this.choose(name, true));
  }

  protected update(): void {
    const [stored, choices] = [this.#stored(), this.opciones()];
    // Compares values, not clicks: a channel switched on and off again counts as unchanged if it
    // was stored as false.
    const isUnchanged = channels.every(({ name }) => choices[name] === stored[name]);
    // Without stored choices, there is nothing to compare with.
    const hasStored = channels.some(({ name }) => stored[name] !== null);
    // If loading has ended without any stored choice, even an untouched form is sent, with null
    // for each channel. While loading, an untouched form only gets the message.
    if (isUnchanged && (hasStored || this.#isLoading)) {
      void this.#prompts.inform('', 'communicationUnchanged');
      return;
    }
    // Not tied to the page's lifetime, so leaving the page on the next line does not cancel the
    // request.
    this.#users.send(updateComunications(choices)).subscribe({ error: noop });
    this.#globalVars.rootScope.gotoPage('HomePage');
  }
}
