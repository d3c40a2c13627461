import { booleanAttribute, Component, computed, effect, inject, input, OnInit, output } from '@angular/core';
import { BalancesService } from '../core/balances.service';
import { webAddress } from '../core/embedded/web-address';
import { StoredCredentials } from '../core/stored-credentials';
import { TranslatePipe } from '../core/translate-pipe';
import { focusTitle } from '../platform/focus';
import { ignoreClicks, isIgnoringClicks } from '../platform/ignore-clicks';
import { nextTask } from '../platform/next-task';
import { whileShown } from '../platform/shown';
import { SiteFrame } from '../ui/site-frame/site-frame';
import { resultFromMessage, trustedPaymentSites, type PaymentResult } from './payment-result';
import { ReturnedPayments, type StartedPayment } from './returned-payments';

/** Shows the page of a payment provider in a frame. */
@Component({
  selector: 'provider-frame',
  host: {
    '(window:blur)': 'keepFocus()',
    '(window:pagehide)': 'onWindowLeft()',
    '(window:message)': 'reportUntrustedSite($event)',
  },
  imports: [SiteFrame, TranslatePipe],
  template: `
    <!-- Some provider pages close themselves, which the application can't detect. -->
    <p class="field__help">{{ 'paymentPageGone' | translate }}</p>
    <div>
      <site-frame
        whileCovered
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
  readonly #credentials = inject(StoredCredentials);
  #hasResult = false;

  /** The page's address, from the operator's servers. It must never come from a link. */
  readonly address = input.required<string | undefined>();
  readonly name = input.required<string>();
  readonly payment = input.required<StartedPayment>();
  /** Accepts results from the site of `address` even if the configuration doesn't list it. */
  readonly trustsAddress = input(false, { transform: booleanAttribute });
  readonly result = output<PaymentResult>();

  protected readonly sites = computed(() =>
    this.trustsAddress() ? [...trustedPaymentSites(), this.address() ?? ''] : trustedPaymentSites(),
  );

  constructor() {
    effect(() => {
      if (this.address()) ignoreClicks();
    });
    const balances = inject(BalancesService);
    // The customer may have paid and left before the page reported the result.
    whileShown(() => () => {
      balances.refreshBalance(true);
      if (!this.#hasResult) balances.refreshUntilApproved();
    });
  }

  ngOnInit(): void {
    // Some providers replace the whole window, and return with a link.
    this.#returned.waitForResult(this.payment());
  }

  /**
   * Takes the focus back from a provider page that grabs it while it loads. Otherwise the page would receive an Enter
   * key that was meant for the previously focused button.
   */
  protected keepFocus(): void {
    if (isIgnoringClicks() && document.activeElement?.localName === 'iframe')
      void nextTask().then(focusTitle);
  }

  /** The provider's page may have replaced the whole window, and may lead to the operator's site. */
  protected onWindowLeft(): void {
    this.#credentials.beforeOpening(this.address() ?? '');
  }

  /** Results from sites that the operator has not configured are ignored: the customer then gets no receipt. */
  protected reportUntrustedSite({ data, origin }: MessageEvent): void {
    const isTrusted = this.sites().some((site) => webAddress(site)?.origin === origin);
    if (!isTrusted && resultFromMessage(data))
      console.error(`Ignored a payment result: ${origin} is not in TRUSTED_PAYMENT_ORIGINS`);
  }

  protected listenEvents(message: unknown): void {
    const result = resultFromMessage(message);
    if (!result) return;
    this.#hasResult = true;
    this.#returned.stopWaiting();
    this.result.emit(result);
  }
}
