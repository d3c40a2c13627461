import { afterRenderEffect, Component, computed, effect, inject, signal, viewChild } from '@angular/core';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import { GlobalVars } from '../../core/global-vars';
import { LinkParams } from '../../core/link-params';
import { CashierDocuments } from '../../documents/cashier-documents';
import { Texts } from '../../core/texts';
import { BasePage } from '../../core/tracking/base-page';
import { focusTitle, isFocusLost } from '../../platform/focus';
import { injectPage, type PageParams } from '../../platform/page';
import { SbFilter, type Chip } from '../../ui/bars/sb-filter';
import { SbNavbar } from '../../ui/bars/sb-navbar';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { CashierDeposit } from '../deposits/cashier-deposit';
import { CashierHistory } from '../history/cashier-history';
import { CustomerRequests } from '../../core/customer-requests';
import { ProviderFrame } from '../provider-frame';
import { resultFromLink, type PaymentResult } from '../payment-result';
import { PaymentCheck } from '../results/payment-check';
import { infoOf } from '../results/request-info';
import { ReturnedPayments } from '../returned-payments';
import { markReported, wasReported } from '../reported-payments';
import { CashierWithdrawalsPage } from '../withdrawals/cashier-withdrawals';
import { Cashier, type CashierSection } from './cashier';

interface SectionChip extends Chip {
  readonly section: CashierSection;
}

/** Parameters whose payment result has been shown. Back navigation opens the page with the same object again. */
const handledParams = new WeakSet<PageParams>();

/** The cashier page with its sections: deposits, withdrawals, history and documents. */
@Component({
  selector: 'page-cashier',
  imports: [
    CashierDeposit,
    CashierDocuments,
    CashierHistory,
    CashierWithdrawalsPage,
    PageLayout,
    PaymentCheck,
    ProviderFrame,
    SbFilter,
    SbNavbar,
    TranslateAnyPipe,
  ],
  providers: [Cashier],
  template: `
    <page-layout undisturbed [narrow]="cashier.section() !== 'history'">
      <sb-navbar header back="inside" (backSubPage)="cashier.back()">
        <h1>
          {{ current().name }}
          @if (cashier.method(); as method) {
            / <img [src]="'assets/img/' + method.image + '.png'" alt="" /> {{ method.name | translateAny }}
          }
        </h1>
      </sb-navbar>
      <sb-filter
        header
        [switch]="true"
        [filters]="filters"
        [selected]="current()"
        (filter)="change($event)"
      />
      @switch (cashier.section()) {
        @case ('deposit') {
          @if (isChecking()) {
            <payment-check />
          } @else {
            <page-cashier-deposit />
          }
        }
        @case ('history') {
          <page-cashier-history (filterSelected)="layout().scrollToTop()" />
        }
        @case ('withdrawals') {
          <page-cashier-withdrawals />
        }
        @default {
          <page-cashier-documents (profile)="cashier.openPage('PersonalInfoPage')" />
        }
      }
      @if (cashier.payment(); as payment) {
        <provider-frame
          [hidden]="cashier.section() !== 'deposit'"
          [address]="payment.address"
          [name]="payment.method.name"
          [payment]="payment"
          (result)="cashier.onPaymentResult($event)"
        />
      }
    </page-layout>
  `,
  styles: `
    img {
      max-width: 56px;
      max-height: 20px;
      border-radius: var(--radius-small);
      vertical-align: middle;
    }
  `,
})
export class CashierPage extends BasePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(Texts);
  readonly #links = inject(LinkParams);
  readonly #page = injectPage();
  readonly #requests = inject(CustomerRequests);
  readonly #returned = inject(ReturnedPayments);
  protected readonly cashier = inject(Cashier);
  protected readonly layout = viewChild.required(PageLayout);
  /** True while the result in the provider's link is being verified. */
  protected readonly isChecking = signal(false);

  protected readonly filters: readonly SectionChip[] = [
    { section: 'deposit', name: this.#texts.of('tDepBig') },
    { section: 'withdrawals', name: this.#texts.of('tCob') },
    { section: 'history', name: this.#texts.of('hTitle') },
    { section: 'documents', name: this.#texts.of('Documentos') },
  ];
  protected readonly current = computed(() =>
    this.filters.find(({ section }) => section === this.cashier.section())!,
  );

  constructor() {
    super();
    // The parameters of the first link have been used. A later link without parameters opens the initial state.
    this.#links.first = undefined;
    void this.#showReturnedPayment(
      resultFromLink(this.#page.params) ?? this.#returned.interruptedResult(),
      this.#page.trustedParams,
    );
    this.#page.onReopen = (params) => {
      const result = resultFromLink(params);
      // The provider's page in the frame has redirected the whole window, so the frame is no longer needed.
      if (result) this.cashier.payment.set(undefined);
      this.cashier.openFromParams(params);
      if (result) void this.#showReturnedPayment(result, params);
    };
    effect(() => {
      this.cashier.section();
      // "Back" in the browser opens the previous step.
      this.#page.onBack = this.cashier.step() > 1 ? () => this.cashier.back() : undefined;
      this.layout().scrollToTop();
    });
    // The focused button may have been removed with the previous step.
    afterRenderEffect(() => {
      if (this.cashier.step() > 1 && isFocusLost()) focusTitle();
    });
  }

  getTrackingInfo() {
    return { uri: '/cashier', description: 'Cashier' };
  }

  protected change({ section }: SectionChip): void {
    if (section !== this.cashier.section()) this.cashier.open(section);
  }

  /** Shows the result in a provider's link. Only once, even when back navigation opens this page again. */
  async #showReturnedPayment(linked: PaymentResult | undefined, params: PageParams): Promise<void> {
    // A link without a result means that the customer has left the provider's page early. No later link can belong to
    // that payment.
    if (!linked) return this.#returned.stopWaiting();
    // Most failures and some successes have no id.
    const id = linked.idTransaction;
    if (handledParams.has(params) || (id && wasReported(id, 'customer'))) return;
    handledParams.add(params);
    const { user } = this.#globalVars;
    this.isChecking.set(true);
    const result = await this.#returned.verify(linked);
    this.isChecking.set(false);
    // The result is also shown on top of another page, but not after a logout.
    if (user !== this.#globalVars.user || !user.logged || (id && !markReported(id, 'customer'))) return;
    if (!result) return this.#requests.showUnknownResult();
    const info = infoOf(result);
    await (result.success ? this.cashier.showDone(info) : this.cashier.showFailed(info));
  }
}
