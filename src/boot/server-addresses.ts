/** Default addresses of the operator's servers, on the operator's own site, for those that `config.js` leaves out. */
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
