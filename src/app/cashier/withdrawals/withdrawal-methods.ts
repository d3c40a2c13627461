import type { FeatureFlags } from '../../core/features';
import { LicenseType } from '../../core/licence';
import type { WithdrawalMethodEntry } from '../../core/operations/withdrawals';
import { quickAmounts, type PaymentMethod } from '../payment-method';
import { takenBy } from './amount-rules';
import { withdrawalKinds, type WithdrawalKind } from './withdrawal-kinds';

/** A way to withdraw, as the licence offers it. */
export interface WithdrawalMethod extends PaymentMethod, WithdrawalKind {
  /** Tells the kind in tracking. */
  readonly className: string;
  /** Some methods are listed though this customer can't use them. */
  readonly enabled: boolean;
  /** The first step after the choice of the method. */
  readonly begins: 'amount' | 'form' | 'shopCode';
  /** The server decides the amount, and nobody knows it before the withdrawal. */
  readonly serverSetsAmount: boolean;
  /** The form asks for the bank, by the server's list. */
  readonly withBankList: boolean;
}

/** Methods that the lists give this number have no amount step: the customer withdraws their preset amount. */
const presetOnly = 5;

const kinds: Partial<Record<string, WithdrawalKind>> = withdrawalKinds;

/** The methods of a licence's list, in its order, without those that are switched off. */
export function withdrawalMethods(
  entries: readonly WithdrawalMethodEntry[],
  banksAllowed: boolean,
  features: FeatureFlags,
  licence: LicenseType,
): WithdrawalMethod[] {
  return entries.flatMap((entry) => {
    const { name, image, track, className, number, amount, minDepositAmount, maxDepositAmount } = entry;
    const kind: WithdrawalKind | undefined = kinds[className];
    if (!kind || (kind.flag && !features[kind.flag])) return [];
    const inMexico = licence === LicenseType.Mexico;
    const serverSetsAmount = inMexico && kind.form === 'transfer';
    const rule = kind.rule({ licenseType: licence, features });
    const isTaken = takenBy(rule);
    const amountButtons = entry.amountButtons
      ? quickAmounts(features.amountChargeValues, className === 'PayPalWithDrawal').filter(
          (each) => each >= minDepositAmount && isTaken(each),
        )
      : [];
    const [lowest] = amountButtons;
    return {
      ...kind,
      ...{ name, image, track, className, amountButtons, maxDepositAmount },
      // Nobody begins with an amount that is refused.
      amount: isTaken(amount) ? amount : (lowest ?? amount),
      minDepositAmount: isTaken(minDepositAmount) ? minDepositAmount : (lowest ?? minDepositAmount),
      enabled: kind.asBank ? banksAllowed : entry.enabled,
      begins:
        className === 'LocalWithDrawal'
          ? 'shopCode'
          : kind.form && (serverSetsAmount || number === presetOnly)
            ? 'form'
            : 'amount',
      serverSetsAmount,
      withBankList: inMexico && kind.form === 'clabe' && number === 3,
    };
  });
}
