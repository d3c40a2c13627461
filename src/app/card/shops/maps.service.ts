import { Service } from '@angular/core';
import { defer, finalize, map, Observable } from 'rxjs';
import { bootConfiguration } from '../../core/globals';
import { BaseService } from '../../core/http/base.service';
import { callbackName, jsonpList } from '../../core/http/jsonp-list';
import { get } from '../../core/http/server-request';
import { list, number, withDefault, record, text } from '../../core/read';
import { stringFormat } from '../../core/string-format';
import { Point, readShops, Shop } from './shop';

/** A town or an address. */
export interface Place extends Point {
  readonly name: string;
}

const readPlaces = list(
  record({
    display_name: withDefault(text, ''),
    lat: withDefault(number, NaN),
    lon: withDefault(number, NaN),
  }),
);

/** Loads the operator's shops, and searches for places. */
@Service()
export class MapsService extends BaseService {
  readonly #placeSearch = bootConfiguration().PLACE_SEARCH_URL;
  readonly findsPlaces = Boolean(this.#placeSearch);

  /** The shops of all licences. */
  getPois(): Observable<Shop[]> {
    const request = get('shops', '/cacheservices/home/GetAllShops', { callback: callbackName });
    return defer(() => {
      this.events.publish('loading:start');
      return jsonpList(this.http, this.addressOf(request)).pipe(
        map(readShops),
        finalize(() => this.events.publish('loading:finish')),
      );
    });
  }

  /**
   * Places whose name begins with `name`; empty when the request fails. The service belongs to another company, so it
   * gets no cookies.
   */
  async findPlaces(name: string, country: string): Promise<Place[]> {
    const address = stringFormat(this.#placeSearch ?? '', [encodeURIComponent(name), country]);
    const places = await fetch(address, { credentials: 'omit' })
      .then((reply) => (reply.ok ? reply.json() : []))
      .catch(() => []);
    return readPlaces(places)
      .filter(({ display_name, lat, lon }) => display_name && Number.isFinite(lat + lon))
      .map(({ display_name, lat, lon }) => ({ name: display_name, lat, lng: lon }));
  }
}
