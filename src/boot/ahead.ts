import { readCookie } from '../app/frame/cookies';
import type { BootConfiguration } from '../app/frame/globals';
import { licenceOf } from '../app/frame/licence';

/**
 * Asks for what the application can say nothing without, while its script is still on its way. The browser keeps the
 * answers for the application's own requests, which must have the same addresses.
 */
export function askAhead(settings: BootConfiguration): void {
  const { DOMAIN, URLBASE, URLBASE_COMMON_API, LICENSE_TYPE, XMLHttpRequest_WITHCREDENTIALS } = settings;
  const language = readCookie('idioma') || licenceOf(LICENSE_TYPE).language;
  const resources = URLBASE_COMMON_API ? `${DOMAIN}${URLBASE_COMMON_API}Resources/` : `${URLBASE}home/`;
  const addresses = [
    `${resources}SetLanguageAndGetResources?languageCode=${encodeURIComponent(language)}`,
    `${URLBASE}home/getFeatures?region=${LICENSE_TYPE}`,
  ];
  for (const href of addresses) {
    const crossOrigin = XMLHttpRequest_WITHCREDENTIALS ? 'use-credentials' : 'anonymous';
    document.head.append(
      Object.assign(document.createElement('link'), { rel: 'preload', as: 'fetch', crossOrigin, href }),
    );
  }
}
