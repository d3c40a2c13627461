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
import { answering, type Answer } from '../answer';
import { payURoads, type Roads } from '../refusal';
import {
  away,
  cardFrame,
  dayAfter,
  inFrame,
  throughBancomer,
  throughPayU,
  type DepositStep,
  type Voucher,
} from './deposit-steps';

/** What the customer has confirmed. */
export interface DepositOrder {
  readonly amount: number;
  /** The number of the identity document, or nothing where none is known. */
  readonly documentNumber: string;
  readonly device: 'pc' | 'cordova' | 'mobile';
}

/** All that differs between the ways to deposit; what customers see of a method comes from the licence's list. */
export interface DepositKind {
  /** Listed only while the servers offer the bank of this code. */
  readonly gate?: string;
  readonly documentNumberRequired?: boolean;
  /** Begins the deposit. */
  readonly start?: (order: DepositOrder) => Operation<Answer<DepositStep>>;
  /** What takes the place of a start. */
  readonly instead?: 'paypal' | 'transfer' | 'shopCode';
  /** Finds a voucher that the customer has yet to pay. */
  readonly openVoucher?: () => Operation<Answer<Voucher>>;
  readonly roads?: Roads;
}

/** A bank or card of one provider, which knows it by a code. */
const bank = (code: string, more: DepositKind = {}): DepositKind => ({
  gate: code,
  start: ({ amount, documentNumber }) =>
    answering(validateDepositOxxoBank(amount, documentNumber, code), inFrame('oxxo')),
  ...more,
});
const documentNumberRequired = { documentNumberRequired: true };

/** A network of shops in Colombia that take cash. */
const cash = (network: 'baloto' | 'efecty' | 'puntored'): DepositKind => ({
  start: ({ amount: wanted }) =>
    answering(validateDepositPayValidaCash(wanted, network), ({ reference, amount }) =>
      reference ? { kind: 'voucher', network, reference, amount, payBefore: dayAfter(30) } : undefined,
    ),
});

const payU = (isPse: boolean): DepositKind => ({
  start: ({ amount, device }) => answering(validatePayUDep(amount, device, isPse), throughPayU),
  roads: payURoads,
});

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

const teleingreso = (amount: number, start?: Date, reference?: string): Voucher | undefined =>
  reference
    ? { kind: 'voucher', network: 'teleingreso', reference, amount, payBefore: dayAfter(15, start) }
    : undefined;

/** By the name under which the lists know them. */
export const depositKinds: Readonly<Partial<Record<string, DepositKind>>> = {
  EPG: { start: ({ amount }) => answering(validateDepositEPG(amount), inFrame('epg')) },
  PAYSAFE: { start: ({ amount }) => answering(validateDepositPAYSAFE(amount), inFrame('paysafe')) },
  SKRILL: { start: ({ amount }) => answering(validateDepositSkrill(amount), inFrame('skrill')) },
  RAPIDTRANSFER: {
    start: ({ amount }) => answering(validateDepositRapidTransfer(amount), inFrame('skrillRapidTransfer')),
  },
  MuchBetter: {
    start: ({ amount }) => answering(validateDepositEPGMuchBetter(amount), inFrame('MuchBetter')),
  },
  AstropayEPG: {
    start: ({ amount }) => answering(validateDepositEPGAstropay(amount), inFrame('astropayepg')),
  },
  TELEPAYCO: { start: ({ amount }) => answering(validateDepositVISA(amount), cardFrame(amount)) },

  Bizum: { start: ({ amount }) => answering(validateDepositBizum(amount), away) },
  NETELLER: { start: ({ amount }) => answering(validateDepositNeteller(amount), away) },
  VisaBancomer: {
    start: ({ amount, device }) => answering(validateBancomerDep(amount, device), throughBancomer),
  },
  PAYU: payU(false),
  PAYUPSE: payU(true),

  OXXOCash: {
    ...documentNumberRequired,
    start: ({ amount, documentNumber }) =>
      answering(validateDepositOxxo(amount, documentNumber), inFrame('oxxo')),
  },
  'OxxoBank-PSE': bank('PC', {
    start: ({ amount, documentNumber }) =>
      answering(validateDepositOxxoBank(amount, documentNumber, 'PC'), away),
  }),
  'OxxoBank-Spei': bank('SE', { ...documentNumberRequired, gate: undefined }),
  'OxxoBank-AmericanExpress': bank('AE', documentNumberRequired),
  'OxxoBank-Paynet': bank('PN', documentNumberRequired),
  'OxxoBank-Todito': bank('TC', documentNumberRequired),
  'OxxoBank-Bancomer': bank('BV', documentNumberRequired),
  'OxxoBank-Banamex': bank('BM', documentNumberRequired),
  'OxxoBank-Santander': bank('SM', documentNumberRequired),
  'OxxoBank-Banorte': bank('BQ', documentNumberRequired),
  'OxxoBank-AztecaBank': bank('AZ', documentNumberRequired),
  'OxxoBank-Visa': bank('VI', documentNumberRequired),
  'OxxoBank-MasterCard': bank('MC', documentNumberRequired),
  'OxxoBank-Baloto': bank('BU'),
  'OxxoBank-AlamacenesExitoBank': bank('EX'),
  'OxxoBank-GanaBank': bank('GG'),
  // These two are offered by one code and paid by another.
  'OxxoBank-GanaCercaBank': bank('GC', { gate: 'GG' }),
  'OxxoBank-Bancolombia': bank('GG', { gate: 'BN' }),
  'OxxoBank-Pagotodo': bank('TP'),
  'OxxoBank-Cucuta': bank('TA'),
  carulla: bank('CR'),

  BALOTO: cash('baloto'),
  EFECTY: cash('efecty'),
  PUNTORED: cash('puntored'),
  TELEINGRESOES: {
    start: ({ amount: wanted }) =>
      answering(createDepositByPaynet(wanted), ({ amount, transactionId }) =>
        teleingreso(amount, undefined, transactionId),
      ),
    openVoucher: () =>
      answering(checkPaynet(), ({ amount, createdon, teleingresoreference }) =>
        teleingreso(amount, serverDate(createdon), teleingresoreference),
      ),
  },
  Paynet: {
    start: ({ amount }) => answering(createOpenPayPaynetDeposit(amount), paynetVoucher),
    openVoucher: () => answering(checkOpenPayPaynetDeposit(), paynetVoucher),
  },

  'TPAGA-DEPOSIT': {
    start: ({ amount }) =>
      answering(validateDepositTpaga(amount), (reply) => {
        const page = away(reply);
        return page && { kind: 'qr', provider: 'Tpaga', payload: page.url, url: page.url };
      }),
  },
  COINSPAID: {
    start: ({ amount }) =>
      answering(validateDepositCoinspaid(amount), ({ address }) =>
        address ? { kind: 'qr', provider: 'Coinspaid', payload: address } : undefined,
      ),
  },

  PAYPAL: { instead: 'paypal' },
  TRANSF: { instead: 'transfer' },
  LOCALTOLVAN: { instead: 'shopCode' },
};
