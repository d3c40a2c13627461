/*
 * Shows the steps for paying with Tpaga or Coinspaid and draws the payload of the deposit step as
 * a QR code. The provider selects the instructions, while the image and name come from the chosen
 * method. The code is a single SVG path computed from the payload, so it follows the input without
 * any drawing calls. On mobile devices a link opens the provider directly, provided the step has
 * an address.
 */
import { Component, computed, inject, input } from '@angular/core';
import { encode } from 'uqr';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { CopyTextDirective } from '../widgets/copy-text';
import type { DepositMethod } from './deposit-methods';
import type { QrStep } from './deposit-steps';

/** Instructions and a QR code for a deposit that the customer completes in the provider's application. */
@Component({
  selector: 'cs-qr-code',
  imports: [CopyTextDirective, TranslatePipe],
  template: `
    <img [src]="'assets/img/' + depositBehaviour().image + '.png'" [alt]="depositBehaviour().name" />
    @switch (depositResult().provider) {
      @case ('Tpaga') {
        <p>
          {{ 'Para utilizar' | translate }} <b>Tpaga</b
          >{{ ', debes seguir los siguientes pasos:' | translate }}
        </p>
        <ol>
          <li>
            {{ 'Descarga el app' | translate }} <b>{{ 'Billetera Tpaga' | translate }}</b>
            {{ 'gratis desde AppGallery, AppStore o PlayStore' | translate }}
          </li>
          <li>{{ 'Regístrate con tus datos personales' | translate }}</li>
          <li>
            {{
              'Agrega tus tarjetas o recarga tu Billetera mediante transferencia bancaria o en los puntos físicos'
                | translate
            }}
          </li>
          <li>{{ 'Escanea el código QR que generamos' | translate }}</li>
          <li>{{ 'Confirma el pago' | translate }}</li>
        </ol>
      }
      @case ('Coinspaid') {
        <b>Coinspaid</b>
        <ol>
          <li>{{ 'Esta es tu dirección privada de depósito' | translate }}</li>
          <li>
            {{
              'Cualquier transacción que se haga en esta dirección aparecerá inmediatamente en tu balance.'
                | translate
            }}
            <p>{{ 'Tu dirección es' | translate }}</p>
            <b class="address">{{ depositResult().payload }}</b>
            <button type="button" class="text-button" [copyText]="depositResult().payload">
              {{ 'Copiar' | translate }}
            </button>
          </li>
        </ol>
      }
    }
    <svg role="img" [attr.aria-label]="'Código QR' | translate" [attr.viewBox]="code().box">
      <path [attr.d]="code().modules" />
    </svg>
    @if (isMobile && depositResult().url) {
      <a class="button button--main" target="_blank" rel="noopener" [href]="depositResult().url">
        {{ 'Abrir' | translate }} {{ depositResult().provider }}
      </a>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-4);
      padding: var(--gap-4);
    }

    img {
      height: 32px;
    }

    /* <payment-choice> already shows the method above this component. */
    :host-context(payment-choice) img {
      display: none;
    }

    p {
      margin: 0;
    }

    ol {
      display: grid;
      gap: var(--gap-2);
      margin: 0;
      padding-left: 1.4em;
    }

    .address {
      overflow-wrap: anywhere;
    }

    svg {
      width: 250px;
      height: 250px;
      margin: var(--gap-3) auto;
      shape-rendering: crispedges;
    }
  `,
})
export class CsQrCode {
  /**
   * Read once at creation. A customer on a mobile device can't easily scan the device's own
   * screen, which is why the template offers a link there.
   */
  protected readonly isMobile = inject(GlobalVars).isMobile;
  readonly depositResult = input.required<QrStep>();
  readonly depositBehaviour = input.required<DepositMethod>();

  /** Error correction level H: still readable when up to 30 % of the code is damaged. */
  protected readonly code = computed(() => {
    // With no border, the view box starts at the first module and one unit equals one module. The
    // space around the code comes from the margin in the styles.
    const { size, data } = encode(this.depositResult().payload, { ecc: 'H', border: 0 });
    // Each dark module becomes a closed square of one unit: the one in row 2, column 5 gives `M5
    // 2h1v1h-1z`. Note that x is the column and y the row. Light modules give an empty string and
    // leave the background visible.
    const squares = data.flatMap((row, y) => row.map((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : '')));
    // A code of 25 modules gets the box `0 0 25 25`, which the styles scale to 250 pixels, so each
    // module is 10 pixels wide.
    return { box: `0 0 ${size} ${size}`, modules: squares.join('') };
  });
}
