import type { Bettor, Voucher } from './betting/bets.ts';
import { cardNumber, newCard } from './cashier/loyalty-card.ts';
import type { LoyaltyCard } from './cashier/loyalty-card.ts';
import { demoMovements } from './cashier/movements.ts';
import type { Limits, Payer } from './cashier/movements.ts';
import { demoBonuses } from './casino/bonuses.ts';
import type { BonusHolder } from './casino/bonuses.ts';
import { demoSessions } from './casino/demo-sessions.ts';
import type { Gambler } from './casino/sessions.ts';
import { onlineFreeBets, shopFreeBets } from './earned-free-bets.ts';
import type { EarnedFreeBet } from './earned-free-bets.ts';
import type { Licence } from './licences.ts';
import { serverDate } from './server-date.ts';

/** The customer's personal data, with the field names of the servers. */
export interface Profile {
  Nombre: string;
  PrimerApellido: string;
  SegundoApellido: string;
  /** A server date. */
  FechaNacimiento: string;
  TipoDocumento: string;
  NIF: string;
  Direccion_Correo: string;
  NumMovil: string;
  Direccion: string;
  CodigoPostal: string;
  Profesion: string;
  Otra: string;
  PersonPrp: boolean;
  /** The identity documents have been checked. */
  VerifiDocumental: boolean;
}

/** An uploaded document, with the codes of the servers. */
export interface IdentityDocument {
  type: number;
  face: number;
  status: number;
  name: string;
  reason: string;
  time: number;
}

/** An event of the customer's account that the application still has to report to the trackers. */
export interface BusEvent {
  id: string;
  eventData: Record<string, unknown>;
}

/** A customer's account, as the operator stores it. */
export interface Customer extends Bettor, Payer, Gambler, BonusHolder {
  username: string;
  password: string;
  idWYB: number;
  /** The code of the licence that the account belongs to. */
  region: number;
  /** True when the customer has accepted the conditions of Colombian deposits. */
  depositConditions: boolean;
  /** The reason why the customer can't withdraw to a bank; empty when he can. */
  banksRefused: string;
  card?: LoyaltyCard;
  documents: IdentityDocument[];
  /** The promotions in which the customer earns free bets. */
  earning: EarnedFreeBet[];
  /** Free bets are locked until the customer has entered the code from an SMS. */
  phoneUnconfirmed: boolean;
  /** The promotions that the customer has joined (true) or left. */
  promotions: Record<string, boolean>;
  busEvents: BusEvent[];
  /** Bets on players, which the player-props widget places. */
  playerBets: { time: number; stake: number; winnings: number }[];
  lastLogin: number;
  lastPassword: number;
  profile: Profile;
  /** Odds changes that the customer accepts in advance. */
  customizations: { AutoAcceptOddUpChanges: boolean; AutoAcceptOddDownChanges: boolean };
  communications: Record<'allowSendPhoneCall' | 'allowSendSMS' | 'allowSendEmail' | 'allowSendFax', boolean>;
  /** True until the customer has chosen whether SMS and e-mail may be sent. */
  activeSmsEmail: boolean;
  /** True while a change of the limits waits for the customer's confirmation. */
  limitsExpired: boolean;
  /** The limits that the customer has not confirmed yet. */
  pendingLimits?: Limits;
  /** Whether the limits may rise above the usual ones: after a test, without a test, or not for now. */
  limitsTest: 'REQUIRED' | 'NOT_REQUIRED' | 'NOT_AVAILABLE';
  /** True when a self-exclusion has ended and the customer has not confirmed that yet. */
  selfExclusionEnded: boolean;
  /** The end of the customer's self-exclusion. */
  excludedUntil?: number;
  /** The login status to send in place of "ok", such as "newtermsandconditions". */
  loginStatus?: string;
  /** The error code with which the login is refused, such as 143 for a blocked account. */
  loginError?: number;
  /** The steps that a Madrid account must complete, in this order, before it moves to the national licence. */
  migrationSteps: ('terms' | 'document')[];
}

const day = 24 * 60 * 60 * 1000;
/** The prefix of each country's mobile numbers; the customer's number follows. */
const mobilePrefixes: Record<string, string> = { ES: '600', MX: '5512', CO: '3001', PA: '61' };

const blurredBankProof = (time: number): IdentityDocument => ({
  type: 754310001,
  face: 754310000,
  status: 754310000,
  name: 'banco.jpg',
  reason: 'No se lee el número de cuenta.',
  time,
});

type AccountData = Partial<Omit<Customer, 'profile'>> & { profile?: Partial<Profile> };

