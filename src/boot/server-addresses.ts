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
