/*
 * Loads the customer's free bets when the page is created and divides them between an online tab
 * and one for shops. The lists are computed from the loaded reply and the chosen tab, so a change
 * of tab filters again without a new request. The licence decides once which tabs and rules exist.
 * How many promotions are visible is remembered separately for each tab.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { CustomerRequests } from '../../core/customer-requests';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { FreebetVoucher, loadFreeBets } from '../../core/operations/promotions';
import { loadable } from '../../core/loadable';
import type { TextKey } from '../../core/text-key';
import { reportEntries } from '../../core/tracking/report-entries';
import { TranslatePipe } from '../../core/translate-pipe';
import { Chip, SbFilter } from '../../ui/bars/sb-filter';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { FreebetVoucherTerms } from '../../ui/freebet-voucher/freebet-voucher';
import { ListState } from '../../ui/list-state/list-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { CardNeeded } from './card-needed';
import { PhoneCheck } from './phone-check';
import { formatFb } from './promotion-card';
import { TipoFreeBet } from './tipo-free-bet';

/**
 * The name identifies a tab: it is compared in isOnline and is the key in the counts of shown
 * promotions. The two names must therefore stay different.
 */
const online: Chip = { name: 'ONLINE' };
const presencial: Chip = { name: 'PRESENCIAL' };

/** A numbered list of texts with a heading. */
interface Rules {
  readonly heading: TextKey;
  readonly keys: readonly TextKey[];
}
const bettingRules: Rules = {
  heading: 'fb_txt_active1',
  keys: ['fb_txt_active2', 'fb_txt_active3', 'fb_txt_active4', 'fb_txt_active5'],
};
const shopRules: Rules = {
  heading: 'fb_sst_txt',
  keys: ['fb_sst_txt01', 'fb_sst_txt02', 'fb_sst_txt03', 'fb_sst_txt04', 'fb_sst_txt05'],
};

/** The customer's free bets, and the promotions in which more can be earned. */
@Component({
  selector: 'free-bets-page',
  imports: [
    CardNeeded,
    EmptyState,
    FreebetVoucherTerms,
    ListState,
    NgTemplateOutlet,
    PageLayout,
    PhoneCheck,
    SbFilter,
    TipoFreeBet,
    TranslatePipe,
    UserSectionTitle,
  ],
  templateUrl: './free-bets-page.html',
  styleUrl: './free-bets-page.css',
})
export class FreeBetsPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #requests = inject(CustomerRequests);

  /**
   * Read once as a plain value, so the tabs and rules below do not follow a later change of the
   * licence.
   */
  readonly #licence = this.#globalVars.licenseType;
  protected readonly inColombia = this.#licence === LicenseType.Colombia;
  protected readonly tabs = this.#licence === LicenseType.Mexico ? [online] : [online, presencial];
  /**
   * Colombia shows both lists, with the rules for shops first. Elsewhere only the betting rules
   * appear, even where there is a tab for shops.
   */
  protected readonly rules = this.inColombia ? [shopRules, bettingRules] : [bettingRules];

  /** Reactive, because the card may be loaded after the page is shown. */
  protected readonly tolvanCard = this.#globalVars.user.tolvanCard;
  protected readonly fbType = signal(online);
  protected readonly isOnline = computed(() => this.fbType().name === online.name);

  protected readonly freeBets = loadable(() => this.#requests.load(loadFreeBets()));
  /** True while the free bets are blocked until the customer's phone is verified. */
  protected readonly forbiddenFreebets = computed(() => this.freeBets.value()?.success === false);
  /**
   * Keyed by the name of the tab. A tab without an entry shows one promotion.
   */
  readonly #shownCounts = signal<Partial<Record<string, number>>>({});

  /**
   * The negation is applied before the comparison, and it turns a missing flag into true, so such
   * a voucher counts as online. A voucher with the flag set appears only in the tab for shops.
   * Without a reply the list is empty.
   */
  protected readonly vouchers = computed(
    () =>
      this.freeBets.value()?.data.filter((voucher) => !voucher.IsTerminalVoucher === this.isOnline()) ?? [],
  );
  /**
   * The tab follows from the text of PromoType: "depsitoonline" and "cashbackonline" are online,
   * while "entregainmediata" belongs to the shops. The current time is not a signal, so whether a
   * promotion is active is judged when this list is computed, not continuously.
   */
  protected readonly promotions = computed(() => {
    const visible = this.freeBets
      .value()
      ?.availableDepositFbs.filter(({ PromoType }) => PromoType.includes('online') === this.isOnline());
    return visible?.map((promotion) => formatFb(promotion, Date.now())) ?? [];
  });
  /** Starts with one promotion. Each click on "show more" adds one. */
  protected readonly shownPromotions = computed(() =>
    this.promotions().slice(0, this.#shownCounts()[this.fbType().name] ?? 1),
  );

  constructor() {
    reportEntries('AccesToFreeBets', { description: 'Acceder FreeBets' });
    this.freeBets.load();
  }

  /**
   * Counts from what is visible and not from the stored number, so clicks beyond the end do not
   * add up. With three promotions, the count stops at four however often this is called.
   */
  protected showMoreFreeBet(): void {
    this.#shownCounts.update((counts) => ({
      ...counts,
      [this.fbType().name]: this.shownPromotions().length + 1,
    }));
  }

  /**
   * A voucher for shops is titled with its code alone. Online the name is used, and Colombia adds
   * the code, as in "Name - COD: 123".
   */
  protected titleOf({ Name, VoucherCode }: FreebetVoucher): string {
    if (!this.isOnline()) return VoucherCode;
    return this.inColombia ? `${Name} - COD: ${VoucherCode}` : Name;
  }
}
