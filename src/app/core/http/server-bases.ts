import { bootConfiguration, type BootConfiguration } from '../globals';

type Base = (boot: BootConfiguration) => string | undefined;

/** A base whose setting is a path on `DOMAIN`. */
const onSite =
  (path: 'URLBASE_TRANSACTIONS_API' | 'URLBASE_COMMON_API'): Base =>
  ({ DOMAIN, [path]: part }) =>
    part && DOMAIN + part;
const transactions = onSite('URLBASE_TRANSACTIONS_API');

/** The base addresses of the operator's servers, from the boot configuration, and of the application's own files. */
const serverBases = {
  main: (boot) => boot.URLBASE,
  domain: (boot) => boot.DOMAIN,
  transactions,
  bizum: (boot) => transactions(boot)?.replace('TransactionsApi', 'TransactionsAPIBizum'),
  userService: (boot) => boot.URLBASE_USERSERVICE,
  login: (boot) => boot.URLBASE_LOGINSERVICES,
  reports: (boot) => boot.URLBASE_REPORTS,
  casinoBonuses: (boot) => boot.URLBASE_CASINO_BONUSES,
  eventBus: (boot) => boot.URLBASE_TOLVAN_EVENT_BUS,
  common: onSite('URLBASE_COMMON_API'),
  streaming: (boot) => boot.URLBASE_STREAMING,
  veridas: (boot) => boot.URLBASE_VERIDAS_API,
  betsHub: (boot) => boot.URLBASE_MYBETS,
  jackpots: (boot) => boot.LOBBY_JACKPOTS_TICKERS,
  shops: (boot) => boot.URLBASE_SHOPS,
  banners: (boot) => `${boot.URLBASE_BANNERS}/cacheservices/home/GetSliderImages`,
  application: () => '',
} satisfies Record<string, Base>;

export type ServerBase = keyof typeof serverBases;

/** The base address; empty if the operator has no such server. */
export const serverAddress = (base: ServerBase): string => serverBases[base](bootConfiguration()) ?? '';

type MoneyTask =
  | 'CRUDoverTransactions'
  | 'ElectronicCardDeposit'
  | 'PointofSaleDeposit'
  | 'WybCardDeposit'
  | 'WybCardPayment';

/** The transactions API if the boot configuration enables it for this task, otherwise the main API. */
export const moneyBase = (task?: MoneyTask): 'transactions' | 'main' =>
  serverAddress('transactions') && (!task || bootConfiguration()[`TRANSAPI_${task}`])
    ? 'transactions'
    : 'main';
