import { get, silently, type ServerRequest } from '../http/server-request';
import type { GlobalVars } from '../global-vars';
import { serverAddress } from '../http/server-bases';

/** Texts of one language, by text key or error code. */
export type Texts = Record<string, string>;

interface LanguageReply {
  success: boolean;
  resources: Texts;
  failCodes: Texts;
}

/** Uses the resources API if the operator has one, otherwise the main API, which returns the same texts. */
const resources = <Reply>(name: string, languageCode: string): ServerRequest<Reply> =>
  serverAddress('common')
    ? get('common', `Resources/${name}`, { languageCode })
    : get('main', `home/${name}`, { languageCode });

export const setLanguageCode = (languageCode: string) =>
  silently(get('main', 'home/setlanguagecode', { languageCode }));

export const setLanguageAndGetResources = (languageCode: string) => () =>
  resources<LanguageReply | null>('SetLanguageAndGetResources', languageCode);

export const getFailCodes = () => (state: GlobalVars) =>
  silently(resources<Texts | null>('GetFailCodes', state.Idioma));
