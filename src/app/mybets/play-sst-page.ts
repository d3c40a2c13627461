/*
 * Sends the code of a shop terminal to the server and, once it is accepted, replaces the form with
 * instructions for playing there. A typed code and a scanned one take the same path: the value
 * goes into the form, the form is submitted, and `#sendCode` reads it from there. The outcome ends
 * up in `isPlaying`, which switches the template, and in a message.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormRoot, required, submit } from '@angular/forms/signals';
import { firstValueFrom } from 'rxjs';
import { Prompts } from '../core/prompts';
import { reportEntries } from '../core/tracking/report-entries';
import { TranslatePipe } from '../core/translate-pipe';
import { UserService } from '../core/user.service';
import { showFirstError } from '../ui/field-error/field-error';
import { TextField } from '../ui/text-field/text-field';
import { PageLayout } from '../ui/page-layout/page-layout';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { loadUrlSST } from './bet-operations';
import { ScanBox } from './scan-box';
import { Scanner } from './scanner';

/** Connects the customer's account to a shop terminal, so that he can play there with his balance. */
@Component({
  selector: 'play-sst-page',
  imports: [FormRoot, PageLayout, ScanBox, TextField, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="playInShop" />
      @if (isPlaying()) {
        <div class="card playing">
          <p>
            <b>{{ 'enjoyTerminal' | translate }}</b><br />
            {{ 'leaveTerminal' | translate }}
          </p>
          <img src="assets/img/screens.png" alt="" />
        </div>
      } @else {
        @if (isInShell) {
          <p [innerHTML]="'playsst01' | translate"></p>
          <scan-box (scan)="scanTicket()" />
        }
        <form class="card" [formRoot]="formNumber">
          <h2>{{ 'playsst02' | translate }}</h2>
          <text-field label="playsst04" inputmode="numeric" [field]="formNumber.number" />
          <button class="button button--main" [attr.aria-busy]="formNumber().submitting()">
            {{ 'tAccept' | translate }}
          </button>
        </form>
      }
    </page-layout>
  `,
  styleUrl: './ticket-form.css',
  styles: `
    .playing {
      justify-items: center;
      text-align: center;
    }

    img {
      width: 50%;
    }
  `,
})
export class PlaySstPage {
  readonly #scanner = inject(Scanner);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);

  /**
   * Decides whether the scan box is shown; the number can be typed in either case.
   */
  protected readonly isInShell = this.#scanner.isOffered;
  protected readonly isPlaying = signal(false);
  /**
   * An empty number never reaches `#sendCode`: the `required` rule fails and `showFirstError` runs
   * instead. The promise of the action keeps `submitting()` true, and the button marked as busy,
   * until the server has answered.
   */
  protected readonly formNumber = form(
    signal({ number: '' }),
    (path) => required(path.number, { message: 'playsst03' }),
    { submission: { action: () => this.#sendCode(), onInvalid: showFirstError } },
  );

  constructor() {
    reportEntries('AccessToPlaySstPage', { description: 'PlaySstPage en menu usuario' });
  }

  /** Submits the scanned code at once. */
  protected scanTicket(): void {
    this.#scanner.scanTerminal((code) => {
      // The value must be set before `submit`, because validation and `#sendCode` both read the
      // field and not the scanned code.
      this.formNumber.number().value.set(code);
      void submit(this.formNumber);
    });
  }

  async #sendCode(): Promise<void> {
    const request = this.#users.send(loadUrlSST(this.formNumber.number().value()));
    // A failed request, or one that ends without a value, counts as a refusal, so the customer
    // gets 'terminalRefused' in these cases too.
    const isPlaying = await firstValueFrom(request).catch(() => false);
    this.isPlaying.set(isPlaying);
    // The message is not awaited, so the submission ends without waiting for the customer to close
    // it.
    if (isPlaying) void this.#prompts.inform('connected', 'terminalConnected');
    else void this.#prompts.inform('Error', 'terminalRefused');
  }
}
