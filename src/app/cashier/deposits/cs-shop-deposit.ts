/*
 * Requests a shop code as soon as no other attempt is running, then shows it or an error with a
 * button to try again. The signal `code` alone decides which of the two appears.
 */
import { Component, inject, output, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { filter, take } from 'rxjs';
import { TranslatePipe } from '../../core/translate-pipe';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { Attempts, type AttemptHandlers } from '../attempts';
import { RefusalDialogs } from '../refusal-dialogs';
import { CsLocalTolvan } from '../widgets/cs-local-tolvan';
import { Deposits } from './deposits';

/** Creates and shows the code with which the customer pays at a shop. */
@Component({
  selector: 'cs-shop-deposit',
  imports: [CsLocalTolvan, EmptyState, TranslatePipe],
  template: `
    @if (code() === '') {
      <div class="card">
        <empty-state message="noShopCode" />
        <div class="buttons">
          <button type="button" class="button" [attr.aria-busy]="busy()" (click)="createCode()">
            {{ 'tryAgain' | translate }}
          </button>
        </div>
      </div>
    } @else {
      <cs-local-tolvan [code]="code()" (openTolvanLocals)="openTolvanLocals.emit()" />
    }
  `,
  styles: `
    .buttons {
      padding: 0 var(--gap-4) var(--gap-4);
    }
  `,
})
export class CsShopDeposit {
  readonly #deposits = inject(Deposits);
  readonly #refusals = inject(RefusalDialogs);
  protected readonly busy = inject(Attempts).busy;

  readonly openTolvanLocals = output();
  /** Undefined while the code is loading, empty after a failure. */
  protected readonly code = signal<string | undefined>(undefined);

  /**
   * `take(1)` limits this to one automatic request. Without it, the end of each attempt would set
   * `busy` to false and create another code.
   */
  constructor() {
    // `Attempts` ignores a second attempt, so this waits until one from another page has ended.
    toObservable(this.busy)
      .pipe(
        filter((isBusy) => !isBusy),
        take(1),
      )
      .subscribe(() => void this.createCode());
  }

  /**
   * During a retry `code` stays empty, so the error card remains and its button shows the
   * progress.
   */
  protected async createCode(): Promise<void> {
    const handlers: AttemptHandlers<string> = {
      accepted: (code) => this.code.set(code),
      refused: (refusal) => this.#refusals.show(refusal),
    };
    await this.#deposits.createShopCode(handlers);
    // Turns a code that is still undefined into an empty string, which switches the template to
    // the error card. A code set by `accepted` is kept.
    this.code.update((code = '') => code);
  }
}
