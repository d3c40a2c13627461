/*
 * Derives the groups of the user menu and their badge numbers from the global state. `bindBadges`
 * stores two counts in signals, a computed maps them to page names, and `groups` joins that map
 * with the static menu groups, so a server reply updates the menu by itself. Loading starts on the
 * 'badges:refresh' event and whenever the feature flags are set. A load of free bets can also
 * bring up a notice.
 */
import { computed, effect, inject, Service, signal, untracked } from '@angular/core';
import { noop } from 'rxjs';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { background } from '../../core/http/server-request';
import { getUserBonusCount } from '../../core/operations/casino-platform';
import { FreeBets, loadFreeBets } from '../../core/operations/promotions';
import { Prompts } from '../../core/prompts';
import { UserService } from '../../core/user.service';
import type { PageName } from '../../platform/page-name';
import { menuGroups } from './menu-groups';

/** The entries of the user menu, with badges that count pending items. */
@Service()
export class NavService {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);

  readonly #freeBets = signal(0);
  readonly #casinoBonuses = signal(0);
  /**
   * Nothing sets this back to false, so a logout followed by another login does not show the
   * notice again.
   */
  #noticeShown = false;

  /**
   * Without a session the record is empty, which turns every badge into 0 even while the two
   * signals still hold older numbers.
   */
  readonly #counts = computed((): Partial<Record<PageName, number>> => {
    const { logged, pendingSMSEmail } = this.#globalVars.user;
    if (!logged) return {};
    return {
      PersonalInfoPage: pendingSMSEmail ? 1 : 0,
      FreeBetsPage: this.#freeBets(),
      SlotsBonusPage: this.#casinoBonuses(),
    };
  });

  readonly groups = computed(() => {
    // Groups and items share this test. An entry without `when` is offered to everyone.
    const isOffered = ({ when }: { when?: (state: GlobalVars) => unknown }) =>
      !when || when(this.#globalVars);
    const groups = menuGroups.filter(isOffered).map((group) => {
      const items = (group.items ?? [])
        .filter(isOffered)
        .map((item) => ({ ...item, badge: this.#counts()[item.page] ?? 0 }));
      // The sum runs over the offered items, so a hidden item adds nothing to its group. Badges of
      // 1, 0 and 2 give the group 3.
      return { ...group, items, badge: items.reduce((sum, { badge }) => sum + badge, 0) };
    });
    // Headings without items or a page are hidden.
    return groups.filter(({ opens, items }) => opens ?? items.length);
  });

  constructor() {
    inject(Events).subscribe('badges:refresh', () => this.bindBadges());
    // Every login loads the feature flags again.
    effect(() => {
      // Without `untracked`, the effect would also depend on the signals that `bindBadges` reads,
      // and would send the requests again when one of them changed.
      if (this.#globalVars.features) untracked(() => this.bindBadges());
    });
  }

  /** Loads the counts of the badges. */
  bindBadges(): void {
    const { user, features, isDesktop } = this.#globalVars;
    // The count kept on the user bridges the time until the reply. There is no such stored value
    // for the casino bonuses, so they start at 0.
    this.#freeBets.set(user.pendingCountFreebets);
    this.#casinoBonuses.set(0);
    if (!user.logged) return;
    // A late reply may belong to a customer who has logged out.
    const isSameUser = () => user === this.#globalVars.user;
    this.#users.send(background(loadFreeBets(false))).subscribe({
      next: ({ availableDepositFbs, data }) => {
        if (!isSameUser()) return;
        // Two deposit bets and three others give a badge of 5, but the notice below gets `data`
        // alone.
        user.pendingCountFreebets = availableDepositFbs.length + data.length;
        this.#freeBets.set(user.pendingCountFreebets);
        this.#showFreeBets(data);
      },
      // A failed request clears the badge but not the count on the user, so the next call shows
      // that count again until its reply.
      error: () => isSameUser() && this.#freeBets.set(0),
    });
    if (!features.BonusSlotsMenuEnabled) return;
    this.#users.send(getUserBonusCount(user.username ?? '', isDesktop)).subscribe({
      next: (count) => isSameUser() && this.#casinoBonuses.set(count || 0),
      error: noop,
    });
  }

  /** Tells the customer about available free bets, once in each run of the application. */
  #showFreeBets(vouchers: FreeBets['data']): void {
    // Each amount is rounded to whole cents before adding, which avoids binary fractions: 0.1 and
    // 0.2 become 10 + 20 = 30 cents, not 0.30000000000000004.
    const cents = vouchers
      .filter(({ IsTerminalVoucher }) => !IsTerminalVoucher)
      .reduce((sum, { Amount }) => sum + Math.round(Amount * 100), 0);
    // A sum of zero returns before the flag is set, so a later load with free bets can still show
    // the notice.
    if (!cents || this.#noticeShown) return;
    this.#noticeShown = true;
    const { currencySymbol } = this.#globalVars;
    const sum = currencySymbol === '€' ? `${cents / 100}EUR` : `$${cents / 100}`;
    void this.#prompts.confirm({
      headerText: `${sum} ${this.#prompts.text('Freebets Disponibles')}`,
      message: 'Añade cualquier selección para activar<br>¡Buena suerte!',
      backdropDismiss: true,
    });
  }
}
