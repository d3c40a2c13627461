import { afterNextRender, Component, DestroyRef, inject, input, signal } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import type { TransactionResult } from '../../core/operations/transactions';
import { ScriptService } from '../../core/external-scripts';
import { Prompts } from '../../core/prompts';
import type { Refusal } from '../refusal';
import { Deposits, type Authorisation } from './deposits';

/** The global object of PayPal's script, which renders the button and guides the customer through the payment. */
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

/** The callbacks of the button. They can be called after the button has been destroyed. */
export interface PaypalPayment {
  /** Returns the amount to pay, or undefined when it is invalid. */
  confirm(): number | undefined;
  refused(refusal: Refusal): unknown;
  paid(result: TransactionResult): unknown;
}

/** Renders PayPal's own button in place of the usual one. */
@Component({
  selector: 'cs-paypal-button',
  template: `
    @if (!isRendered()) {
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
  readonly #destroyRef = inject(DestroyRef);
  readonly #scripts = inject(ScriptService);
  readonly #globalVars = inject(GlobalVars);
  readonly #prompts = inject(Prompts);
  protected readonly isRendered = signal(false);

  readonly payment = input.required<PaypalPayment>();

  constructor() {
    afterNextRender(() => {
      this.#render()
        .catch(
          () =>
            void this.#prompts.confirm({ header: 'Error', messageText: this.#prompts.text('errorDeposit') }),
        )
        .finally(() => this.isRendered.set(true));
    });
  }

  async #render(): Promise<void> {
    const label = 'paypal';
    const payment = this.payment();
    await this.#scripts.load(label);
    // The customer may have chosen another method while the script was loading.
    if (this.#destroyRef.destroyed) return;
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

  /** Returns the payment's id at PayPal. Fails without one, which makes PayPal's button usable again. */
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
