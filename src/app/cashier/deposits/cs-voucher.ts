/*
 * Presents a payment reference with its amount, deadline and, if there is one, a barcode, for a
 * customer who pays in cash. The voucher's network selects the labels, the logo and the address of
 * a shop finder. Without such an address, the text sends the customer to the nearest shop, named
 * after the method.
 */
import { Component, computed, input } from '@angular/core';
import { ParseMoney } from '../../core/format/parse-money';
import { paymentPoints } from '../../core/site-addresses';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { ExternalLinkDirective } from '../../ui/directives/external-link';
import type { DepositMethod } from './deposit-methods';
import type { Voucher } from './deposit-steps';

/** Networks with a logo in the assets. */
const networksWithLogo: readonly Voucher['network'][] = ['baloto', 'efecty', 'puntored'];

/**
 * The captions for the amount and the deadline, as keys of the language table.
 */
type Labels = Readonly<Record<'amount' | 'payBefore', TextKey>>;

/** The labels of networks that have their own. */
const ownLabels: Readonly<Partial<Record<Voucher['network'], Labels>>> = {
  teleingreso: { amount: 'creditcardImport', payBefore: 'v2_TeleingresoOKFC' },
  paynet: { amount: 'creditcardImport', payBefore: 'paymentlimit' },
};
/**
 * Used for networks without an entry in `ownLabels`, such as Baloto or Efecty.
 */
const defaultLabels: Labels = { amount: 'amountpaid', payBefore: 'paycashbefore' };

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
      <dt>{{ labels().amount | translate }}</dt>
      <dd class="figures">{{ voucher().amount | parseMoney }}</dd>
      <dt>{{ labels().payBefore | translate }}</dt>
      <dd class="figures">{{ voucher().payBefore }}</dd>
    </dl>
    @if (logo(); as network) {
      <img [src]="'assets/img/' + network + '.png'" alt="" width="120" height="48" />
    }
    @if (shopFinderUrl(); as address) {
      <p>{{ 'v2_TeleingresoInfoTx4' | translate }}</p>
      <a external-link target="_blank" rel="noopener" [href]="address">
        {{ 'v2_TeleingresoInfoTx401' | translate }}
      </a>
    } @else {
      <p>
        {{ 'Ahora por favor lleva estos datos de tu transacción al punto' | translate }} {{ method().name }}
        {{ 'más cercano para completar tu depósito' | translate }}
      </p>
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
  /**
   * Needed besides the voucher because several methods can share a network: its name appears in
   * the instructions and decides about the logo.
   */
  readonly method = input.required<DepositMethod>();
  /**
   * The logo below needs two matches. A voucher of the network `efecty` shows it for a method
   * named `Efecty`, as the name is compared in lower case, but not for a shop whose name lacks
   * that word.
   */
  protected readonly labels = computed(() => ownLabels[this.voucher().network] ?? defaultLabels);
  /** Undefined for shops that belong to a network but have another logo. */
  protected readonly logo = computed(() =>
    networksWithLogo.find(
      (network) => network === this.voucher().network && this.method().name.toLowerCase().includes(network),
    ),
  );
  /**
   * The wider type permits a lookup with any network. One without an entry gives undefined, which
   * selects the other text in the template.
   */
  protected readonly shopFinderUrl = computed(() => {
    const points: Partial<Record<Voucher['network'], string>> = paymentPoints;
    return points[this.voucher().network];
  });
}
