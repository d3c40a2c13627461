/*
 * Gives the application its features, its texts and the country of the licence. The chosen
 * language is kept in the session, so a later request for the fail codes can leave it out.
 */
import type { Call, Operations } from '../operator.ts';
import { failCodes, textKeys, textsOf } from '../texts/texts.ts';
import { banners } from './banners.ts';
import { widgetAddresses } from './widgets.ts';

function language(call: Call) {
  // Without a code this operation uses Spanish and stores it, even if the session had another
  // language before.
  const code = call.query.languageCode ?? 'es';
  const { texts, licence } = call.world;
  call.session.language = code;
  return {
    success: true,
    resources: texts === 'keys' ? textKeys : textsOf(code, licence.name),
    failCodes: failCodes(code),
  };
}

/**
 * A language in the request applies to this reply alone; the session keeps its own.
 */
const failureTexts = ({ query, session }: Call) => failCodes(query.languageCode ?? session.language);

/** The operations that the application calls before it shows its first page. */
export const start: Operations = {
  'GET /tvexonline/home/getFeatures': ({ world, origin }) => ({
    ...widgetAddresses(origin),
    EventBusApiUrl: `${origin}/eventbus`,
    ...world.features,
  }),
  'GET /tvexonline/home/GetForbiddenCountry': ({ world }) => world.licence.country,
  'GET /tvexonline/home/setlanguagecode': ({ session, query }) => {
    // A request without a code leaves the language unchanged.
    session.language = query.languageCode ?? session.language;
  },
  'GET /tvexonline/home/SetLanguageAndGetResources': language,
  'GET /DynTemplateGen/Api/Resources/SetLanguageAndGetResources': language,
  'GET /tvexonline/home/GetFailCodes': failureTexts,
  'GET /DynTemplateGen/Api/Resources/GetFailCodes': failureTexts,
  'GET /CheckReceiveMailMvc/version/minimumRequiredVersion': () => '',
  'GET /cacheservices/home/GetSliderImages': banners,
};
