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

/** What differs between the licences as a value. Where behaviour differs, code asks for `type`. */
export interface Licence {
  readonly type: LicenseType;
  readonly language: string;
  readonly oddType: OddType;
  readonly currencyISOCode: string;
  readonly currencySymbol: string;
  readonly currencyLiteral: TextKey;
  /** The currency sign stands in front of an amount. */
  readonly signFirst: boolean;
  readonly decimalMark: ',' | '.';
  /** The stake keypad offers a decimal key. */
  readonly decimalKey: boolean;
  /** Where stakes are whole: what customers type between thousands. Any other mark stands before cents. */
  readonly groupMark?: ',' | '.';
  /** The least stake of a ticket. */
  readonly leastStake: number;
  /** The stakes that the keypad of the bet slip offers at one tap. */
  readonly quickStakes: readonly [number, number];
  /** What bets on a runner at the starting price are called: to win, and to be placed. */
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
  signFirst: false,
  decimalMark: ',',
  decimalKey: true,
  leastStake: 0.2,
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
    signFirst: true,
    decimalMark: '.',
    decimalKey: false,
    groupMark: ',',
    leastStake: 10,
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
    signFirst: true,
    decimalMark: ',',
    decimalKey: false,
    groupMark: '.',
    leastStake: 0.2,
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
    signFirst: false,
    decimalMark: ',',
    decimalKey: false,
    leastStake: 0.2,
    quickStakes: [10, 20],
    startingPrices: spain.startingPrices,
    cookiePolicy: '/deportespanama/#/InfocookiesPage',
    signUpPage: 'RegistroPAPage',
  },
};

/** The record of a licence code; Madrid and codes without a record of their own take the Spanish one. */
export function licenceOf(type: LicenseType): Licence {
  return licences[type] ?? spain;
}

/** A visitor signs up there, under whatever licence. */
export function isSignUp(page: PageName | undefined): boolean {
  return [spain, ...Object.values(licences)].some(({ signUpPage }) => signUpPage === page);
}

/** The licences in Spain keep their customers' accounts elsewhere than the American ones. */
export function isSpanish(type: LicenseType): boolean {
  return ![LicenseType.Colombia, LicenseType.Mexico, LicenseType.Panama].includes(type);
}

const regionWords: Partial<Record<LicenseType, string>> = {
  [LicenseType.Nacional]: 'Nacional',
  [LicenseType.Madrid]: 'Madrid',
  [LicenseType.Mexico]: 'Mexico',
  [LicenseType.PaisVasco]: 'PV',
  [LicenseType.Colombia]: 'Colombia',
  [LicenseType.Panama]: 'Panama',
};

/** The word by which the servers and the shipped data files know a licence. */
export function regionWordOf(type: LicenseType): string {
  return regionWords[type] ?? '';
}
