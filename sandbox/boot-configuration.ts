/*
 * Builds the text of a script that assigns the settings, and optionally the device details, to
 * global variables. Most addresses derive from `origin`, while sign-up and payment settings use
 * the site that `otherSite` returns for it.
 */
import { mapSettings } from './areas/maps.ts';
import { otherSite } from './areas/provider.ts';
import { trackerSettings } from './areas/tracking.ts';
import type { Session } from './sessions.ts';
import type { World } from './world.ts';

/** The `config.js` for this world. In production the operator edits that file. */
export function bootConfigurationScript(world: World, origin: string, session: Session): string {
  const signUpSite = `${otherSite(origin)}/registro/${session.signUpKey}`;
  // The order of the spreads matters: `world.globals` comes last, so a world can override any
  // setting above it, including those for maps and tracking.
  const settings = {
    LICENSE_TYPE: world.licence.code,
    DOMAIN: origin,
    TEMPORARY_PROMOTION_URL: `${origin}/campanas/tolvan-ball/`,
    TEMPORARY_PROMOTION_INFO_URL: `${origin}/web/es/tolvan-ball`,
    URLBASE_TOLVAN_EVENT_BUS: `${origin}/eventbus/api`,
    URLBASE_MYBETS: `${origin}/betshub`,
    URLBASE_REGMX: signUpSite,
    URLBASE_REGCONEW: signUpSite,
    CONTACT_CHAT_URL: `${origin}/chat/sdk.js?canal={0}`,
    CONTACT_CHAT_CHANNEL: 'clientes',
    JACKPOT_KIT_URL: `${origin}/jackpots/sdk.js`,
    PAYPAL_SCRIPT_URL: `${origin}/checkout/button.js`,
    SILKS_URL: `${origin}/`,
    LOBBY_JACKPOTS_TICKERS: `${origin}/JackpotServices.AppService/api/NewJackpot/`,
    IMG_STREAMING_URL: `${origin}/imgstream/`,
    WATCHBET_URL: `${origin}/watchbet/`,
    WATCHBET_PARTNER_ID: '1',
    TRUSTED_PAYMENT_ORIGINS: [otherSite(origin)],
    PAYMENT_GATEWAY_ORIGINS: [otherSite(origin)],
    ...mapSettings(origin),
    ...trackerSettings(origin),
    ...world.globals,
  };
  // Without a platform this value is falsy, and the script then leaves `WURFL` unassigned instead
  // of setting it to an empty value.
  const detection = world.platform && {
    form_factor: world.platform,
    complete_device_name: 'Sandbox browser',
  };
  return `globalThis.GLOBALS = ${JSON.stringify(settings)};\n${detection ? `globalThis.WURFL = ${JSON.stringify(detection)};\n` : ''}`;
}
