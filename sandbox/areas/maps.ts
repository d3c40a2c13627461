import { shops } from '../maps/shops.ts';
import { drawTile } from '../maps/tiles.ts';
import { towns } from '../maps/towns.ts';
import { Reply } from '../operator.ts';
import type { Call, OperationCall, Operations } from '../operator.ts';
import { searchable } from '../searchable.ts';
import { jsonpReply } from './jsonp.ts';

/** Settings with which the application loads map tiles and searches places on this server. */
export const mapSettings = (origin: string) => ({
  MAP_TILES_URL: `${origin}/maps/tiles/{z}/{x}/{y}`,
  MAP_CREDITS: 'Mapa de muestra',
  PLACE_SEARCH_URL: `${origin}/maps/places?q={0}&countrycodes={1}`,
});

function tile({ rest }: OperationCall): Reply {
  const [zoom, column, row] = rest.split('/').map(Number);
  return new Reply(drawTile(zoom, column, row), { type: 'image/svg+xml', cacheable: true });
}

/** Finds towns with a word that starts with the text, the largest first. */
function places({ query }: Call) {
  const text = ` ${searchable(query.q ?? '').trim()}`;
  return towns
    .filter(({ country }) => country.toLowerCase() === query.countrycodes)
    .filter(({ name }) => ` ${searchable(name)}`.includes(text))
    .sort((one, other) => other.size - one.size)
    .slice(0, 5)
    .map(({ name, region, lat, lng }) => ({
      display_name: name === region ? name : `${name}, ${region}`,
      lat: String(lat),
      lon: String(lng),
    }));
}

function allShops(call: Call): Reply {
  const markers = shops.map(
    ({ name, address, town, lat, lng }) =>
      `<marker><nomb>${name}</nomb><dir>${address}</dir><pobl>${town.name}</pobl><prov>${town.region}</prov>` +
      `<lat>${lat.toFixed(6)}</lat><lng>${lng.toFixed(6)}</lng></marker>`,
  );
  return jsonpReply(call, `<markers>${markers.join('')}</markers>`);
}

/** The operator's shops, and external services for map tiles and place search. */
export const maps: Operations = {
  'GET /cacheservices/home/GetAllShops': allShops,
  'GET /maps/tiles/*': tile,
  'GET /maps/places': places,
};
