// Loads a JSONP list of another site that does not allow the application to fetch the list (CORS). That site's script
// runs here, in a sandboxed frame without access to the application. The frame sends the list to the application as a
// text. The origin of a sandboxed frame is "null"; with any other origin, nothing is loaded. A window that a sandboxed
// frame has opened has this origin, too, and would show the foreign site under the address of this one. Any site can
// show this page in a frame, so that only scripts of the operator's lists are loaded.
import { bootConfiguration } from '../app/core/globals';

const { DOMAIN, URLBASE_SHOPS, URLBASE_BANNERS } = bootConfiguration();
const originOf = (address: string) => new URL(address, location.href).origin;
const listOrigins = [URLBASE_SHOPS, URLBASE_BANNERS].map((site) =>
  originOf(site || DOMAIN || location.origin),
);
const address = decodeURIComponent(location.hash.slice(1));

if (origin === 'null' && parent !== self && listOrigins.includes(originOf(address))) {
  const send = (list: unknown) => parent.postMessage(list, '*');
  Object.assign(globalThis, { JSONP_CALLBACK: (list: unknown) => send(String(list)) });
  const script = document.createElement('script');
  script.src = address;
  script.onerror = () => send(null);
  document.head.append(script);
}
