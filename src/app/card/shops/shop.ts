import type { XmlElement } from '../../core/http/xml2json';
import { list, number, withDefault, record, text } from '../../core/read';

/** In degrees. */
export interface Point {
  readonly lat: number;
  readonly lng: number;
}

/** A shop of the operator. The server's fields are: name, address, town and province. */
export interface Shop extends Point {
  readonly nomb: string;
  readonly dir: string;
  readonly pobl: string;
  readonly prov: string;
  /** Whether the shop also serves online customers. The names of these shops contain an "@". */
  readonly isOnline: boolean;
  /** Kilometres from the customer's position, if that is known. */
  readonly distance?: number;
}

const readShop = record({
  nomb: withDefault(text, ''),
  dir: withDefault(text, ''),
  pobl: withDefault(text, ''),
  prov: withDefault(text, ''),
  lat: withDefault(number, NaN),
  lng: withDefault(number, NaN),
});

/** Reads the server's list. Drops shops without a position. */
export function readShops({ markers }: XmlElement): Shop[] {
  const { marker } = Object(markers) as XmlElement;
  return list(readShop)(Array.isArray(marker) ? marker : [marker])
    .filter(({ lat, lng }) => Number.isFinite(lat + lng))
    .map((shop) => ({ ...shop, isOnline: shop.nomb.includes('@') }));
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;
const earthRadiusKm = 6371;

/** The distance along the surface (haversine formula), rounded to ten metres. */
export function getDistanceFromLatLonInKm(lat1: number, lon1: number, lat2: number, lon2: number): number {
  const a =
    Math.sin(radians(lat2 - lat1) / 2) ** 2 +
    Math.cos(radians(lat1)) * Math.cos(radians(lat2)) * Math.sin(radians(lon2 - lon1) / 2) ** 2;
  return Number((2 * earthRadiusKm * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a))).toFixed(2));
}

const byName = (one: Shop, other: Shop) => Number(one.nomb > other.nomb) - Number(one.nomb < other.nomb);

/** Sorts the shops by distance and then by name. Without a position, only by name. */
export function nearestFirst(shops: readonly Shop[], from?: Point): Shop[] {
  const withDistances = shops.map((shop) => ({
    ...shop,
    distance: from && getDistanceFromLatLonInKm(from.lat, from.lng, shop.lat, shop.lng),
  }));
  return withDistances
    .sort(byName)
    .sort((one, other) => (one.distance === undefined ? 0 : one.distance - other.distance!));
}
