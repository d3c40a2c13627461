/*
 * Finds the base address of a server family by reading it from the global state at each call, so a
 * value that is set later still counts. An address that isn't set gives undefined.
 */
import type { GlobalVars } from '../global-vars';

type Base = (state: GlobalVars) => string | undefined;

/** The server families, each with its address in the boot configuration, and the application's own files. */
export const serverBases = {
  main: (state) => state.UrlBase,
  domain: (state) => state.DomainBase,
  transactions: (state) => state.UrlTransactionsApiBase,
  // Derived from the transactions address: only the first "TransactionsApi" in it is replaced, and
  // an address without that text comes back unchanged.
  bizum: (state) => state.UrlTransactionsApiBase?.replace('TransactionsApi', 'TransactionsAPIBizum'),
  userService: (state) => state.UrlUserServiceApiBase,
  login: (state) => state.UrlBaseLoginServices,
  reports: (state) => state.UrlBaseReports,
  casinoBonuses: (state) => state.UrlBaseCasinoBonuses,
  eventBus: (state) => state.UrlBaseTolvanEventBus,
  common: (state) => state.UrlCommonApiBase,
  streaming: (state) => state.UrlStreamingApiBase,
  veridas: (state) => state.UrlVeridasApiBase,
  betsHub: (state) => state.UrlBaseBettingServiceHub,
  jackpots: (state) => state.lobbyJackpotsTickersUrl,
  shops: (state) => state.UrlBaseShops,
  banners: (state) => state.urlBaseBanners,
  application: () => '',
} satisfies Record<string, Base>;

/**
 * Follows the keys above, since satisfies keeps them as literal names.
 */
export type ServerBase = keyof typeof serverBases;
