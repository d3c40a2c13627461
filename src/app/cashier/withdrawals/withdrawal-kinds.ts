import type { FeatureFlags } from '../../core/features';
import type { Operation } from '../../core/http/server-request';
import { LicenseType } from '../../core/licence';
import type { TransactionResult } from '../../core/operations/transactions';
import {
  BankTransferDirect24,
  chargeByTransfer,
  checkChargeByTransfer,
  checkCreateChargeByLocalTolvan,
  checkCreateChargeByPaypal,
  checkCreateChargeByTpaga,
  checkCreateChargeByTransfer,
  checkCreateChargeByTransferMX,
  createChargeByCoinspaid,
  createChargeByHalcash,
  createChargeByLocalTolvan,
  createChargeByTpaga,
  createChargeByTransfer,
  createChargeByTransferMx,
  validateWidhdtrawAstropay,
  validateWidhdtrawEPG,
  validateWidhdtrawNeteller,
  validateWidhdtrawSkrill,
  validateWidthrawalEPGMuchBetter,
  type BankTransfer,
  type ProviderCharge,
} from '../../core/operations/withdrawals';
import {
  colombianWalletRule,
  halCashRule,
  payPalRule,
  shopRule,
  tileTransferRule,
  tpagaRule,
  transferRule,
  type AmountRule,
  type RuleSetting,
} from './amount-rules';

/** What the customer has confirmed. Forms fill in what they ask for; the rest stays empty. */
export interface WithdrawalOrder extends BankTransfer {
  /** Where the money waits as cash: the telephone that gets the code, and the code's other half. */
  readonly tlf: string;
  readonly pincode: string;
}

/** All that differs between the ways to withdraw; what customers see of a method comes from the licence's list. */
export interface WithdrawalKind {
  /** Listed only while this flag is on. */
  readonly flag?: keyof FeatureFlags;
  /** Open only to customers whom the server lets withdraw to a bank. */
  readonly asBank?: boolean;
  readonly rule: (setting: RuleSetting) => AmountRule;
  /** What takes the place of a refused amount. */
  readonly fallback: 'minDepositAmount' | 'amount';
  /** What the customer fills in after the amount. */
  readonly form?: 'halcash' | 'transfer' | 'clabe';
  /** The customer enters the address of his wallet beside the amount; the order has it as `account`. */
  readonly toWallet?: boolean;
  /** Tells before the withdrawal what the taxes leave of it, under these licences or all. */
  readonly check?: (order: WithdrawalOrder) => Operation<TransactionResult>;
  readonly checkedIn?: readonly LicenseType[];
  readonly request: (order: WithdrawalOrder) => Operation<ProviderCharge>;
  /** The provider itself answers; with a 'page' the customer goes on there. */
  readonly byProvider?: 'page' | 'wallet';
  /** Without this in the answer the customer can't go on. */
  readonly needs?: 'url' | 'transactionId';
}

const taxed = [LicenseType.Colombia, LicenseType.Mexico];

/** By the name under which the lists know them. */
export const withdrawalKinds = {
  HalCashWithDrawal: {
    flag: 'CobHalCashEnabled',
    rule: halCashRule,
    fallback: 'minDepositAmount',
    form: 'halcash',
    request: ({ amount, tlf, pincode }) => createChargeByHalcash(amount, tlf, pincode),
  },
  BankTransferWithDrawal: {
    asBank: true,
    rule: transferRule,
    fallback: 'minDepositAmount',
    form: 'transfer',
    check: checkChargeByTransfer,
    checkedIn: taxed,
    request: chargeByTransfer,
  },
  ClabeWithDrawal: {
    asBank: true,
    rule: transferRule,
    fallback: 'minDepositAmount',
    form: 'clabe',
    check: checkChargeByTransfer,
    request: ({ amount, details, account, incumbent }) =>
      BankTransferDirect24(amount, details, account, incumbent),
  },
  PayPalWithDrawal: {
    flag: 'CobPayPalEnabled',
    rule: payPalRule,
    fallback: 'minDepositAmount',
    request: ({ amount }) => checkCreateChargeByPaypal(amount),
  },
  EPGMuchBetterWithDrawal: {
    flag: 'EPGMuchBetterWithDrawalEnabled',
    rule: transferRule,
    fallback: 'amount',
    request: ({ amount }) => validateWidthrawalEPGMuchBetter(amount),
  },
  TPagaWithDrawal: {
    flag: 'TpagaPaymentEnabled',
    asBank: true,
    rule: tpagaRule,
    fallback: 'minDepositAmount',
    check: ({ amount }) => checkCreateChargeByTpaga(amount),
    request: ({ amount }) => createChargeByTpaga(amount),
  },
  CoinspaidWithDrawal: {
    rule: transferRule,
    fallback: 'minDepositAmount',
    toWallet: true,
    request: ({ amount, account }) => createChargeByCoinspaid(amount, account),
  },
  LocalWithDrawal: {
    rule: shopRule,
    fallback: 'minDepositAmount',
    check: ({ userName, amount }) => checkCreateChargeByLocalTolvan(userName, amount),
    checkedIn: taxed,
    request: ({ userName, amount }) => createChargeByLocalTolvan(userName, amount),
    needs: 'transactionId',
  },
} satisfies Record<string, WithdrawalKind>;

const { HalCashWithDrawal, BankTransferWithDrawal, PayPalWithDrawal, TPagaWithDrawal } = withdrawalKinds;

const atProvider = (request: (amount: number) => Operation<ProviderCharge>): WithdrawalKind => ({
  rule: payPalRule,
  fallback: 'amount',
  request: ({ amount }) => request(amount),
  byProvider: 'page',
  needs: 'url',
});
const byColombianWallet = (code: string): WithdrawalKind => ({
  rule: colombianWalletRule,
  fallback: 'amount',
  request: ({ amount }) => validateWidhdtrawAstropay(amount, code),
  byProvider: 'wallet',
});

/** The page with the tiles has its own ways to withdraw. */
export const tileKinds = {
  HalCash: HalCashWithDrawal,
  /** The customer chooses the amount in Mexico as well. */
  BankTransfer: {
    ...BankTransferWithDrawal,
    flag: 'CobTransfBancEnabled',
    rule: tileTransferRule,
    check: checkCreateChargeByTransfer,
    request: createChargeByTransfer,
  },
  /** The server sets the amount. */
  BankTransferMX: {
    ...BankTransferWithDrawal,
    flag: 'MexCobTransfBancEnabled',
    form: 'clabe',
    check: checkCreateChargeByTransferMX,
    checkedIn: undefined,
    request: createChargeByTransferMx,
  },
  Paypal: PayPalWithDrawal,
  Tpaga: TPagaWithDrawal,
  EPG: { ...atProvider(validateWidhdtrawEPG), flag: 'EpgCreditCardChargeEnabled' },
  Skrill: { ...atProvider(validateWidhdtrawSkrill), flag: 'APMSKrillChargeEnabled' },
  Neteller: { ...atProvider(validateWidhdtrawNeteller), flag: 'APMNetellerChargeEnabled' },
  Nequi: { ...byColombianWallet('1507'), flag: 'ASXNequiChargeEnabled' },
  Daviplata: { ...byColombianWallet('1551'), flag: 'ASXDaviPlataChargeEnabled' },
} satisfies Record<string, WithdrawalKind>;
