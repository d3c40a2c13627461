import { booleanAttribute, Component, computed, effect, inject, input, OnInit, output } from '@angular/core';
import { BalancesService } from '../core/balances.service';
import { TranslatePipe } from '../core/translate-pipe';
import { focusTitle } from '../platform/focus';
import { ignoreClicks, isIgnoringClicks } from '../platform/ignore-clicks';
import { nextTask } from '../platform/next-task';
import { whileShown } from '../platform/shown';
import { SiteFrame } from '../ui/site-frame/site-frame';
import { paymentResult, paymentSites, type PaymentResult } from './payment-result';
import { ReturnedPayments, type StartedPayment } from './returned-payments';

/** The page of a payment provider within the application. */
@Component({
  selector: 'provider-frame',
  host: { '(window:blur)': 'keepFocus()' },
  imports: [SiteFrame, TranslatePipe],
  template: `
    <!-- Some close themselves, and nobody outside can tell. -->
    <p class="field__help">{{ 'paymentPageGone' | translate }}</p>
    <div>
      <site-frame
        evenCovered
        [address]="address()"
        [title]="name()"
        [trusted]="sites()"
        (siteMessage)="listenEvents($event)"
      />
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      margin: 0 0 var(--gap-3);
    }

    div {
      position: relative;
      height: 940px;
    }

    :host([hidden]) {
      display: none;
    }
  `,
})
export class ProviderFrame implements OnInit {
  readonly #returned = inject(ReturnedPayments);
  #isTold = false;

  /** No link leads here: the operator's servers have told it. */
  readonly address = input.required<string | undefined>();
  readonly name = input.required<string>();
  readonly payment = input.required<StartedPayment>();
  /** The site of the address may tell the result as well, also when the configuration doesn't list it. */
  readonly trustsAddress = input(false, { transform: booleanAttribute });
  /** The page has told how the payment went. */
  readonly result = output<PaymentResult>();

  protected readonly sites = computed(() =>
    this.trustsAddress() ? [...paymentSites(), this.address() ?? ''] : paymentSites(),
  );

  constructor() {
    effect(() => {
      if (this.address()) ignoreClicks();
    });
    const balances = inject(BalancesService);
    // The customer may have paid, and gone before the page could say so.
    whileShown(() => () => {
      balances.refreshBalance(true);
      if (!this.#isTold) balances.awaitApproval();
    });
  }

  ngOnInit(): void {
    // Some providers take the whole window, and lead back with a link.
    this.#returned.expect(this.payment());
  }

  /** A page that takes the focus as it appears would get an Enter that was meant for the button before it. */
  protected keepFocus(): void {
    if (isIgnoringClicks() && document.activeElement?.localName === 'iframe')
      void nextTask().then(focusTitle);
  }

  protected listenEvents(message: unknown): void {
    const result = paymentResult(message);
    if (!result) return;
    this.#isTold = true;
    this.#returned.settle();
    this.result.emit(result);
  }
}
