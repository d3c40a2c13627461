import { afterNextRender, Component, DestroyRef, inject, input, signal } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import type { TransactionResult } from '../../core/operations/transactions';
import { ScriptService } from '../../core/external-scripts';
import { Prompts } from '../../core/prompts';
import type { Refusal } from '../refusal';
import { Deposits, type Authorisation } from './deposits';

/** The provider's script, which draws the button and leads the customer through the payment. */
interface Checkout {
  paypal?: {
    Button: {
      render(
        options: {
          env: string;
          commit: boolean;
          style: Readonly<Record<string, string | boolean>>;
          payment(): Promise<string>;
          onAuthorize(authorisation: Authorisation): Promise<void>;
        },
        place: string,
      ): Promise<unknown>;
    };
  };
}

/** What goes on between the customer and PayPal. The customer may have left the button by the time that he has paid. */
export interface PaypalPayment {
  /** The amount to pay, or nothing when the customer has yet to put it right. */
  confirm(): number | undefined;
  refused(refusal: Refusal): unknown;
  paid(result: TransactionResult): unknown;
}

/** PayPal's own button takes the place of ours. */
@Component({
  selector: 'cs-paypal-button',
  template: `
    @if (!drawn()) {
      <div class="skeleton"></div>
    }
    <div id="paypal-button"></div>
  `,
  styles: `
    :host([inert]) {
      opacity: 0.5;
    }

    .skeleton {
      height: var(--tap);
    }

    #paypal-button {
      display: grid;
      gap: var(--gap-2);
    }
  `,
})
export class CsPaypalButton {
  readonly #deposits = inject(Deposits);
  readonly #life = inject(DestroyRef);
  readonly #scripts = inject(ScriptService);
  readonly #globalVars = inject(GlobalVars);
  readonly #prompts = inject(Prompts);
  protected readonly drawn = signal(false);

  readonly payment = input.required<PaypalPayment>();

  constructor() {
    afterNextRender(() => {
      this.#draw()
        .catch(
          () => void this.#prompts.confirm({ header: 'Error', message: this.#prompts.text('errorDeposit') }),
        )
        .finally(() => this.drawn.set(true));
    });
  }

  async #draw(): Promise<void> {
    const label = 'paypal';
    const payment = this.payment();
    await this.#scripts.load(label);
    // The customer may have taken another method since.
    if (this.#life.destroyed) return;
    await (globalThis as Checkout).paypal!.Button.render(
      {
        env: this.#globalVars.features.PaypalClientEnviorement ?? 'sandbox',
        commit: true,
        style: { label, size: 'responsive', shape: 'pill', color: 'blue', tagline: false },
        payment: () => this.#create(payment),
        onAuthorize: (authorisation) =>
          this.#deposits.finishPaypal(authorisation, {
            accepted: (result) => payment.paid(result),
            refused: (refusal) => payment.refused(refusal),
          }),
      },
      '#paypal-button',
    );
  }

  /** The payment's id at the provider. Without one his button rests again. */
  async #create(payment: PaypalPayment): Promise<string> {
    const amount = payment.confirm();
    let id: string | undefined;
    if (amount)
      await this.#deposits.createPaypal(amount, {
        accepted: (created) => (id = created),
        refused: (refusal) => payment.refused(refusal),
      });
    if (!id) throw new Error('no payment');
    return id;
  }
}
