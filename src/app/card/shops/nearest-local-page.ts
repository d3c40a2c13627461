import { Component, computed, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { from, Observable, tap } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { Texts } from '../../core/texts';
import { BasePage } from '../../core/tracking/base-page';
import { reportEntries } from '../../core/tracking/report-entries';
import { TranslatePipe } from '../../core/translate-pipe';
import { Utils } from '../../core/utils';
import { injectPage } from '../../platform/page';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { TolvanIcon } from '../../ui/icon/icon';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { MapsService } from './maps.service';
import { PlaceSearch } from './place-search';
import { currentPosition } from './position';
import { nearestFirst, Point, Shop } from './shop';
import { Area, MapView, ShopMap } from './shop-map';

/** The initial position of the map, and the country for the search for places. */
interface MapStart {
  readonly codigoPais: string;
  readonly center: Point;
}

const spain: MapStart = { codigoPais: 'es', center: { lat: 40.4378698, lng: -3.8196196 } };
const mapStarts: Partial<Record<LicenseType, MapStart>> = {
  [LicenseType.Mexico]: { codigoPais: 'mx', center: { lat: 19.4326077, lng: -99.13320799999997 } },
  [LicenseType.Colombia]: { codigoPais: 'co', center: { lat: 4.782154, lng: -74.086569 } },
  [LicenseType.Panama]: { codigoPais: 'pa', center: { lat: 8.978766, lng: -79.520991 } },
};

/** The zoom level at which the map shows a few districts of a city. */
const zoom = 12;

/** The operator's shops on a map, and a list of the visible ones. */
@Component({
  selector: 'nearest-local-page',
  imports: [EmptyState, PageLayout, PlaceSearch, ShopMap, TolvanIcon, TranslatePipe, UserSectionTitle],
  host: {
    '(pointerdown)': 'hasInteracted = true',
    '(wheel)': 'hasInteracted = true',
    '(keydown)': 'hasInteracted = true',
  },
  templateUrl: './nearest-local-page.html',
  styleUrl: './nearest-local-page.css',
})
export class NearestLocalPage extends BasePage {
  readonly #maps = inject(MapsService);
  readonly #destroyRef = inject(DestroyRef);
  readonly #texts = inject(Texts);
  readonly #utils = inject(Utils);
  readonly #licence = inject(GlobalVars).licenseType;
  readonly #start = mapStarts[this.#licence] ?? spain;
  private readonly layout = viewChild.required(PageLayout);

  /** Customers in Panama open their account in a shop: the sign-up links to this page. */
  protected readonly isPanamaRegister =
    this.#licence === LicenseType.Panama && Boolean(injectPage<{ register: unknown }>().params.register);
  protected readonly codigoPais = this.#start.codigoPais;
  protected readonly findsPlaces = this.#maps.findsPlaces;

  protected readonly view = signal<MapView>({ center: this.#start.center, zoom });
  /** True after the first interaction. From then on, the map doesn't move by itself. */
  protected hasInteracted = false;
  protected readonly locating = signal(false);
  protected readonly area = signal<Area | undefined>(undefined);
  protected readonly position = signal<Point | undefined>(undefined);
  /** All shops, nearest first. */
  readonly #pois = signal<readonly Shop[]>([]);
  /** The shops in the visible area of the map. */
  protected readonly poisActivos = computed(() => this.#pois().filter((shop) => this.area()?.contains(shop)));

  constructor() {
    super();
    reportEntries('AccessLocalTolvan', { description: 'Acceso a consulta locales tolvan' });
    this.#loadPois();
    // On the first visit the browser asks for permission, and the shops are usually loaded before the customer answers.
    this.#getGPS().subscribe(() => {
      if (!this.hasInteracted) this.#sortByDistance();
    });
  }

  getTrackingInfo() {
    return { uri: '/shops', description: 'NearestLocal page' };
  }

  protected clickPoi(shop: Shop): void {
    this.view.set({ center: shop, zoom: 15, shop });
    this.layout().scrollToTop();
  }

  /** Moves the map to the customer's position. */
  protected locate(): void {
    if (this.locating()) return;
    this.locating.set(true);
    this.#getGPS().subscribe(() => {
      this.locating.set(false);
      if (this.position()) this.#sortByDistance();
      else void this.#utils.showMsg(this.#texts.of('positionUnknown'));
    });
  }

  #loadPois(): void {
    this.#maps
      .getPois()
      .pipe(takeUntilDestroyed(this.#destroyRef))
      .subscribe({
        next: (shops) => {
          this.#pois.set(shops);
          this.#sortByDistance();
        },
        error: () => void this.#utils.showError(this.#texts.of('m_menu_serverFail')),
      });
  }

  /** Sorts the shops, and moves the map to the customer's position if it is known. */
  #sortByDistance(): void {
    const position = this.position();
    this.#pois.update((shops) => nearestFirst(shops, position));
    if (position) this.view.set({ center: position, zoom });
  }

  #getGPS(): Observable<Point | undefined> {
    return from(currentPosition()).pipe(
      tap((position) => position && this.position.set(position)),
      takeUntilDestroyed(this.#destroyRef),
    );
  }
}
