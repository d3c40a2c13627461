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
  type RuleContext,
} from './amount-rules';

/** The values that the customer has confirmed. Fields that the method's form doesn't have are empty. */
export interface WithdrawalOrder extends BankTransfer {
  /** For HalCash: the phone that receives the code. The cash machine requires the code and `pincode`. */
  readonly tlf: string;
  readonly pincode: string;
}

/** The behaviour of a withdrawal method. Its name, image and amounts come from the licence's list of methods. */
export interface WithdrawalKind {
  /** The method is listed only if this feature flag is on. */
  readonly flag?: keyof FeatureFlags;
  /** The method is enabled only for customers whom the server allows to withdraw to a bank. */
  readonly requiresBankAccess?: boolean;
  readonly rule: (context: RuleContext) => AmountRule;
  /** The amount that replaces an invalid one. */
  readonly fallbackAmount: 'minDepositAmount' | 'amount';
  /** The form after the amount step. */
  readonly form?: 'halcash' | 'transfer' | 'clabe';
  /** The amount step also asks for a wallet address, which is sent as `account`. */
  readonly toWallet?: boolean;
  /** Loads the taxes before the withdrawal, under the `checkedLicences` (default: all). */
  readonly check?: (order: WithdrawalOrder) => Operation<TransactionResult>;
  readonly checkedLicences?: readonly LicenseType[];
  readonly request: (order: WithdrawalOrder) => Operation<ProviderCharge>;
  /** The reply comes from the provider. With 'page', the customer continues on the provider's page. */
  readonly byProvider?: 'page' | 'wallet';
  /** A reply without this field counts as a refusal, since the customer needs it to continue. */
  readonly requiredReplyField?: 'url' | 'transactionId';
}

const taxedLicences = [LicenseType.Colombia, LicenseType.Mexico];

/** By the method's `className` in the licence's list. */
export const withdrawalKinds = {
  HalCashWithDrawal: {
    flag: 'CobHalCashEnabled',
    rule: halCashRule,
    fallbackAmount: 'minDepositAmount',
    form: 'halcash',
    request: ({ amount, tlf, pincode }) => createChargeByHalcash(amount, tlf, pincode),
  },
  BankTransferWithDrawal: {
    requiresBankAccess: true,
    rule: transferRule,
    fallbackAmount: 'minDepositAmount',
    form: 'transfer',
    check: checkChargeByTransfer,
    checkedLicences: taxedLicences,
    request: chargeByTransfer,
  },
  ClabeWithDrawal: {
    requiresBankAccess: true,
    rule: transferRule,
    fallbackAmount: 'minDepositAmount',
    form: 'clabe',
    check: checkChargeByTransfer,
    request: ({ amount, details, account, incumbent }) =>
      BankTransferDirect24(amount, details, account, incumbent),
  },
  PayPalWithDrawal: {
    flag: 'CobPayPalEnabled',
    rule: payPalRule,
    fallbackAmount: 'minDepositAmount',
    request: ({ amount }) => checkCreateChargeByPaypal(amount),
  },
  EPGMuchBetterWithDrawal: {
    flag: 'EPGMuchBetterWithDrawalEnabled',
    rule: transferRule,
    fallbackAmount: 'amount',
    request: ({ amount }) => validateWidthrawalEPGMuchBetter(amount),
  },
  TPagaWithDrawal: {
    flag: 'TpagaPaymentEnabled',
    requiresBankAccess: true,
    rule: tpagaRule,
    fallbackAmount: 'minDepositAmount',
    check: ({ amount }) => checkCreateChargeByTpaga(amount),
    request: ({ amount }) => createChargeByTpaga(amount),
  },
  CoinspaidWithDrawal: {
    rule: transferRule,
    fallbackAmount: 'minDepositAmount',
    toWallet: true,
    request: ({ amount, account }) => createChargeByCoinspaid(amount, account),
  },
  LocalWithDrawal: {
    rule: shopRule,
    fallbackAmount: 'minDepositAmount',
    check: ({ userName, amount }) => checkCreateChargeByLocalTolvan(userName, amount),
    checkedLicences: taxedLicences,
    request: ({ userName, amount }) => createChargeByLocalTolvan(userName, amount),
    requiredReplyField: 'transactionId',
  },
} satisfies Record<string, WithdrawalKind>;

const { HalCashWithDrawal, BankTransferWithDrawal, PayPalWithDrawal, TPagaWithDrawal } = withdrawalKinds;

const providerPage = (request: (amount: number) => Operation<ProviderCharge>): WithdrawalKind => ({
  rule: payPalRule,
  fallbackAmount: 'amount',
  request: ({ amount }) => request(amount),
  byProvider: 'page',
  requiredReplyField: 'url',
});
const colombianWallet = (code: string): WithdrawalKind => ({
  rule: colombianWalletRule,
  fallbackAmount: 'amount',
  request: ({ amount }) => validateWidhdtrawAstropay(amount, code),
  byProvider: 'wallet',
});

/** The methods of the older withdrawals page, by tile. */
export const tileKinds = {
  HalCash: HalCashWithDrawal,
  /** The customer enters the amount, even in Mexico. */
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
    checkedLicences: undefined,
    request: createChargeByTransferMx,
  },
  Paypal: PayPalWithDrawal,
  Tpaga: TPagaWithDrawal,
  EPG: { ...providerPage(validateWidhdtrawEPG), flag: 'EpgCreditCardChargeEnabled' },
  Skrill: { ...providerPage(validateWidhdtrawSkrill), flag: 'APMSKrillChargeEnabled' },
  Neteller: { ...providerPage(validateWidhdtrawNeteller), flag: 'APMNetellerChargeEnabled' },
  Nequi: { ...colombianWallet('1507'), flag: 'ASXNequiChargeEnabled' },
  Daviplata: { ...colombianWallet('1551'), flag: 'ASXDaviPlataChargeEnabled' },
} satisfies Record<string, WithdrawalKind>;
