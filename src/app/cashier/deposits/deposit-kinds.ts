/*
 * Defines how each deposit method behaves, keyed by its name in the licence's list. Most entries
 * have a `start` that sends the order and translates the provider's reply into a common
 * `DepositStep`, so the deposit page needs no knowledge of single providers. Replies become a
 * frame, a redirect, a voucher or a QR code. The three entries without `start` name a
 * `customFlow`, which the page handles with separate components. Small factories build the entries
 * that differ only in a code, a network or a flag.
 */
import { serverDate } from '../../core/format/dates';
import type { Operation } from '../../core/http/server-request';
import {
  checkOpenPayPaynetDeposit,
  checkPaynet,
  createDepositByPaynet,
  createOpenPayPaynetDeposit,
  validateBancomerDep,
  validateDepositBizum,
  validateDepositCoinspaid,
  validateDepositEPG,
  validateDepositEPGAstropay,
  validateDepositEPGMuchBetter,
  validateDepositNeteller,
  validateDepositOxxo,
  validateDepositOxxoBank,
  validateDepositPAYSAFE,
  validateDepositPayValidaCash,
  validateDepositRapidTransfer,
  validateDepositSkrill,
  validateDepositTpaga,
  validateDepositVISA,
  validatePayUDep,
  type PaynetVoucher,
} from '../../core/operations/deposits';
import { mapAccepted, type AcceptedOrRefused } from '../accepted-or-refused';
import type { OfferedPayment } from '../payment-method';
import { payURefusalActions, type RefusalActions } from '../refusal';
import {
  redirectStep,
  cardFrame,
  dayAfter,
  frameStep,
  bancomerRedirect,
  payURedirect,
  type DepositStep,
  type Voucher,
} from './deposit-steps';

/** The values that the customer has confirmed. */
export interface DepositOrder {
  /**
   * Providers may answer with an amount of their own, and vouchers show that one.
   */
  readonly amount: number;
  /** The number of the identity document, empty if unknown. */
  readonly documentNumber: string;
  /**
   * Passed on only by the PayU and Bancomer requests.
   */
  readonly device: 'pc' | 'cordova' | 'mobile';
}

/** The behaviour of a deposit method. Its name, image and amounts come from the licence's list of methods. */
export interface DepositKind extends Pick<OfferedPayment, 'isBank'> {
  /** The method is listed only if the servers offer the bank with this code. */
  readonly requiredBank?: string;
  /**
   * Oxxo methods send the document number even without this flag, and it may then be empty.
   */
  readonly documentNumberRequired?: boolean;
  /** Creates the request that starts the deposit. */
  readonly start?: (order: DepositOrder) => Operation<AcceptedOrRefused<DepositStep>>;
  /** For methods without `start`, which have a component of their own. */
  readonly customFlow?: 'paypal' | 'transfer' | 'shopCode';
  /** Loads a voucher that the customer has not paid yet. */
  readonly openVoucher?: () => Operation<AcceptedOrRefused<Voucher>>;
  /**
   * Extra actions for refusals that are specific to the provider.
   */
  readonly refusalActions?: RefusalActions;
}

/** A bank or card of the provider Oxxo, by the provider's code. */
const oxxoBank = (code: string, overrides: DepositKind = {}): DepositKind => ({
  requiredBank: code,
  // The payment uses `code` from the closure, so overriding `requiredBank` changes only when the
  // method is listed. The overrides are spread last and can also replace `start`.
  start: ({ amount, documentNumber }) =>
    mapAccepted(validateDepositOxxoBank(amount, documentNumber, code), frameStep('oxxo')),
  ...overrides,
});
const documentNumberRequired = { documentNumberRequired: true };
const isBank = { isBank: true };
/**
 * Keeps the two flags together for banks that also need the number of the identity document.
 */
const bankWithDocument = { ...isBank, ...documentNumberRequired };

