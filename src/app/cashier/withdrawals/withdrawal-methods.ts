import type { FeatureFlags } from '../../core/features';
import { LicenseType } from '../../core/licence';
import type { WithdrawalMethodEntry } from '../../core/operations/withdrawals';
import { quickAmounts, type PaymentMethod } from '../payment-method';
import { acceptsAmount } from './amount-rules';
import { withdrawalKinds, type WithdrawalKind } from './withdrawal-kinds';

/** A withdrawal method as the customer's licence offers it. */
export interface WithdrawalMethod extends PaymentMethod, WithdrawalKind {
  /** The id of the method in tracking events. */
  readonly className: string;
  /** Methods that this customer can't use are listed, too, and show the reason when chosen. */
  readonly enabled: boolean;
  readonly firstStep: 'amount' | 'form' | 'shopCode';
  /** The server sets the amount, which is unknown before the withdrawal. */
  readonly serverSetsAmount: boolean;
  /** The form lets the customer choose the bank from the server's list. */
  readonly withBankList: boolean;
}

/** Methods with this `number` in the list have no amount step: the customer withdraws the preset amount. */
const presetOnly = 5;

const kinds: Partial<Record<string, WithdrawalKind>> = withdrawalKinds;

/** The methods of a licence's list, in its order, without unknown ones and those with a feature flag that is off. */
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
    const isAccepted = acceptsAmount(rule);
    const amountButtons = entry.amountButtons
      ? quickAmounts(features.amountChargeValues, className === 'PayPalWithDrawal').filter(
          (value) => value >= minDepositAmount && isAccepted(value),
        )
      : [];
    const [lowest] = amountButtons;
    return {
      ...kind,
      ...{ name, image, track, className, amountButtons, maxDepositAmount },
      // The initial amount must be valid.
      amount: isAccepted(amount) ? amount : (lowest ?? amount),
      minDepositAmount: isAccepted(minDepositAmount) ? minDepositAmount : (lowest ?? minDepositAmount),
      enabled: kind.requiresBankAccess ? banksAllowed : entry.enabled,
      firstStep:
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
