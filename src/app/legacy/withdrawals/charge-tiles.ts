/*
 * Defines the withdrawal methods of the online page: their numbers, names, images and tracking
 * events, on top of the shared kinds that bring the rules and forms. The static list is filtered
 * once per call by the feature flags and by whether the customer may use PayPal. The resulting
 * tiles serve both as entries in the choice of methods and as the kind that the form receives.
 */
import { tileKinds, type WithdrawalKind } from '../../cashier/withdrawals/withdrawal-kinds';
import type { OfferedPayment } from '../../cashier/payment-method';
import type { GlobalVars } from '../../core/global-vars';
import type { EventName } from '../../core/tracking/event-names';
import type { NamedEvent } from '../../core/tracking/tracking.service';

/** The numbers of the withdrawal methods in links, in cookies and on other pages. */
export enum ChargeType {
  /**
   * The values are written out because they live on in links and cookies. Changing or reusing one
   * would make a stored choice open a different method. The gaps, such as 3 and 8, are not
   * assigned.
   */
  HalCash = 1,
  BankTransfer = 2,
  Paypal = 4,
  BankTransferMX = 5,
  Tpaga = 6,
  EPG = 7,
  Skrill = 9,
  Neteller = 10,
  Nequi = 11,
  Daviplata = 12,
}

/** The properties of a withdrawal method that its form needs. */
export interface ChargeKind extends WithdrawalKind {
  /** The tracking event for quick amounts. Without it the form has none. */
  readonly trackAmount?: EventName;
  /**
   * Hides the method from customers who can't withdraw to PayPal, and is also passed on when the
   * quick amounts are chosen.
   */
  readonly isPayPal?: boolean;
}

/**
 * Joins what the list of methods displays with what the form needs, so a clicked tile can be
 * handed to the form as its kind.
 */
export interface ChargeTile extends OfferedPayment, ChargeKind {
  readonly number: ChargeType;
  /** The tracking event for a sent request. */
  readonly trackSent?: (amount: number) => NamedEvent;
}

/**
 * Takes the fixed parts first and the amount when the request is sent. The name
 * 'AccessToCobWithTpaga' with the info 'Enviar info para Tpaga' and an amount of 50 gives the
 * description 'Enviar info para Tpaga (50)'.
 */
const eventWithAmount =
  (name: EventName, info: string) =>
  (amount: number): NamedEvent => ({ name, description: `${info} (${amount})` });

/**
 * Filtering keeps this order, so moving an entry moves its tile on the page. The shared kind is
 * spread first, so that the properties written after it win. The feature flag that switches a
 * method on is not set here and comes from that kind.
 */
const tiles: readonly ChargeTile[] = [
  {
    ...tileKinds.HalCash,
    number: ChargeType.HalCash,
    name: 'HalCash',
    image: 'halCash',
    track: 'AccessToHalcash',
    trackAmount: 'InsertAmountAutHalCash',
    trackSent: eventWithAmount('AccessToCobWithHalcash', 'Enviar info para Halcash'),
  },
  {
    ...tileKinds.BankTransfer,
    number: ChargeType.BankTransfer,
    name: 'Transferencia',
    image: 'transferLogo',
    track: 'AccessToTransBank',
    trackAmount: 'InsertAmountAutTransf',
    trackSent: eventWithAmount('AccessToCobWithTransfBank', 'Info para transferencia bancaria'),
  },
  {
    ...tileKinds.BankTransferMX,
    number: ChargeType.BankTransferMX,
    name: 'Transferencia',
    image: 'transferLogo',
    track: 'AccessToTransBankMX',
    // The event carries no amount, and without trackAmount the form offers no quick amounts.
    trackSent: () => ({ name: 'AccessToCobWithTransfBankMx' }),
  },
  {
    ...tileKinds.Tpaga,
    number: ChargeType.Tpaga,
    name: 'TPaga',
    image: 'TPagalogo',
    track: 'AccessToTpaga',
    trackSent: eventWithAmount('AccessToCobWithTpaga', 'Enviar info para Tpaga'),
  },
  {
    ...tileKinds.EPG,
    number: ChargeType.EPG,
    name: 'Tarjeta',
    image: 'Visa_epg',
    track: 'AccessToEPG',
    trackAmount: 'InsertAmountAutEPG',
  },
  {
    ...tileKinds.Skrill,
    number: ChargeType.Skrill,
    name: 'Skrill',
    image: 'logo_skrill',
    track: 'AccessToSKrill',
    trackAmount: 'InsertAmountAutSkrill',
  },
  {
    ...tileKinds.Neteller,
    number: ChargeType.Neteller,
    name: 'Neteller',
    image: 'logo_netellerl',
    track: 'AccessToNeteler',
    trackAmount: 'InsertAmountAutNeteller',
  },
  {
    ...tileKinds.Nequi,
    number: ChargeType.Nequi,
    name: 'Nequi',
    image: 'logo_nequi',
    track: 'AccessToNequi',
    trackAmount: 'InsertAmountAutNequi',
  },
  {
    ...tileKinds.Daviplata,
    number: ChargeType.Daviplata,
    name: 'DaviPlata',
    image: 'logo_daviplata',
    track: 'AccessToDaviplata',
    trackAmount: 'InsertAmountAutDaviPlata',
  },
  {
    ...tileKinds.Paypal,
    number: ChargeType.Paypal,
    name: 'PayPal',
    image: 'payPal',
    track: 'AccessToPaypalCob',
    trackAmount: 'InsertAmountAutpAYPALcOB',
    isPayPal: true,
  },
];

/** The enabled withdrawal methods, in the order in which they are shown. */
export const chargeTiles = ({ features }: GlobalVars, paysPayPal: boolean): ChargeTile[] =>
  tiles.filter(({ flag, isPayPal }) => features[flag!] && (paysPayPal || !isPayPal));
