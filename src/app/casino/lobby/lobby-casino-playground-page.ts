/*
 * Adapts the common lobby to slots, casino and video bingo, which differ here in their banners and
 * title. Loading, selection and the start of games come from the base class, whose fields are set
 * before the ones below are initialised. The fields here rely on that order, as they read the game
 * type and the global state.
 */
import { Component, ElementRef, inject, viewChild } from '@angular/core';
import { Events } from '../../core/events';
import { ParseMoney } from '../../core/format/parse-money';
import { LicenseType } from '../../core/licence';
import { TranslatePipe } from '../../core/translate-pipe';
import { ignoreDoubleClickOnPage } from '../../platform/ignore-clicks';
import { CustomSliderComponent } from '../../ui/banners/custom-slider';
import { SbNavbar } from '../../ui/bars/sb-navbar';
import { SbNavbarItem } from '../../ui/bars/sb-navbar-item';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { CasinoBase } from './casino-base';
import { CasinoCardComponent } from './casino-card';
import { CasinoCategorySliderComponent } from './casino-category-slider';
import { LobbyHeaderComponent } from './lobby-header';
import { LobbySearchComponent } from './lobby-search';

/** The names of the banner lists, for phones and for desktops. */
const bannerLibraries: Partial<Record<string, readonly [string, string]>> = {
  casino: ['bannerscasino', 'bannerscasinoPC'],
  bingo: ['BannersVideoBingo', 'BannersVideoBingoPC'],
};
/**
 * Also used for game types without an entry above, such as "slot" and "jackpot".
 */
const slotsBanners = ['bannersslots', 'bannersslotsPC'] as const;

/** The lobby of the slots, the casino or video bingo. */
@Component({
  selector: 'page-lobby-playground',
  imports: [
    CasinoCardComponent,
    CasinoCategorySliderComponent,
    CustomSliderComponent,
    EmptyState,
    LobbyHeaderComponent,
    LobbySearchComponent,
    PageLayout,
    ParseMoney,
    SbNavbar,
    SbNavbarItem,
    TranslatePipe,
  ],
  templateUrl: './lobby-casino-playground-page.html',
  styleUrls: ['../casino-theme.css', './lobby-casino-playground-page.css'],
})
export class LobbyCasinoPlaygroundPage extends CasinoBase {
  /**
   * The flag serves as the index into the pair: false gives 0, the list for phones, and true gives
   * 1, the one for desktops.
   */
  protected readonly bannerLibrary = (bannerLibraries[this.gameType] ?? slotsBanners)[
    Number(this.globalVars.isDesktop)
  ];
  protected readonly showsSession = this.globalVars.licenseType !== LicenseType.Mexico;
  protected readonly placeholders = [1, 2, 3, 4];
  private readonly lobbyRef = viewChild.required<ElementRef<HTMLElement>>('lobbyRef');

  /**
   * Runs once for each page object, not on every return to the lobby; work for each visit belongs
   * in onEnter. The base constructor has already requested the games when the event is published.
   */
  constructor() {
    super();
    inject(Events).publish('start:casino');
  }

  protected get title(): string {
    return { casino: 'Casino', bingo: 'Video Bingo' }[this.gameType] ?? 'Slots';
  }

  /**
   * Replaces the overview of categories with the full list of one, and scrolls to the lobby's
   * element, since the customer may have clicked far down the page. The element is a required view
   * child, so this must not be called before the view exists.
   */
  protected seeAll(category: string): void {
    this.selectCategory(category);
    this.lobbyRef().nativeElement.scrollIntoView();
    // The list appears under the pointer: a double click must not start a game.
    ignoreDoubleClickOnPage();
  }
}
