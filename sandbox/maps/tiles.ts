import { borders, coasts, roads } from './geography.ts';
import type { Position } from './geography.ts';
import { radiusOf, towns } from './towns.ts';
import type { Town } from './towns.ts';

/** The width and height of a tile, in pixels. */
const tileSize = 256;
const equatorKm = 40_075;

/** A position on the map of the world (Web Mercator); both coordinates are from 0 to 1. */
function project({ lat, lng }: Position): readonly [number, number] {
  const north = Math.asinh(Math.tan((lat * Math.PI) / 180));
  return [(lng + 180) / 360, (1 - north / Math.PI) / 2];
}

/** A tile of the world map, which has 2 ** zoom rows and columns. */
class Tile {
  readonly zoom: number;
  readonly #column: number;
  readonly #row: number;

  constructor(zoom: number, column: number, row: number) {
    this.zoom = zoom;
    this.#column = column;
    this.#row = row;
  }

  at(place: Position): readonly [number, number] {
    const [x, y] = project(place);
    const tiles = 2 ** this.zoom;
    return [(x * tiles - this.#column) * tileSize, (y * tiles - this.#row) * tileSize];
  }

  path(places: readonly Position[]): string {
    return `M${places.map((place) => this.at(place).map((part) => part.toFixed(1))).join('L')}`;
  }

  /** Converts a distance at a place to pixels. */
  length(kilometres: number, { lat }: Position): number {
    return ((kilometres / equatorKm) * tileSize * 2 ** this.zoom) / Math.cos((lat * Math.PI) / 180);
  }

  isNear(place: Position, pixels: number): boolean {
    return this.at(place).every((part) => part > -pixels && part < tileSize + pixels);
  }
}

/** Draws the streets of a town as a rotated grid, in which every fourth street is wide. */
function streets(tile: Tile, town: Town): string {
  const radiusInKm = radiusOf(town);
  const radius = tile.length(radiusInKm, town);
  if (radius < 4 || !tile.isNear(town, radius)) return '';
  const [x, y] = tile.at(town);
  const ground = `<circle r="${radius.toFixed(1)}" fill="#e4e1da"/>`;
  const lines = (spacing: number, width: number) => {
    const count = Math.floor(radiusInKm / spacing);
    const steps = Array.from({ length: 2 * count + 1 }, (_, index) => (index - count) * spacing);
    const path = steps.map((from) => {
      const [across, half] = [from, Math.sqrt(radiusInKm ** 2 - from ** 2)].map((part) =>
        tile.length(part, town),
      );
      return `M${across.toFixed(1)} ${(-half).toFixed(1)}v${(2 * half).toFixed(1)}M${(-half).toFixed(1)} ${across.toFixed(1)}h${(2 * half).toFixed(1)}`;
    });
    return `<path d="${path.join('')}" stroke="#fff" stroke-width="${width}"/>`;
  };
  const narrow = tile.zoom >= 13 ? lines(0.2, tile.zoom - 11) : '';
  const wide = tile.zoom >= 11 ? lines(0.8, tile.zoom - 9) : '';
  const turn = (town.name.length * 17) % 60;
  return `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${turn})">${ground}${narrow}${wide}</g>`;
}

/** Draws the name of a town, if the zoom is high enough for its size and no larger town is too close. */
function label(tile: Tile, town: Town): string {
  if (tile.zoom < 9 - 1.5 * town.size || !tile.isNear(town, tileSize)) return '';
  const [x, y] = tile.at(town);
  const isTooClose = (other: Town) => {
    const [otherX, otherY] = tile.at(other);
    return other.size > town.size && Math.abs(otherX - x) < 90 && Math.abs(otherY - y) < 16;
  };
  if (towns.some(isTooClose)) return '';
  return `<text x="${x.toFixed(1)}" y="${y.toFixed(1)}" font-size="${11 + town.size}">${town.name}</text>`;
}

/** Draws a tile with land and sea, borders, main roads, and towns with their streets. */
export function drawTile(zoom: number, column: number, row: number): string {
  const tile = new Tile(zoom, column, row);
  const paths = (lines: readonly (readonly Position[])[]) => lines.map((line) => tile.path(line)).join('');
  const land = coasts.map((coast) => `${tile.path(coast)}Z`).join('');
  const road = `<path d="${paths(roads)}"`;
  const width = Math.max(1, (zoom - 4) / 1.5);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${tileSize}" height="${tileSize}" fill="none" stroke-linejoin="round">
<clipPath id="land"><path d="${land}"/></clipPath><rect width="100%" height="100%" fill="#b9d3e6"/>
<g clip-path="url(#land)"><rect width="100%" height="100%" fill="#f3f1ea"/>
${towns.map((town) => streets(tile, town)).join('')}
${road} stroke="#d9a441" stroke-width="${width + 1.5}"/>${road} stroke="#ffe08a" stroke-width="${width}"/></g>
<path d="${land}" stroke="#8fb3cc"/><path d="${paths(borders)}" stroke="#8a7f9c" stroke-dasharray="6 4"/>
<g font-family="system-ui,sans-serif" font-weight="600" text-anchor="middle" fill="#333b44" stroke="#fff" stroke-width="3" paint-order="stroke">${towns.map((town) => label(tile, town)).join('')}</g></svg>`;
}
