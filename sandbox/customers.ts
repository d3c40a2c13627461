import type { Bettor, Voucher } from './betting/bets.ts';
import { cardNumber, newCard } from './cashier/loyalty-card.ts';
import type { LoyaltyCard } from './cashier/loyalty-card.ts';
import { demoMovements } from './cashier/movements.ts';
import type { Limits, Payer } from './cashier/movements.ts';
import { demoBonuses } from './casino/bonuses.ts';
import type { BonusHolder } from './casino/bonuses.ts';
import type { Gambler } from './casino/sessions.ts';
import { demoSessions } from './casino/demo-sessions.ts';
import type { Licence } from './licences.ts';
import { onlineFreeBets, shopFreeBets } from './earned-free-bets.ts';
import type { EarnedFreeBet } from './earned-free-bets.ts';
import { serverDate } from './server-date.ts';

/** What the customer told about himself, under the names that the servers use. */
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

/** A document that the customer has sent, with the codes that the servers use. */
export interface IdentityDocument {
  type: number;
  face: number;
  status: number;
  name: string;
  reason: string;
  time: number;
}

/** Something that happened to a customer on a server, for the application to report. */
export interface BusEvent {
  id: string;
  eventData: Record<string, unknown>;
}

/** A customer's account, as the operator keeps it. */
export interface Customer extends Bettor, Payer, Gambler, BonusHolder {
  username: string;
  password: string;
  idWYB: number;
  /** The code of the licence that the account belongs to. */
  region: number;
  /** Has accepted what a deposit in Colombia asks for. */
  depositConditions: boolean;
  /** Why the customer can't withdraw to a bank, when he can't. */
  banksRefused: string;
  card?: LoyaltyCard;
  documents: IdentityDocument[];
  /** The promotions in which the customer earns free bets. */
  earning: EarnedFreeBet[];
  /** The free bets wait until the customer has given the code of an SMS. */
  phoneUnconfirmed: boolean;
  /** The promotions that the customer has joined (true) or left. */
  promotions: Record<string, boolean>;
  busEvents: BusEvent[];
  /** Bets on players, which the widget places for the customer. */
  playerBets: { time: number; stake: number; winnings: number }[];
  lastLogin: number;
  lastPassword: number;
  profile: Profile;
  /** The odds changes that the customer takes without being asked. */
  customizations: { AutoAcceptOddUpChanges: boolean; AutoAcceptOddDownChanges: boolean };
  communications: Record<'allowSendPhoneCall' | 'allowSendSMS' | 'allowSendEmail' | 'allowSendFax', boolean>;
  /** Has not yet said whether SMS and e-mail may be sent. */
  activeSmsEmail: boolean;
  /** A change of the limits waits for the customer's word. */
  limitsExpired: boolean;
  /** The limits that the customer has yet to confirm. */
  pendingLimits?: Limits;
  /** Whether the limits may rise above the usual ones: after the test, without it, or not for now. */
  limitsTest: 'REQUIRED' | 'NOT_REQUIRED' | 'NOT_AVAILABLE';
  /** A self-exclusion has ended and waits for the customer's word. */
  selfExclusionEnded: boolean;
  /** Until then the customer keeps himself from playing. */
  excludedUntil?: number;
  /** What the login answers in place of "ok", such as "newtermsandconditions". */
  loginStatus?: string;
  /** The code with which the login is refused, such as 143 for a blocked account. */
  loginError?: number;
  /** What a Madrid account needs, in this order, before it moves to the national licence. */
  migrationSteps: ('terms' | 'document')[];
}

const day = 24 * 60 * 60 * 1000;
/** Before the number of the customer. */
const mobilePrefixes: Record<string, string> = { ES: '600', MX: '5512', CO: '3001', PA: '61' };

const blurredBankProof = (time: number): IdentityDocument => ({
  type: 754310001,
  face: 754310000,
  status: 754310000,
  name: 'banco.jpg',
  reason: 'No se lee el número de cuenta.',
  time,
});

type Own = Partial<Omit<Customer, 'profile'>> & { profile?: Partial<Profile> };

/** An account; what `own` leaves open is as with most customers. */
export function newCustomer(
  username: string,
  idWYB: number,
  licence: Licence,
  now: number,
  own: Own,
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
    // Mexico keeps a part of what is paid out.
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
    ...own,
    balance: (own.balance ?? 100) * unit,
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
      ...own.profile,
    },
  };
}

/** The accounts that every fresh world holds; the README names them. */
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
  const accounts: Record<string, Own> = {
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

/** In the form of the country's identity cards. */
function documentNumber(licence: string, id: string): string {
  if (licence === 'mexico') return `0915${id.padStart(9, '0')}`;
  return licence === 'panama' ? `8-${id.slice(1, 4)}-${id.slice(-4)}` : `${id}00T`;
}
