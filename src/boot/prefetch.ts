import { attempt } from '../app/core/attempt';
import { bannerQuery, homeBanners } from '../app/core/banner-lists';
import { readCookie } from '../app/core/cookies';
import type { BootConfiguration } from '../app/core/globals';
import { parseJsonp } from '../app/core/http/jsonp-list';
import { serverAddress } from '../app/core/http/server-bases';
import { licenceOf } from '../app/core/licence';
import { pageScripts } from '../app/core/page-scripts';

const replies = new Map<string, Promise<string | undefined>>();

function load(address: string, { XMLHttpRequest_WITHCREDENTIALS }: BootConfiguration) {
  const text = fetch(address, { credentials: XMLHttpRequest_WITHCREDENTIALS ? 'include' : 'same-origin' })
    .then((reply) => (reply.ok ? reply.text() : undefined))
    .catch(() => undefined);
  replies.set(address, text);
  return text;
}

/**
 * Requests the texts and feature flags, which the application needs first, while its script is still loading. The
 * application's own requests use these replies if they have the same addresses. Returns the reply with the texts.
 */
export function prefetch(settings: BootConfiguration): Promise<string | undefined> {
  const { DOMAIN, URLBASE, URLBASE_COMMON_API, LICENSE_TYPE } = settings;
  pageScripts.prefetched = replies;
  const language = readCookie('idioma') || licenceOf(LICENSE_TYPE).language;
  const resources = URLBASE_COMMON_API ? `${DOMAIN}${URLBASE_COMMON_API}Resources/` : `${URLBASE}home/`;
  const texts = load(
    `${resources}SetLanguageAndGetResources?languageCode=${encodeURIComponent(language)}`,
    settings,
  );
  void load(`${URLBASE}home/getFeatures?region=${LICENSE_TYPE}`, settings);
  return texts;
}

/**
 * Prefetches the banners, the largest part of the home page, on which most visits begin. Runs after the platform is
 * detected, since the list depends on it.
 */
export function prefetchBanners(settings: BootConfiguration): void {
  if (!/^(#\/?(HomePage.*)?)?$/.test(location.hash)) return;
  const isAnonymous = !readCookie('userTolvan');
  const query = bannerQuery(homeBanners(settings.PLATFORM === 'Desktop'), settings.LICENSE_TYPE, isAnonymous);
  const values = Object.entries(query).map(([name, value]) => `${name}=${value}`);
  const list = load(`${serverAddress('banners')}?${values.join('&')}`, settings);
  // Waits until the application's script has been loaded, since the picture would take bandwidth from it.
  const script = document.querySelector('link[rel=modulepreload]');
  script?.addEventListener('load', () => void list.then(loadFirstPicture), { once: true });
}

function loadFirstPicture(list?: string): void {
  const banners = attempt(() => new DOMParser().parseFromString(parseJsonp(list!), 'text/xml'));
  const picture = banners?.querySelector('banner[imagen]')?.getAttribute('imagen');
  if (picture) Object.assign(new Image(), { fetchPriority: 'high', src: picture });
}
