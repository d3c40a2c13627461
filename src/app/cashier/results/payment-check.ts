import { Component } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';

/** Shown while the result of a payment is being verified. */
@Component({
  selector: 'payment-check',
  host: { class: 'card', role: 'status' },
  imports: [TranslatePipe],
  template: `
    <span class="spinner"></span>
    <p>{{ 'paymentCheck' | translate }}</p>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--gap-4);
      padding: var(--gap-6) var(--gap-4);
      text-align: center;
    }

    .spinner {
      border-color: var(--line);
      border-top-color: var(--brand);
    }

    p {
      margin: 0;
    }
  `,
})
export class PaymentCheck {}
