import {
  afterNextRender,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import * as leaflet from 'leaflet';
import { bootConfiguration } from '../../core/globals';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import type { Point, Shop } from './shop';

/** The position and zoom level to show, and the shop whose popup is open. */
export interface MapView {
  readonly center: Point;
  readonly zoom: number;
  readonly shop?: Shop;
}

/** The visible part of the map. */
export interface Area {
  contains(point: Point): boolean;
}

/** The anchor is the lower end of the pin. */
const pin = (name: string) =>
  leaflet.icon({ iconUrl: `assets/img/${name}.png`, iconSize: [30, 30], iconAnchor: [15, 30] });
const pins = { shop: pin('poi1'), online: pin('poi2') };

/**
 * A map with the shops and the customer's position. Only this file uses the map library. The pins can't be focused:
 * users of a keyboard or a screen reader have the list of shops, and can move the map with the arrow keys.
 */
@Component({
  selector: 'shop-map',
  imports: [TolvanIcon, TranslatePipe],
  encapsulation: ViewEncapsulation.None,
  template: `
    <div #container role="region" [attr.aria-label]="'uPLocal' | translate"></div>
    <div class="zoom card rows">
      <button type="button" class="icon-button" [attr.aria-label]="'zoomIn' | translate" (click)="zoom(1)">
        <tolvan-icon name="add" />
      </button>
      <button type="button" class="icon-button" [attr.aria-label]="'zoomOut' | translate" (click)="zoom(-1)">
        <tolvan-icon name="remove" />
      </button>
    </div>
  `,
  styleUrl: './shop-map.css',
})
export class ShopMap {
  readonly #texts = inject(Texts);
  readonly #map = signal<leaflet.Map | undefined>(undefined);
  /** Created once for each shop, when it first becomes visible. */
  readonly #markers = new Map<Shop, leaflet.Marker>();
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');

  readonly view = input.required<MapView>();
  readonly shops = input.required<readonly Shop[]>();
  readonly position = input<Point>();
  /** Emits after each movement of the map. */
  readonly areaChange = output<Area>();

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const map = this.#createMap(this.container().nativeElement);
      // A hidden page has the width 0, which must not change the map's view.
      const observer = new ResizeObserver(([{ contentRect }]) => contentRect.width && map.invalidateSize());
      observer.observe(map.getContainer());
      destroyed.onDestroy(() => {
        observer.disconnect();
        map.remove();
      });
      this.#map.set(map);
    });
    effect(() => this.#show(this.view()));
    effect(() => this.#showMarkers(this.shops()));
    effect((onCleanup) => {
      const [map, position] = [this.#map(), this.position()];
      if (!map || !position) return;
      const icon = leaflet.divIcon({ className: 'your-position', iconSize: [18, 18] });
      const title = this.#texts.of('yourPosition');
      const marker = leaflet
        .marker(position, { icon, title, interactive: false, keyboard: false })
        .addTo(map);
      onCleanup(() => marker.remove());
    });
  }

  protected zoom(steps: number): void {
    const map = this.#map();
    // The library ignores clicks during an animation.
    map?.setZoom(map.getZoom() + steps, { animate: false });
  }

  #createMap(container: HTMLElement): leaflet.Map {
    const map = leaflet.map(container, { minZoom: 4, maxZoom: 18, zoomControl: false });
    const { MAP_TILES_URL, MAP_CREDITS } = bootConfiguration();
    map.attributionControl.setPrefix(false);
    if (MAP_TILES_URL) leaflet.tileLayer(MAP_TILES_URL, { attribution: MAP_CREDITS }).addTo(map);
    return map.on('moveend', () => this.areaChange.emit(map.getBounds()));
  }

  #show({ center, zoom, shop }: MapView): void {
    const map = this.#map();
    if (!map) return;
    map.closePopup().setView(center, zoom, { animate: false });
    if (shop) this.#openPopup(shop);
  }

  #showMarkers(shops: readonly Shop[]): void {
    const map = this.#map();
    if (!map) return;
    const shown = new Set(shops);
    for (const [shop, marker] of this.#markers) if (!shown.has(shop)) marker.remove();
    for (const shop of shops) this.#markerOf(shop).addTo(map);
  }

  #markerOf(shop: Shop): leaflet.Marker {
    const existing = this.#markers.get(shop);
    if (existing) return existing;
    const icon = shop.isOnline ? pins.online : pins.shop;
    const marker = leaflet.marker(shop, { icon, title: shop.nomb, alt: shop.nomb, keyboard: false });
    this.#markers.set(
      shop,
      marker.on('click', () => this.#openPopup(shop)),
    );
    return marker;
  }

  /** Shows the shop's name and address above its pin. Replaces an open popup. */
  #openPopup(shop: Shop): void {
    const { nomb, dir, pobl, prov } = shop;
    const name = document.createElement('b');
    name.textContent = nomb.replace('@', '');
    const content = document.createElement('p');
    // Names and addresses are external data, so they are inserted as text, not as HTML.
    content.append(name, `\n\n${dir}\n${pobl || prov}`);
    this.#map()?.openPopup(content, shop, { offset: [0, -24], closeButton: false });
  }
}
