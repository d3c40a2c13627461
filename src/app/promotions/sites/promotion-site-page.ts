import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { noop, of } from 'rxjs';
import { trustedOrigins } from '../../core/embedded/trusted-origins';
import { givenAddress } from '../../core/embedded/web-address';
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
import { openOrderedPage } from './ordered-page';
import { operatorsPagesOn, promotionSites } from './promotion-sites';

/** What a site asks for, and under which name it gets the answer. */
export enum PromoIframeAction {
  AvailableBonusRequest = 'AvailableBonusRequest',
  AvailableBonusResponse = 'AvailableBonusResponse',
  PromotionsOptIn = 'PromotionsOptIn',
  PromotionsOptOut = 'PromotionsOptOut',
}

/** Shows the site of a promotion, or the page that it is given, and answers what the operator's sites ask. */
@Component({
  selector: 'promotion-site-page',
  imports: [EmptyState, OtherSite, PageLayout, SiteFrame, UserSectionTitle],
  template: `
    <page-layout>
      <user-section-title header [sectionTitle]="site.title" [press]="site.renews && renew" />
      @if (foreign) {
        <other-site [address]="foreign" />
      } @else if (address(); as address) {
        <site-frame
          #frame
          [address]="address"
          [title]="site.title"
          [trusted]="trusted()"
          [greeting]="trusted().length ? site.greeting : undefined"
          (siteMessage)="site.speaks && answer($event, frame)"
        />
      } @else if (hasNone()) {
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

  protected readonly site = promotionSites[this.#page.name]!;
  protected readonly address = signal<string | undefined>(undefined);
  protected readonly hasNone = signal(false);
  readonly #given = givenAddress(this.#page);
  /** The address of a link, which may lead to any site. */
  readonly #linked = this.#page.isLinked ? this.#given : undefined;
  protected readonly foreign = this.#linked && !isOperators(this.#linked) ? this.#linked : undefined;
  /** The page itself may send messages when the settings or the servers name it, whatever its host. */
  protected readonly trusted = computed(() =>
    this.#linked ? operatorsPagesOn(this.#linked) : [this.address()!],
  );

  constructor() {
    super();
    if (this.foreign) return;
    const address = this.#given ? of(this.#given) : this.site.address(this.#globalVars, this.#users);
    address.pipe(takeUntilDestroyed()).subscribe({
      next: (known) => {
        this.address.set(known);
        this.hasNone.set(!known);
      },
      error: () => this.hasNone.set(true),
    });
    if (this.site.speaks)
      reportEntries('AccessToPromotionPage', { description: 'Acceder a pagina de promociones' });
    if (this.site.renews) whileShown(() => () => this.#bonuses.storeIforiumPromoCookie());
  }

  getTrackingInfo() {
    return this.site.view;
  }

  protected readonly renew = () =>
    this.#globalVars.rootScope.gotoPage(this.#page.name as RouteName, {}, 'push');

  protected answer(message: unknown, frame: SiteFrame): void {
    openOrderedPage(message, this.#globalVars.rootScope);
    const { action, data } = Object(message) as { action?: PromoIframeAction; data: object };
    const reply = (name: PromoIframeAction) => ({
      next: (answer: unknown) => frame.tell({ action: name, data: answer }),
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

const isOperators = (address: string) =>
  operatorsPagesOn(address).length > 0 || trustedOrigins().includes(new URL(address).origin);
