import type { PageName } from '../platform/page-name';
import type { TextKey } from './text-key';

export enum LicenseType {
  Nacional = 0,
  Madrid = 1,
  PaisVasco = 2,
  Extremadura = 3,
  Mexico = 4,
  Colombia = 21,
  Panama = 22,
}

export type OddType = 'dec' | 'fra' | 'ame';

/** The values that differ between the licences. Code only checks `type` where the behaviour differs. */
export interface Licence {
  readonly type: LicenseType;
  readonly language: string;
  readonly oddType: OddType;
  readonly currencyISOCode: string;
  readonly currencySymbol: string;
  readonly currencyLiteral: TextKey;
  /** Whether the currency symbol is shown before an amount. */
  readonly symbolFirst: boolean;
  readonly decimalMark: ',' | '.';
  /** Whether the stake keypad has a decimal key. */
  readonly decimalKey: boolean;
  /** The thousands separator that customers may type, for licences without cents in stakes. */
  readonly thousandsSeparator?: ',' | '.';
  /** The minimum stake of a ticket. */
  readonly minStake: number;
  /** The stakes that the keypad of the bet slip offers as buttons. */
  readonly quickStakes: readonly [number, number];
  /** The names of bets on a runner at the starting price: to win, and to be placed. */
  readonly startingPrices: readonly [win: string, place: string];
  /** The path of the cookie or privacy policy on the operator's site. */
  readonly cookiePolicy: string;
  readonly signUpPage: PageName;
}

const spain: Licence = {
  type: LicenseType.Nacional,
  language: 'es',
  oddType: 'dec',
  currencyISOCode: 'EUR',
  currencySymbol: '€',
  currencyLiteral: 'Euro',
  symbolFirst: false,
  decimalMark: ',',
  decimalKey: true,
  minStake: 0.2,
  quickStakes: [5, 10],
  startingPrices: ['CF', 'GC'],
  cookiePolicy: '/informaci%C3%B3n-legal/politica-de-cookies',
  signUpPage: 'RegistroPage',
};

const licences: Partial<Record<LicenseType, Licence>> = {
  [LicenseType.Mexico]: {
    type: LicenseType.Mexico,
    language: 'es-mx',
    oddType: 'ame',
    currencyISOCode: 'MXN',
    currencySymbol: '$',
    currencyLiteral: 'Pesos',
    symbolFirst: true,
    decimalMark: '.',
    decimalKey: false,
    thousandsSeparator: ',',
    minStake: 10,
    quickStakes: [100, 200],
    startingPrices: ['MF', 'W/P'],
    cookiePolicy: '/informaci%C3%B3n-legal/aviso-de-privacidad',
    signUpPage: 'RegistroMXPage',
  },
  [LicenseType.Colombia]: {
    type: LicenseType.Colombia,
    language: 'es-co',
    oddType: 'dec',
    currencyISOCode: 'COP',
    currencySymbol: '$',
    currencyLiteral: 'Pesos',
    symbolFirst: true,
    decimalMark: ',',
    decimalKey: false,
    thousandsSeparator: '.',
    minStake: 0.2,
    quickStakes: [10000, 20000],
    startingPrices: spain.startingPrices,
    cookiePolicy: '/deportescolombia/#/InfocookiesPage',
    signUpPage: 'RegistroCOPage',
  },
  [LicenseType.Panama]: {
    type: LicenseType.Panama,
    language: 'es-pa',
    oddType: 'dec',
    currencyISOCode: 'USD',
    currencySymbol: '$',
    currencyLiteral: 'Dólar',
    symbolFirst: false,
    decimalMark: ',',
    decimalKey: false,
    minStake: 0.2,
    quickStakes: [10, 20],
    startingPrices: spain.startingPrices,
    cookiePolicy: '/deportespanama/#/InfocookiesPage',
    signUpPage: 'RegistroPAPage',
  },
};

/** Returns the values of a licence. Madrid, other Spanish regions and unknown codes use those of Spain. */
export function licenceOf(type: LicenseType): Licence {
  return licences[type] ?? spain;
}

/** Whether this is the sign-up page of any licence. */
export function isSignUp(page: PageName | undefined): boolean {
  return [spain, ...Object.values(licences)].some(({ signUpPage }) => signUpPage === page);
}

/** Whether this is a licence in Spain. Customer accounts of these are on other servers than the American ones. */
export function isSpanish(type: LicenseType): boolean {
  return ![LicenseType.Colombia, LicenseType.Mexico, LicenseType.Panama].includes(type);
}

const regionNames: Partial<Record<LicenseType, string>> = {
  [LicenseType.Nacional]: 'Nacional',
  [LicenseType.Madrid]: 'Madrid',
  [LicenseType.Mexico]: 'Mexico',
  [LicenseType.PaisVasco]: 'PV',
  [LicenseType.Colombia]: 'Colombia',
  [LicenseType.Panama]: 'Panama',
};

/** The name of a licence on the servers and in the application's data files. */
export function regionNameOf(type: LicenseType): string {
  return regionNames[type] ?? '';
}
