import { readCookie } from '../app/frame/cookies';
import type { BootConfiguration } from '../app/frame/globals';
import { licenceOf } from '../app/frame/licence';
import { pageScripts } from '../app/frame/page-scripts';

/**
 * Asks for what the application can say nothing without, while its script is still on its way. The answers wait for the
 * application's own requests, which must have the same addresses. The texts are returned as well.
 */
export function askAhead(settings: BootConfiguration): Promise<string | undefined> {
  const { DOMAIN, URLBASE, URLBASE_COMMON_API, LICENSE_TYPE, XMLHttpRequest_WITHCREDENTIALS } = settings;
  const answers = (pageScripts.askedAhead = new Map<string, Promise<string | undefined>>());
  const ask = (address: string) => {
    const answer = fetch(address, { credentials: XMLHttpRequest_WITHCREDENTIALS ? 'include' : 'same-origin' })
      .then((reply) => (reply.ok ? reply.text() : undefined))
      .catch(() => undefined);
    answers.set(address, answer);
    return answer;
  };
  const language = readCookie('idioma') || licenceOf(LICENSE_TYPE).language;
  const resources = URLBASE_COMMON_API ? `${DOMAIN}${URLBASE_COMMON_API}Resources/` : `${URLBASE}home/`;
  const texts = ask(`${resources}SetLanguageAndGetResources?languageCode=${encodeURIComponent(language)}`);
  void ask(`${URLBASE}home/getFeatures?region=${LICENSE_TYPE}`);
  return texts;
}
