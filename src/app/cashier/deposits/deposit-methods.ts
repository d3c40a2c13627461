import type { DepositMethodEntry } from '../../core/operations/deposits';
import { quickAmounts, type PaymentMethod } from '../payment-method';
import { withinLimits } from '../amount-steps';
import { depositKinds, type DepositKind } from './deposit-kinds';

/** A way to deposit, as the licence offers it. */
export type DepositMethod = PaymentMethod & DepositKind;

/** The methods of a licence's list, in its order, without those that the servers don't offer. */
export function depositMethods(
  entries: readonly DepositMethodEntry[],
  bankCodes: readonly string[],
  quickAmountsSetting: string | undefined,
): DepositMethod[] {
  return entries.flatMap((entry) => {
    const code = entry.PaymentMethodName;
    const kind = depositKinds[code];
    if (!kind || (kind.gate && !bankCodes.includes(kind.gate))) return [];
    const { Name: name, Image: image, Track: track, amount, minDepositAmount, maxDepositAmount } = entry;
    const offered =
      entry.amountButtons && quickAmountsSetting !== undefined
        ? quickAmounts(quickAmountsSetting, kind.instead === 'paypal')
        : (entry.amountButtons ?? []);
    const amountButtons = offered.filter((each) => withinLimits(each, entry) === each);
    return { ...kind, code, name, image, track, amount, minDepositAmount, maxDepositAmount, amountButtons };
  });
}

/** The method that a link or a sign-up has named. */
export function methodNamed<Method extends PaymentMethod>(
  name: string | undefined,
  methods: readonly Method[],
): Method | undefined {
  const wanted = name?.toLowerCase();
  return methods.find((method) =>
    [method.name, method.code].some((own) => own && own.toLowerCase() === wanted),
  );
}

/** The amount with which a Colombian customer begins who comes with one; he may have no daily limit. */
export function presetAmount(wanted: number, dailyLimit: number): number {
  const limit = dailyLimit > 0 ? dailyLimit : Infinity;
  if (wanted > limit) return limit;
  return limit <= 20_000 ? 20_000 : wanted;
}
