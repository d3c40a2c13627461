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
import { returnedResult, type PaymentResult } from '../payment-result';
import { PaymentCheck } from '../results/payment-check';
import { infoOf } from '../results/request-info';
import { ReturnedPayments } from '../returned-payments';
import { isNews, isTold } from '../told-payments';
import { CashierWithdrawalsPage } from '../withdrawals/cashier-withdrawals';
import { Cashier, type CashierSection } from './cashier';

interface SectionChip extends Chip {
  readonly section: CashierSection;
}

/** What the cashier was opened with when a provider had led the customer back: a step back leads to the same. */
const shownParams = new WeakSet<PageParams>();

/** The one screen for all that concerns the customer's money: its sections stand beside each other. */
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
          <page-cashier-documents (profile)="cashier.leaveFor('PersonalInfoPage')" />
        }
      }
      @if (cashier.payment(); as payment) {
        <provider-frame
          [hidden]="cashier.section() !== 'deposit'"
          [address]="payment.address"
          [name]="payment.method.name"
          [payment]="payment"
          (result)="cashier.hear($event)"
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
  /** The servers are asked how the payment went from which the customer comes back. */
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
    // What the first link has said to the cashier is done with: a later one without a word of its own means its beginning.
    this.#links.first = undefined;
    void this.#showReturn(
      returnedResult(this.#page.params) ?? this.#returned.interrupted(),
      this.#page.trustedParams,
    );
    this.#page.onReopen = (params) => {
      const result = returnedResult(params);
      // A provider's page in the frame has led the whole window back.
      if (result) this.cashier.payment.set(undefined);
      this.cashier.showWanted(params);
      if (result) void this.#showReturn(result, params);
    };
    effect(() => {
      this.cashier.section();
      // A step back in the browser leads to the step before.
      this.#page.onBack = this.cashier.step() > 1 ? () => this.cashier.back() : undefined;
      this.layout().scrollToTop();
    });
    // What the customer has pressed may be gone with the step before.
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

  /** A provider has led the customer back here. What it tells is shown once, however often a step back leads here. */
  async #showReturn(told: PaymentResult | undefined, params: PageParams): Promise<void> {
    // Whoever comes without a result has left the provider by himself: no later link may tell of that payment.
    if (!told) return this.#returned.settle();
    // Most failures have no id, nor have some successes.
    const id = told.idTransaction;
    if (shownParams.has(params) || (id && isTold(id, 'customer'))) return;
    shownParams.add(params);
    const { user } = this.#globalVars;
    this.isChecking.set(true);
    const result = await this.#returned.confirm(told);
    this.isChecking.set(false);
    // Whoever has gone to another page reads it there, unless he has logged out.
    if (user !== this.#globalVars.user || !user.logged || (id && !isNews(id, 'customer'))) return;
    if (!result) return this.#requests.showUnknownResult();
    const info = infoOf(result);
    await (result.success ? this.cashier.showDone(info) : this.cashier.showFailed(info));
  }
}
