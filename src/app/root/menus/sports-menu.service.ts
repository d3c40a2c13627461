/*
 * Supplies the sports menu with its shortcuts, sports and highlighted sports, and opens a chosen
 * shortcut. Raw lists from the server are kept in signals, and computeds apply the flags and the
 * licence to them, so a changed flag takes effect without a new request. The lists are loaded on a
 * change of language and whenever the left menu opens. Two effects pass the filtered results on to
 * `MenuSportService`.
 */
import { computed, effect, inject, linkedSignal, Service, signal, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { combineLatest, noop } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { withFallback } from '../../core/http/with-fallback';
import { LicenseType } from '../../core/licence';
import * as read from '../../core/read';
import { Texts } from '../../core/texts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { Utils } from '../../core/utils';
import type { C_Sport } from '../../sportsbook/data/catalogue';
import { isForbidden } from '../../sportsbook/data/forbidden-sports';
import { MenuSportService } from '../../sportsbook/data/menu-sport.service';
import { SportService } from '../../sportsbook/data/sport.service';
import { SideMenus } from '../../ui/side-menus';
import { campaigns, openedFromMenu, products, Shortcut } from './shortcuts';

/** The sports and games that the server adds to the menu by flag. */
const readSpecialSport = read.record({
  sport: read.withDefault(read.text, ''),
  icon: read.text,
  idLeagues: read.text,
  sportHandle: read.text,
  countryCode: read.text,
});
const readSpecialGame = read.record({
  gameName: read.withDefault(read.text, ''),
  icon: read.text,
  gameId: read.text,
  gameType: read.text,
});

/** The entries of the sports menu. */
@Service()
export class SportsMenuService {
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  readonly #lists = inject(MenuSportService);
  readonly #tracking = inject(TrackingService);
  readonly #utils = inject(Utils);
  readonly #language = inject(TranslateService);
  readonly #texts = inject(Texts);

  readonly #allSports = signal<readonly C_Sport[]>([]);
  readonly #allHighlights = signal<readonly C_Sport[]>([]);
  /**
   * Doubled slashes in the flag are reduced before parsing: 'img//copa.svg' becomes
   * 'img/copa.svg'.
   */
  readonly #specialSports = this.#listOf(
    () => this.#globalVars.features.righMenuSpecialSport?.replaceAll('//', '/'),
    readSpecialSport,
  );
  readonly #specialGames = this.#listOf(
    () => this.#globalVars.features.rightMenuSpecialGame,
    readSpecialGame,
  );

  /**
   * Special sports and games have no `flag`, so they pass the filter; being listed in their
   * feature text is what switches them on. For Mexico the entry is copied rather than changed,
   * since `products` is a shared constant. Casino, for instance, loses its icon and gets
   * 'headerHome/icon-qov.svg' as its image.
   */
  readonly shortcuts = computed(() =>
    [
      ...products,
      ...this.#specialSports().map(sportShortcut),
      ...this.#specialGames().map(gameShortcut),
      ...campaigns,
    ]
      .filter(({ flag }) => !flag || this.#globalVars.features[flag])
      .map((shortcut) =>
        shortcut.imageInMexico && this.#globalVars.licenseType === LicenseType.Mexico
          ? { ...shortcut, icon: undefined, image: shortcut.imageInMexico }
          : shortcut,
      ),
  );

  /** Sports that the operator hides by feature flag are left out here and in `highlights`. */
  readonly sports = computed(() => {
    const { features, licenseType } = this.#globalVars;
    // A comma-separated list of node ids, compared as exact text: '3,12' marks the sports 3 and
    // 12. Spaces are not trimmed, and without the flag no sport is new.
    const newOnes = features.NewSports?.split(',') ?? [];
    return this.#allSports()
      .filter(({ SportHandle }) => !isForbidden(SportHandle, features))
      .map((sport) => ({
        ...sport,
        isnew: newOnes.includes(String(sport.NodeId)),
        Name:
          sport.Name === 'Cuotas Especiales' && licenseType === LicenseType.Mexico
            ? 'Momios Especiales'
            : sport.Name,
      }));
  });
  /**
   * Highlights are filtered but, unlike `sports`, neither renamed nor marked as new.
   */
  readonly highlights = computed(() => this.#allowedHighlights(this.#allHighlights()));

  constructor() {
    // The server sends the names of the sports in the current language.
    this.#language.onLangChange.subscribe(() => this.#reload());
    // The language may have been chosen before this service was created. That change is not
    // announced again, so the first load has to be started here.
    if (this.#language.getCurrentLang()) this.#reload();
    inject(SideMenus).opened.subscribe((side) => {
      if (side === 'left') this.#reload();
    });
    // Both effects also run before the first reply, so the receiving service must cope with empty
    // lists.
    effect(() => this.#lists.setSports(this.sports()));
    effect(() => (this.#lists.highlightSports = this.highlights()));
  }

  /**
   * The event is built before the navigation, because `location.hash` must still be the address of
   * the page that the customer leaves. Reporting follows the call to `gotoPage`.
   */
  open({ page, params, viewed, tracking }: Shortcut): void {
    const event = tracking?.(location.hash);
    this.#globalVars.rootScope.gotoPage(page, params);
    if (viewed) this.#tracking.view(viewed.name, viewed);
    if (event) this.#tracking.event(event.name, event);
  }

  /**
   * `combineLatest` emits once both requests have delivered. The current highlights are handed
   * over as the fallback for the second request. If an error still arrives, neither signal is
   * written and the menu keeps its lists.
   */
  #reload(): void {
    // Both lists are shown at once, since the highlighted sports would otherwise push the others down.
    combineLatest([
      this.#sports.getSports(),
      this.#sports.getHighlightSports('-1').pipe(withFallback(untracked(this.#allHighlights))),
    ]).subscribe({
      next: ([sports, highlights]) => {
        this.#setSports(sports);
        this.#allHighlights.set(highlights);
      },
      error: noop,
    });
  }

  /**
   * An empty list brings up an error message but is stored all the same, which empties the menu. A
   * sport without a handle is only logged and stays in the list.
   */
  #setSports(sports: readonly C_Sport[]): void {
    if (!sports.length) void this.#utils.showError(this.#texts.of('m_menu_noSport'));
    for (const { Name, SportHandle } of sports) {
      if (!SportHandle) console.warn('sport without SportHandle', Name);
    }
    this.#allSports.set(sports);
  }

  /** Leaves out the boosted odds, which are shown elsewhere. */
  #allowedHighlights(sports: readonly C_Sport[]): C_Sport[] {
    // Only the first match is removed. With 'golf', 'mejora_la_linea' and 'tennis' the index is 1;
    // without a match it is -1, which equals no index, so nothing is dropped here.
    const boosted = sports.findIndex(({ SportHandle }) => SportHandle === 'mejora_la_linea');
    return sports.filter(
      ({ SportHandle }, index) => index !== boosted && !isForbidden(SportHandle, this.#globalVars.features),
    );
  }

  /** Parses a list from a feature flag. The previous list stays if the flag is missing later, or malformed. */
  #listOf<T>(flag: () => string | undefined, readOne: read.Reader<T>) {
    // A plain computed could not do this, as `linkedSignal` hands the computation its own previous
    // value.
    return linkedSignal<string | undefined, readonly T[]>({
      source: flag,
      computation: (text, before) => {
        // On the first run there is no earlier value, so a missing or malformed flag then gives an
        // empty list.
        const previous = before?.value ?? [];
        if (!text) return previous;
        try {
          // Parsing and reading share one `try`, so text that is valid JSON but makes the reader
          // throw also keeps the previous list.
          return read.list(readOne)(JSON.parse(text));
        } catch (error) {
          console.warn('list of the sports menu', error);
          return previous;
        }
      },
    });
  }
}

/**
 * The parameter type comes from the reader, so a field renamed there fails to compile here. The
 * sport's name serves as label, page parameter and description of the event.
 */
function sportShortcut({
  sport,
  icon,
  idLeagues,
  sportHandle,
  countryCode,
}: ReturnType<typeof readSpecialSport>): Shortcut {
  return {
    text: sport,
    image: icon,
    page: 'EventoSpecialPage',
    params: { Name: sport, idLeagues, SportHandle: sportHandle, CountryCode: countryCode },
    tracking: openedFromMenu('AccessToRighMenuSpecialSport', sport),
  };
}

/**
 * Opens the casino lobby with the id of the game in `playgame`. Its events carry 'gamemenu' as
 * `second`, which tells them apart from those of the special sports.
 */
function gameShortcut({ gameName, icon, gameId, gameType }: ReturnType<typeof readSpecialGame>): Shortcut {
  return {
    text: gameName,
    image: icon,
    page: 'LobbyCasinoPlaygroundPage',
    params: { playgame: gameId, gameType },
    tracking: openedFromMenu('AccessToRighMenuSpecialGame', gameName, 'gamemenu'),
  };
}