/** A network of shops in Colombia that accept cash. */
const cashNetwork = (network: 'baloto' | 'efecty' | 'puntored'): DepositKind => ({
  // The amount on the voucher comes from the reply, not from the order. A reply without a
  // reference gives undefined, because the customer could not pay with such a voucher.
  start: ({ amount: requested }) =>
    mapAccepted(validateDepositPayValidaCash(requested, network), ({ reference, amount }) =>
      reference ? { kind: 'voucher', network, reference, amount, payBefore: dayAfter(30) } : undefined,
    ),
});

/**
 * PSE and other PayU payments differ only in this flag. Both end in a redirect and share the same
 * actions after a refusal.
 */
const payU = (isPse: boolean): DepositKind => ({
  start: ({ amount, device }) => mapAccepted(validatePayUDep(amount, device, isPse), payURedirect),
  refusalActions: payURefusalActions,
});

/**
 * Serves both a new voucher and one loaded again, since the two requests reply in the same form.
 * The deadline comes from the provider and is empty if the reply has none.
 */
const paynetVoucher = (reply: PaynetVoucher): Voucher | undefined =>
  reply.paynetReference
    ? {
        kind: 'voucher',
        network: 'paynet',
        reference: reply.paynetReference,
        amount: reply.amount,
        payBefore: reply.duedate ?? '',
        barcode: reply.barcodeurl,
      }
    : undefined;

/**
 * The optional `start` is the date from which the 15 days count. It is given only for a voucher
 * loaded again, so that its deadline stays tied to its creation.
 */
const teleingreso = (amount: number, start?: Date, reference?: string): Voucher | undefined =>
  reference
    ? { kind: 'voucher', network: 'teleingreso', reference, amount, payBefore: dayAfter(15, start) }
    : undefined;

