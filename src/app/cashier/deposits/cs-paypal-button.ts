import { afterNextRender, Component, inject, input, output, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { GlobalVars } from '../../frame/global-vars';
import type { TransactionResult } from '../../frame/operations/transactions';
import { ScriptService } from '../../frame/outside-kits';
import { Utils } from '../../frame/utils.service';
import type { Refusal } from '../refusal';
import { Deposits, type Authorisation } from './deposits.service';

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
  readonly #scripts = inject(ScriptService);
  readonly #globalVars = inject(GlobalVars);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);
  protected readonly drawn = signal(false);

  /** The amount to pay, or nothing when the customer has yet to put it right. */
  readonly confirm = input.required<() => number | undefined>();
  readonly refused = output<Refusal>();
  readonly paid = output<TransactionResult>();

  constructor() {
    afterNextRender(() => {
      this.#draw()
        .catch(() => this.#utils.showError(this.#texts.instant('errorDeposit') as string))
        .finally(() => this.drawn.set(true));
    });
  }

  async #draw(): Promise<void> {
    const label = 'paypal';
    await this.#scripts.load(label);
    await (globalThis as Checkout).paypal!.Button.render(
      {
        env: this.#globalVars.features.PaypalClientEnviorement ?? 'sandbox',
        commit: true,
        style: { label, size: 'responsive', shape: 'pill', color: 'blue', tagline: false },
        payment: () => this.#create(),
        onAuthorize: (authorisation) =>
          this.#deposits.finishPaypal(authorisation, {
            accepted: (result) => this.paid.emit(result),
            refused: (refusal) => this.refused.emit(refusal),
          }),
      },
      '#paypal-button',
    );
  }

  /** The payment's id at the provider. Without one his button rests again. */
  async #create(): Promise<string> {
    const amount = this.confirm()();
    let id: string | undefined;
    if (amount)
      await this.#deposits.createPaypal(amount, {
        accepted: (created) => (id = created),
        refused: (refusal) => this.refused.emit(refusal),
      });
    if (!id) throw new Error('no payment');
    return id;
  }
}
