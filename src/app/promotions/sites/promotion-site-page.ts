/*
 * Chooses which site a promotion page shows, loads its address and answers the messages that the
 * site sends. An address in the page's parameters takes precedence over the one that the site's
 * entry would load. A linked address outside the operator's origins goes to `other-site` without a
 * message handler, and the constructor stops there. Other addresses go to `site-frame`, whose
 * messages arrive in `onMessage`, where they open a page or start a request whose result is posted
 * back to the same frame.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { noop, of } from 'rxjs';
import { trustedOrigins } from '../../core/embedded/trusted-origins';
import { addressParamOf } from '../../core/embedded/web-address';
import { GlobalVars } from '../../core/global-vars';
import { setPromotionsOptIn, setPromotionsOptOut } from '../../core/operations/promotions';
import { BasePage } from '../../core/tracking/base-page';
import { reportEntries } from '../../core/tracking/report-entries';
import { UserService } from '../../core/user.service';
import { injectPage } from '../../platform/page';
import type { RouteName } from '../../platform/page-name';
import { whileShown } from '../../platform/shown';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { OtherSite } from '../../ui/site-frame/other-site';
import { SiteFrame } from '../../ui/site-frame/site-frame';
import { SlotsBonusesService } from '../slots-bonuses.service';
import { openRequestedPage } from './requested-page';
import { operatorPagesWithOrigin, promotionSites } from './promotion-sites';

/** The requests of a site, and the names of the replies. */
export enum PromoIframeAction {
  AvailableBonusRequest = 'AvailableBonusRequest',
  /**
   * Only the bonus request is answered under a different name. The replies to opting in and out
   * repeat the name of the request.
   */
  AvailableBonusResponse = 'AvailableBonusResponse',
  PromotionsOptIn = 'PromotionsOptIn',
  PromotionsOptOut = 'PromotionsOptOut',
}

/**
 * Shows the site of a promotion, or the address from the parameters, and handles the requests of the operator's sites.
 */
@Component({
  selector: 'promotion-site-page',
  imports: [EmptyState, OtherSite, PageLayout, SiteFrame, UserSectionTitle],
  template: `
    <page-layout>
      <user-section-title header [sectionTitle]="site.title" [onClick]="site.reloads && reload" />
      @if (externalAddress) {
        <other-site [address]="externalAddress" />
      } @else if (address(); as address) {
        <site-frame
          #frame
          [address]="address"
          [title]="site.title"
          [trusted]="trustedAddresses()"
          [initialMessage]="trustedAddresses().length ? site.greeting : undefined"
          (siteMessage)="site.sendsMessages && onMessage($event, frame)"
        />
      } @else if (hasFailed()) {
        <empty-state message="m_menu_serverFail" />
      }
    </page-layout>
  `,
})
export class PromotionSitePage extends BasePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #bonuses = inject(SlotsBonusesService);
  readonly #page = injectPage<{ url: string }>();

  /**
   * Pages that use this component need an entry in `promotionSites`; without one the constructor
   * fails when it reads the site.
   */
  protected readonly site = promotionSites[this.#page.name]!;
  /**
   * Undefined until the address is loaded. The template reads `trustedAddresses` only after that,
   * since without a linked address the list consists of this value.
   */
  protected readonly address = signal<string | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  /**
   * The fields below are derived from this one as they are initialised, so their order matters.
   */
  readonly #givenAddress = addressParamOf(this.#page);
  /** The address from a link, which may be any site. */
  readonly #linkedAddress = this.#page.isLinked ? this.#givenAddress : undefined;
  protected readonly externalAddress =
    this.#linkedAddress && !isOperatorAddress(this.#linkedAddress) ? this.#linkedAddress : undefined;
  /**
   * The addresses whose messages are accepted. An address from a link must belong to the operator; one from the
   * settings or from the servers is trusted on any host.
   */
  protected readonly trustedAddresses = computed(() =>
    this.#linkedAddress ? operatorPagesWithOrigin(this.#linkedAddress) : [this.address()!],
  );

  constructor() {
    super();
    // The rest concerns only the operator's sites: loading an address, reporting the entry and
    // storing the promotion on leaving.
    if (this.externalAddress) return;
    // `of` emits during the subscription, so a given address is already set when the constructor
    // ends.
    const address = this.#givenAddress
      ? of(this.#givenAddress)
      : this.site.address(this.#globalVars, this.#users);
    address.pipe(takeUntilDestroyed()).subscribe({
      next: (loaded) => {
        this.address.set(loaded);
        // An undefined address means that the licence has no such site. It shows the same message
        // as a failed request, instead of an empty page.
        this.hasFailed.set(!loaded);
      },
      error: () => this.hasFailed.set(true),
    });
    if (this.site.sendsMessages)
      reportEntries('AccessToPromotionPage', { description: 'Acceder a pagina de promociones' });
    // The inner function is the one that runs when the customer leaves the page; the outer one
    // only returns it.
    if (this.site.reloads) whileShown(() => () => this.#bonuses.storeIforiumPromoCookie());
  }

  getTrackingInfo() {
    return this.site.view;
  }

  /**
   * Opens the same page again with empty parameters, so an address that this page was opened with
   * is not passed on.
   */
  protected readonly reload = () =>
    this.#globalVars.rootScope.gotoPage(this.#page.name as RouteName, {}, 'push');

  /**
   * Handles two kinds of message: a text with the name of a page, and an object with an `action`.
   * A text has no `action`, so it passes through the switch without effect.
   */
  protected onMessage(message: unknown, frame: SiteFrame): void {
    openRequestedPage(message, this.#globalVars.rootScope);
    // `Object` turns null and undefined into an empty object, which would otherwise make the
    // destructuring throw. The cast checks nothing at run time.
    const { action, data } = Object(message) as { action?: PromoIframeAction; data: object };
    // Builds the observer for a request. A failure is swallowed, so the site gets no reply and
    // must not depend on one.
    const reply = (name: PromoIframeAction) => ({
      next: (result: unknown) => frame.postMessage({ action: name, data: result }),
      error: noop,
    });
    switch (action) {
      case PromoIframeAction.AvailableBonusRequest:
        this.#bonuses.getPlayerAvailableBonuses().subscribe(reply(PromoIframeAction.AvailableBonusResponse));
        break;
      case PromoIframeAction.PromotionsOptIn:
        this.#users.send(setPromotionsOptIn(data)).subscribe(reply(action));
        break;
      case PromoIframeAction.PromotionsOptOut:
        this.#users.send(setPromotionsOptOut(data)).subscribe(reply(action));
        break;
    }
  }
}

/**
 * Compares origins, so the path does not matter. An address that matches only `trustedOrigins` is
 * shown in `site-frame`, but its `trustedAddresses` are empty: its messages are not accepted and
 * it gets no greeting.
 */
const isOperatorAddress = (address: string) =>
  operatorPagesWithOrigin(address).length > 0 || trustedOrigins().includes(new URL(address).origin);