/** Creates an account with the usual values, except for those in `data`. */
export function newCustomer(
  username: string,
  idWYB: number,
  licence: Licence,
  now: number,
  data: AccountData,
): Customer {
  const { unit, code: region } = licence;
  return {
    username,
    password: 'demo1234',
    idWYB,
    region,
    movements: demoMovements(now, unit),
    depositConditions: true,
    banksRefused: '',
    // Mexico withholds a tax from withdrawals.
    taxRate: licence.name === 'mexico' ? 0.01 : 0,
    documents: [],
    earning: [],
    phoneUnconfirmed: false,
    promotions: {},
    casinoBonuses: [],
    depositBonus: false,
    signUpBonus: licence.name === 'mexico',
    firstDepositCode: licence.name === 'mexico' ? 'BIENVENIDA' : '',
    busEvents: [],
    bets: [],
    vouchers: [],
    playerBets: [],
    gameSessions: [],
    playedGames: [],
    tournamentPoints: {},
    joinedJackpots: [],
    lastLogin: now - day,
    lastPassword: now - 40 * day,
    customizations: { AutoAcceptOddUpChanges: false, AutoAcceptOddDownChanges: false },
    communications: {
      allowSendPhoneCall: false,
      allowSendSMS: true,
      allowSendEmail: true,
      allowSendFax: false,
    },
    activeSmsEmail: false,
    limits: { day: 600 * unit, week: 1500 * unit, month: 3000 * unit },
    limitsExpired: false,
    limitsTest: 'REQUIRED',
    selfExclusionEnded: false,
    migrationSteps: [],
    ...data,
    balance: (data.balance ?? 100) * unit,
    profile: {
      Nombre: username[0].toUpperCase() + username.slice(1),
      PrimerApellido: 'Robledal',
      SegundoApellido: 'Fuentes',
      FechaNacimiento: serverDate(Date.UTC(1988, idWYB % 12, 1 + (idWYB % 28))),
      TipoDocumento: 'ResidenteDNI',
      NIF: documentNumber(licence.name, String(idWYB)),
      Direccion_Correo: `${username}@correo.example`,
      NumMovil: `${mobilePrefixes[licence.country]}${idWYB}`,
      Direccion: 'Calle del Olmo 12, 3.º B',
      CodigoPostal: '28012',
      Profesion: 'Educación',
      Otra: '',
      PersonPrp: false,
      VerifiDocumental: true,
      ...data.profile,
    },
  };
}

/** The accounts of every new world. The README lists them. */
export function demoCustomers(licence: Licence, now: number): Customer[] {
  const { unit } = licence;
  const raisedLimits: Limits = { day: 1000 * unit, week: 2500 * unit, month: 5000 * unit };
  const vouchers: Voucher[] = [
    {
      code: 'FB10HOLA',
      name: 'Freebet de bienvenida',
      amount: 10 * unit,
      minimumOdds: 1.5,
      expires: now + 7 * day,
    },
    {
      code: 'FB5FUTBOL',
      name: 'Freebet de fútbol',
      amount: 5 * unit,
      minimumOdds: 0,
      expires: now + 2 * day,
    },
  ];
  const accounts: Record<string, AccountData> = {
    lucia: {
      balance: 250,
      card: newCard(cardNumber('13', 500101), '1234', now - 400 * day, 35 * unit),
      earning: shopFreeBets(now, unit),
      gameSessions: demoSessions(now, unit),
    },
    mateo: {
      balance: 4.5,
      profile: { VerifiDocumental: false },
      documents: [blurredBankProof(now - 2 * day)],
      activeSmsEmail: true,
      phoneUnconfirmed: true,
      earning: onlineFreeBets(now, unit),
    },
    carla: {
      balance: 60,
      vouchers,
      earning: onlineFreeBets(now, unit),
      casinoBonuses: demoBonuses(now),
      depositBonus: true,
    },
    bruno: { loginError: 143 },
    nuria: { loginStatus: 'newtermsandconditions' },
    pablo: { loginStatus: 'Newprivacepolitics' },
    hugo: { excludedUntil: now + 30 * day },
    irene: { selfExclusionEnded: true },
    sergio: { limitsExpired: true, pendingLimits: raisedLimits },
    elena: { lastPassword: now - 300 * day },
    marta: { migrationSteps: ['terms', 'document'] },
  };
  return Object.entries(accounts).map(([name, own], index) =>
    newCustomer(name, 500101 + index, licence, now, own),
  );
}

/** An identity number in the format of the country. */
function documentNumber(licence: string, id: string): string {
  if (licence === 'mexico') return `0915${id.padStart(9, '0')}`;
  return licence === 'panama' ? `8-${id.slice(1, 4)}-${id.slice(-4)}` : `${id}00T`;
}
