import { Component, computed, input } from '@angular/core';
import { ParseMoney } from '../../core/format/parse-money';
import { paymentPoints } from '../../core/site-addresses';
import { TranslatePipe } from '../../core/translate-pipe';
import { ExternalLinkDirective } from '../../ui/directives/external-link';
import type { DepositMethod } from './deposit-methods';
import type { Voucher } from './deposit-steps';

/** Networks with a logo in the assets. */
const networksWithLogo: readonly Voucher['network'][] = ['baloto', 'efecty', 'puntored'];

/** A voucher to pay in cash at a shop. Buttons are projected as content. */
@Component({
  selector: 'cs-voucher',
  host: { class: 'form' },
  imports: [ExternalLinkDirective, ParseMoney, TranslatePipe],
  template: `
    <h2>{{ 'paymentreference' | translate }}</h2>
    <p class="reference figures">{{ voucher().reference }}</p>
    @if (voucher().barcode; as picture) {
      <img [src]="picture" [alt]="'barcode' | translate" />
    }
    <dl class="facts">
      <dt>{{ 'amountpaid' | translate }}</dt>
      <dd class="figures">{{ voucher().amount | parseMoney }}</dd>
      <dt>{{ 'paycashbefore' | translate }}</dt>
      <dd class="figures">{{ voucher().payBefore }}</dd>
    </dl>
    @if (logo(); as network) {
      <img [src]="'assets/img/' + network + '.png'" alt="" width="120" height="48" />
    }
    <p>
      {{ 'Ahora por favor lleva estos datos de tu transacción al punto' | translate }} {{ method().name }}
      {{ 'más cercano para completar tu depósito' | translate }}
    </p>
    @if (shopFinderUrl(); as address) {
      <a external-link target="_blank" rel="noopener" [href]="address">
        {{ 'v2_TeleingresoInfoTx401' | translate }}
      </a>
    }
    <ng-content />
  `,
  styles: `
    p {
      margin: 0;
    }

    .reference {
      font-size: var(--text-huge);
      font-weight: 650;
    }

    img {
      max-width: 100%;
      justify-self: center;
    }
  `,
})
export class CsVoucher {
  readonly voucher = input.required<Voucher>();
  readonly method = input.required<DepositMethod>();
  /** Undefined for shops that belong to a network but have another logo. */
  protected readonly logo = computed(() =>
    networksWithLogo.find(
      (network) => network === this.voucher().network && this.method().name.toLowerCase().includes(network),
    ),
  );
  protected readonly shopFinderUrl = computed(() => {
    const points: Partial<Record<Voucher['network'], string>> = paymentPoints;
    return points[this.voucher().network];
  });
}
