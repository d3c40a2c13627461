import type { DepositMethodEntry } from '../../core/operations/deposits';
import { quickAmounts, type PaymentMethod } from '../payment-method';
import { withinLimits } from '../amount-steps';
import { depositKinds, type DepositKind } from './deposit-kinds';

/** A deposit method as the customer's licence offers it. */
export type DepositMethod = PaymentMethod & DepositKind;

/** The methods of a licence's list, in its order, without unknown ones and banks that the servers don't offer. */
export function depositMethods(
  entries: readonly DepositMethodEntry[],
  bankCodes: readonly string[],
  quickAmountsSetting: string | undefined,
): DepositMethod[] {
  return entries.flatMap((entry) => {
    const code = entry.PaymentMethodName;
    const kind = depositKinds[code];
    if (!kind || (kind.requiredBank && !bankCodes.includes(kind.requiredBank))) return [];
    const { Name: name, Image: image, Track: track, amount, minDepositAmount, maxDepositAmount } = entry;
    const offered =
      entry.amountButtons && quickAmountsSetting !== undefined
        ? quickAmounts(quickAmountsSetting, kind.customFlow === 'paypal')
        : (entry.amountButtons ?? []);
    const amountButtons = offered.filter((each) => withinLimits(each, entry) === each);
    return { ...kind, code, name, image, track, amount, minDepositAmount, maxDepositAmount, amountButtons };
  });
}

/** Finds the method that a link or a sign-up names, by its name or code, in any case. */
export function findMethod<Method extends PaymentMethod>(
  name: string | undefined,
  methods: readonly Method[],
): Method | undefined {
  const requested = name?.toLowerCase();
  return methods.find((method) =>
    [method.name, method.code].some((own) => own && own.toLowerCase() === requested),
  );
}

/** The initial amount for a Colombian customer whose link contains one. A `dailyLimit` of 0 or less means no limit. */
export function presetAmount(requested: number, dailyLimit: number): number {
  const limit = dailyLimit > 0 ? dailyLimit : Infinity;
  if (requested > limit) return limit;
  return limit <= 20_000 ? 20_000 : requested;
}
