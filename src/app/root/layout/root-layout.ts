import { NgComponentOutlet } from '@angular/common';
import { Component, computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { BetSlip } from '../../betslip/screen/bet-slip';
import { injectMustShowSlip } from '../../betslip/screen/slip-visibility';
import { TicketFacade } from '../../betslip/ticket.facade';
import { RouletteMobileComponent } from '../../casino/roulette/roulette-mobile';
import { GlobalVars } from '../../core/global-vars';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { VideoPlayerComponent } from '../../live/video/video-player-view';
import { Alerts } from '../../platform/alerts';
import { Dialogs } from '../../platform/dialogs';
import { LazyParts } from '../../platform/lazy-parts';
import { PageStack } from '../../platform/page-stack';
import { BalancesService } from '../../core/balances.service';
import { RenderWhenIdle } from '../../ui/directives/render-when-idle';
import { SideMenus } from '../../ui/side-menus';
import { SkipLink } from '../../ui/skip-link/skip-link';
import { RouterService } from '../router.service';
import { Section, sectionOf } from '../../platform/route-table';
import { RunningRequests } from '../running-requests';
import { LoadingLayer } from './loading-layer';
import { SideMenu } from './side-menu';

const lazyMenus = new LazyParts(() => import('../menus/side-menu-contents'));

const sectionsWithSports: readonly Section[] = ['sportbook', 'user'];

/** The names of the two menus in tracking events. */
const openedMenus = { left: 'Despliegue menu deportes', right: 'Despliegue menu usuario' };

/** The page stack with the parts around it: menus, bet slip, video and roulette. */
@Component({
  selector: 'root-layout',
  imports: [
    BetSlip,
    RenderWhenIdle,
    LoadingLayer,
    RouletteMobileComponent,
    NgComponentOutlet,
    SideMenu,
    SkipLink,
    TranslatePipe,
    VideoPlayerComponent,
  ],
  host: {
    '(document:keydown.escape)': 'closeMenus()',
    '[class.beside-left]': "menus.asColumns() && menus.isOpen('left')",
    '[class.beside-right]': "menus.asColumns() && (withSlip() || menus.isOpen('right'))",
    '[class.above-slip]': '!menus.asColumns() && withSlip() && slip.ticket.numberOfSelections',
    '[class.below-video]': 'globalVars.videoPlayerWindow',
    '[class.drawer-left]': "menus.drawer() === 'left'",
    '[class.drawer-right]': "menus.drawer() === 'right'",
  },
  templateUrl: './root-layout.html',
  styleUrl: './root-layout.css',
})
export class RootLayout {
  protected readonly globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #stack = inject(PageStack);
  readonly #alerts = inject(Alerts);
  readonly #dialogs = inject(Dialogs);
  readonly #balances = inject(BalancesService);
  protected readonly menus = inject(SideMenus);
  protected readonly requests = inject(RunningRequests);
  protected readonly router = inject(RouterService);
  protected readonly slip = inject(TicketFacade);

  /** A page without a section belongs to that of the page before. */
  readonly #section = linkedSignal<Section | undefined, Section>({
    source: () => sectionOf(this.#stack.top()?.name),
    computation: (section, before) => section ?? before?.value ?? 'sportbook',
  });
  readonly #withSports = computed(
    () => this.menus.asColumns() && sectionsWithSports.includes(this.#section()),
  );
  readonly #slipInSight = injectMustShowSlip();
  protected readonly withSlip = computed(() => {
    if (this.#slipInSight()) return true;
    return this.menus.asColumns() ? this.#section() === 'sportbook' : !this.globalVars.hideBetFooterBar;
  });
  /** On phones, the open bet slip covers the page, with selections or with the result of a bet. */
  protected readonly slipCoversPage = computed(() => {
    const { Opened, isOpen } = this.slip.ticket;
    return !this.menus.asColumns() && this.withSlip() && (Opened || !isOpen);
  });

  protected readonly withRoulette = computed(() => {
    const { features, user, currentPage } = this.globalVars;
    const isPlaying = this.#stack.pages().some(({ name }) => name === 'SlotsGamePage');
    return features.miniRouletteEnabled && user.logged && !isPlaying && currentPage !== 'misApuestasPage';
  });
  protected readonly contents = lazyMenus.inject({ inView: this.menus.asColumns() });

  constructor() {
    effect(() => this.menus.show('left', this.#withSports()));
    let previous: readonly unknown[] = [];
    effect(() => {
      const { entries, isConfirmed } = this.slip.ticket;
      const current = [
        ...entries.map(({ Id }) => Id),
        isConfirmed && 'placed',
        this.slip.overaskActived && 'review',
      ];
      if (current.some((item) => item && !previous.includes(item))) untracked(() => this.#revealSlip());
      previous = current;
    });
    // Pages without the bet slip close it, or "back" would first close a slip that is not visible.
    effect(() => {
      if (!this.withSlip() && this.slip.ticket.Opened)
        untracked(() => this.slip.dispatch({ type: 'TICKET.CLOSE' }));
    });
    this.menus.opened.subscribe((side) => {
      const { currentPage: second } = this.globalVars;
      this.#tracking.event('OpenSportMenu', { second, description: openedMenus[side] });
    });
  }

  /** Closes the menus that the customer has opened. On wide screens, the sports menu belongs to the page and stays. */
  protected closeMenus(): void {
    if (this.#alerts.isOpen() || this.#dialogs.pages().length) return;
    this.#balances.hideBalanceDetails();
    this.menus.closeDrawer('left');
    this.menus.close('right');
  }

  /** On wide screens, the open user menu covers the bet slip, where a new selection or the result of a bet is shown. */
  #revealSlip(): void {
    if (this.menus.asColumns()) this.menus.close('right');
  }
}