/** By the method's `PaymentMethodName` in the licence's list. */
export const depositKinds: Readonly<Partial<Record<string, DepositKind>>> = {
  EPG: { start: ({ amount }) => mapAccepted(validateDepositEPG(amount), frameStep('epg')) },
  PAYSAFE: { start: ({ amount }) => mapAccepted(validateDepositPAYSAFE(amount), frameStep('paysafe')) },
  SKRILL: { start: ({ amount }) => mapAccepted(validateDepositSkrill(amount), frameStep('skrill')) },
  RAPIDTRANSFER: {
    start: ({ amount }) =>
      mapAccepted(validateDepositRapidTransfer(amount), frameStep('skrillRapidTransfer')),
  },
  MuchBetter: {
    start: ({ amount }) => mapAccepted(validateDepositEPGMuchBetter(amount), frameStep('MuchBetter')),
  },
  AstropayEPG: {
    start: ({ amount }) => mapAccepted(validateDepositEPGAstropay(amount), frameStep('astropayepg')),
  },
  TELEPAYCO: { start: ({ amount }) => mapAccepted(validateDepositVISA(amount), cardFrame(amount)) },

  Bizum: { start: ({ amount }) => mapAccepted(validateDepositBizum(amount), redirectStep) },
  NETELLER: { start: ({ amount }) => mapAccepted(validateDepositNeteller(amount), redirectStep) },
  VisaBancomer: {
    // Bancomer has a redirect helper of its own, unlike Bizum and Neteller, which share
    // `redirectStep`.
    start: ({ amount, device }) => mapAccepted(validateBancomerDep(amount, device), bancomerRedirect),
  },
  PAYU: payU(false),
  PAYUPSE: payU(true),

  OXXOCash: {
    ...documentNumberRequired,
    start: ({ amount, documentNumber }) =>
      mapAccepted(validateDepositOxxo(amount, documentNumber), frameStep('oxxo')),
  },
  'OxxoBank-PSE': oxxoBank('PC', {
    // Replaces the usual frame with a redirect. The code has to be repeated because this function
    // doesn't see the parameter of `oxxoBank`. In the next entry, the explicit undefined removes
    // the bank condition, so Spei is listed whatever banks the servers offer.
    start: ({ amount, documentNumber }) =>
      mapAccepted(validateDepositOxxoBank(amount, documentNumber, 'PC'), redirectStep),
  }),
  'OxxoBank-Spei': oxxoBank('SE', { ...documentNumberRequired, requiredBank: undefined }),
  'OxxoBank-AmericanExpress': oxxoBank('AE', documentNumberRequired),
  'OxxoBank-Paynet': oxxoBank('PN', documentNumberRequired),
  'OxxoBank-Todito': oxxoBank('TC', documentNumberRequired),
  'OxxoBank-Bancomer': oxxoBank('BV', bankWithDocument),
  'OxxoBank-Banamex': oxxoBank('BM', bankWithDocument),
  'OxxoBank-Santander': oxxoBank('SM', bankWithDocument),
  'OxxoBank-Banorte': oxxoBank('BQ', bankWithDocument),
  'OxxoBank-AztecaBank': oxxoBank('AZ', bankWithDocument),
  'OxxoBank-Visa': oxxoBank('VI', bankWithDocument),
  'OxxoBank-MasterCard': oxxoBank('MC', bankWithDocument),
  'OxxoBank-Baloto': oxxoBank('BU', isBank),
  'OxxoBank-AlamacenesExitoBank': oxxoBank('EX', isBank),
  'OxxoBank-GanaBank': oxxoBank('GG', isBank),
  // These two have one code in the servers' list of banks, and another one in payments.
  'OxxoBank-GanaCercaBank': oxxoBank('GC', { ...isBank, requiredBank: 'GG' }),
  'OxxoBank-Bancolombia': oxxoBank('GG', { ...isBank, requiredBank: 'BN' }),
  'OxxoBank-Pagotodo': oxxoBank('TP'),
  'OxxoBank-Cucuta': oxxoBank('TA'),
  carulla: oxxoBank('CR'),

  BALOTO: cashNetwork('baloto'),
  EFECTY: cashNetwork('efecty'),
  PUNTORED: cashNetwork('puntored'),
  TELEINGRESOES: {
    // For a new voucher, the transaction id serves as the reference.
    start: ({ amount: requested }) =>
      mapAccepted(createDepositByPaynet(requested), ({ amount, transactionId }) =>
        teleingreso(amount, undefined, transactionId),
      ),
    // A voucher loaded again carries its reference in another field, and its creation date is
    // parsed with `serverDate` for the deadline.
    openVoucher: () =>
      mapAccepted(checkPaynet(), ({ amount, createdon, teleingresoreference }) =>
        teleingreso(amount, serverDate(createdon), teleingresoreference),
      ),
  },
  Paynet: {
    start: ({ amount }) => mapAccepted(createOpenPayPaynetDeposit(amount), paynetVoucher),
    // Reuses `paynetVoucher`, so a voucher opened later looks the same as when it was created.
    openVoucher: () => mapAccepted(checkOpenPayPaynetDeposit(), paynetVoucher),
  },

  'TPAGA-DEPOSIT': {
    // The address of the payment page is used twice: as the content of the QR code for scanning
    // from another screen, and as `url` for opening directly on a mobile device.
    start: ({ amount }) =>
      mapAccepted(validateDepositTpaga(amount), (reply) => {
        const page = redirectStep(reply);
        // If `redirectStep` finds no page, its empty result is passed on instead of a QR code
        // without content.
        return page && { kind: 'qr', provider: 'Tpaga', payload: page.url, url: page.url };
      }),
  },
  COINSPAID: {
    // The code contains the deposit address itself. There is no `url`, so the deposit page goes
    // straight to step 3, on mobile devices too.
    start: ({ amount }) =>
      mapAccepted(validateDepositCoinspaid(amount), ({ address }) =>
        address ? { kind: 'qr', provider: 'Coinspaid', payload: address } : undefined,
      ),
  },

  PAYPAL: { customFlow: 'paypal' },
  TRANSF: { customFlow: 'transfer' },
  LOCALTOLVAN: { customFlow: 'shopCode' },
};
