import type { World } from './world.ts';

/** The boot configuration of this world, as the script that the hosting page runs first. */
export function bootConfigurationScript(world: World, origin: string): string {
  const settings = {
    LICENSE_TYPE: world.licence.code,
    CORDOVA: 0,
    DOMAIN: origin,
    URLBASE: `${origin}/tvexonline/`,
    URLBASE_REPORTS: `${origin}/tvexonlinereports/`,
    URLBASE_BANNERS: origin,
    URLBASE_COMMON_API: '/DynTemplateGen/Api/',
    URLBASE_TRANSACTIONS_API: '/TransactionApi/',
    URLBASE_VERIDAS_API: `${origin}/veridas/`,
    URLBASE_VERIDAS_MODELS: `${origin}/assets/veridas/models`,
    URLBASE_STREAMING: `${origin}/StreamingApi/`,
    URLBASE_USERSERVICE: `${origin}/UserServiceApi/`,
    URLBASE_LOGINSERVICES: `${origin}/LoginServicesApi`,
    URLBASE_CASINO_BONUSES: `${origin}/tvexonlinecasinobonuses`,
    URLBASE_TOLVAN_EVENT_BUS: `${origin}/eventbus/api`,
    URLBASE_MYBETS: `${origin}/betshub`,
    LOBBY_IMAGES: `${origin}/lobby_tiles/`,
    FORBIDDEN_REDIRECT: `${origin}/tvexonline/home/NotAllowedCountry`,
    DEVICE_TYPE: 'web',
    BROWSER: '',
    TK_RT: 3000,
    TK_DESK_RT: 5000,
    LIVE_RT: 5000,
    HOME_RT: 5000,
    TRANSAPI_PointofSaleDeposit: true,
    TRANSAPI_ElectronicCardDeposit: true,
    TRANSAPI_CRUDoverTransactions: true,
    TRANSAPI_WybCardDeposit: true,
    TRANSAPI_WybCardPayment: true,
    ...world.globals,
  };
  const detection = world.platform && {
    form_factor: world.platform,
    complete_device_name: 'Sandbox browser',
  };
  return `globalThis.GLOBALS = ${JSON.stringify(settings)};\n${detection ? `globalThis.WURFL = ${JSON.stringify(detection)};\n` : ''}`;
}
