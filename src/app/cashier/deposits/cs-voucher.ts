import { Component, computed, input } from '@angular/core';
import { ParseMoney } from '../../core/format/parse-money';
import { paymentPoints } from '../../core/site-addresses';
import { TranslatePipe } from '../../core/translate-pipe';
import { ExternalLinkDirective } from '../../ui/directives/external-link';
import type { DepositMethod } from './deposit-methods';
import type { Voucher } from './deposit-steps';

/** Networks whose shops customers know by their sign. */
const signs: readonly Voucher['network'][] = ['baloto', 'efecty', 'puntored'];

/** What the customer takes along to pay in cash. Buttons stand inside. */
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
    @if (sign(); as network) {
      <img [src]="'assets/img/' + network + '.png'" alt="" width="120" height="48" />
    }
    <p>
      {{ 'Ahora por favor lleva estos datos de tu transacción al punto' | translate }} {{ method().name }}
      {{ 'más cercano para completar tu depósito' | translate }}
    </p>
    @if (points(); as address) {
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
  /** Other shops take part in a network, under signs of their own. */
  protected readonly sign = computed(() =>
    signs.find(
      (network) => network === this.voucher().network && this.method().name.toLowerCase().includes(network),
    ),
  );
  protected readonly points = computed(() => {
    const points: Partial<Record<Voucher['network'], string>> = paymentPoints;
    return points[this.voucher().network];
  });
}
