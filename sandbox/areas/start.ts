import { textsOf } from '../texts/texts.ts';
import type { Call, Operations } from '../operator.ts';

function language(call: Call) {
  const code = call.query.languageCode ?? 'es';
  call.session.language = code;
  return { success: true, ...textsOf(code, call.world.texts) };
}

/** What the application asks before its first page. */
export const start: Operations = {
  'GET /tvexonline/home/getFeatures': ({ world }) => world.features,
  'GET /tvexonline/home/GetForbiddenCountry': ({ world }) => world.licence.country,
  /** Any version will do. */
  'GET /CheckReceiveMailMvc/version/minimumRequiredVersion': () => '',
  'GET /tvexonline/home/setlanguagecode': ({ session, query }) => {
    session.language = query.languageCode ?? session.language;
  },
  'GET /tvexonline/home/SetLanguageAndGetResources': language,
  'GET /DynTemplateGen/Api/Resources/SetLanguageAndGetResources': language,
};
