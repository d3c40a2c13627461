import { bootConfiguration } from '../app/frame/globals';

/** Where the operator's servers are when `config.js` doesn't tell: on the operator's own site. */
export function serverAddresses(site: string) {
  return {
    URLBASE: `${site}/tvexonline/`,
    URLBASE_REPORTS: `${site}/tvexonlinereports/`,
    URLBASE_BANNERS: site,
    URLBASE_SHOPS: site,
    URLBASE_COMMON_API: '/DynTemplateGen/Api/',
    URLBASE_TRANSACTIONS_API: '/TransactionApi/',
    URLBASE_VERIDAS_API: `${site}/veridas/`,
    URLBASE_VERIDAS_MODELS: `${site}/deportes/assets/js/veridas/public/models`,
    URLBASE_STREAMING: `${site}/StreamingApi/`,
    URLBASE_USERSERVICE: `${site}/UserServiceApi/`,
    URLBASE_LOGINSERVICES: `${site}/LoginServicesApi`,
    URLBASE_CASINO_BONUSES: `${site}/tvexonlinecasinobonuses`,
    URLBASE_TOLVAN_EVENT_BUS: '',
  };
}

/** Servers that no setting names. */
const others = ['/checkreceivemailmvc', '/cacheservices'];

/** Whether a page of this site gets the answer to this path from a server, not from a file of the application. */
export function isServerPath(path: string): boolean {
  const settings = { ...serverAddresses(location.origin), ...bootConfiguration() };
  const servers = Object.entries(settings)
    .filter(([name]) => /^(URLBASE|LOBBY_JACKPOTS)/.test(name))
    .map(([, address]) => plain(new URL(String(address), location.origin).pathname))
    .filter(Boolean);
  return [...servers, ...others].some((server) => plain(path).startsWith(server));
}

/** The application mixes letter cases and doubles slashes, and some servers have kin whose names only begin like theirs. */
function plain(path: string): string {
  return path.toLowerCase().replace(/\/+/g, '/').replace(/\/$/, '');
}
