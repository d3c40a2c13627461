/*
 * Draws the navigation bar of the slots section from a fixed table. The table is filtered by
 * feature flags, and a click passes the page and parameters of an entry to the root scope. The
 * page that contains the header names its own entry, which is then marked as selected.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { FeatureFlags } from '../../core/features';
import { GlobalVars } from '../../core/global-vars';
import type { TextKey } from '../../core/text-key';
import type { PageParams } from '../../platform/page';
import type { PageName } from '../../platform/page-name';
import { SbNavbar } from '../../ui/bars/sb-navbar';
import { SbNavbarItem } from '../../ui/bars/sb-navbar-item';
import type { IconName } from '../../ui/icon/icon-pictures';

type SectionName = 'slots' | 'promo' | 'tournament' | 'casino';

interface SectionEntry {
  readonly name: SectionName;
  readonly key: TextKey;
  readonly icon: IconName;
  /**
   * An entry without a flag is offered in any case; otherwise the feature of this name must be
   * truthy.
   */
  readonly flag?: keyof FeatureFlags;
  readonly page: PageName;
  /**
   * Tells apart entries that lead to the same page: slots and casino both open the lobby and
   * differ only in the game type. That is why the selected entry is found by name and not by page.
   */
  readonly params?: PageParams;
}

/**
 * The order here is the order in the bar, as filtering keeps it. Names must be unique, because the
 * template tracks entries by them.
 */
const entries: readonly SectionEntry[] = [
  {
    name: 'slots',
    key: 'slotheaderAll',
    icon: 'slots',
    page: 'LobbyCasinoPlaygroundPage',
    params: { gameType: 'slot' },
  },
  {
    name: 'promo',
    key: 'slotheaderPromotions',
    icon: 'promocion',
    flag: 'SlotsPromotion',
    page: 'SlotsPromotionsPage',
  },
  {
    name: 'tournament',
    key: 'slotheaderTournament',
    icon: 'tournament',
    flag: 'SlotsTournament',
    page: 'SlotsTournamentPage',
  },
  {
    name: 'casino',
    key: 'slotheaderCasino',
    icon: 'casino',
    flag: 'casinoEnabled',
    page: 'LobbyCasinoPlaygroundPage',
    params: { gameType: 'casino' },
  },
];

/** The navigation bar of the slots section. */
@Component({
  selector: 'slot-header',
  imports: [SbNavbar, SbNavbarItem],
  template: `
    <sb-navbar>
      @for (entry of offered(); track entry.name) {
        <sb-navbar-item
          [label]="entry.key"
          [icon]="entry.icon"
          [selected]="entry.name === currentNavigation()"
          (click)="globalVars.rootScope.gotoPage(entry.page, entry.params)"
        />
      }
    </sb-navbar>
  `,
})
export class SlotHeaderComponent {
  protected readonly globalVars = inject(GlobalVars);
  /** The entry of the current page. */
  readonly currentNavigation = input<SectionName>();

  protected readonly offered = computed(() =>
    entries.filter(({ flag }) => !flag || this.globalVars.features[flag]),
  );
}
