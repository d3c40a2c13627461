import type { FeatureFlags } from '../../core/features';
import { moneyText } from '../../core/format/money';
import { licenceOf, LicenseType } from '../../core/licence';
import type { TextKey } from '../../core/text-key';
import type { Message } from '../message';

/** One test of an amount: what makes it fail, and what the customer reads then. */
type Test = readonly [fails: (amount: number, balance: number) => boolean, message: Message];
/** The tests of a method in their order: the first that fails is told. */
export type AmountRule = readonly Test[];

const isZero = (key: TextKey): Test => [(amount) => amount === 0, { key }];
const isNoNumber: Test = [isNaN, { key: 'error_tar_cant_n' }];
const isBelow = (least: number, message: Message): Test => [(amount) => amount < least, message];
const isAbove = (most: number, message: Message): Test => [(amount) => amount > most, message];
const aboveBalance: Message = { key: 'chargeTolvan01' };
const isAboveBalance: Test = [(amount, balance) => amount > balance, aboveBalance];

interface Limits {
  readonly below: Test;
  readonly above: Test;
}
type LimitsByLicence = Partial<Record<LicenseType, Limits>>;

function limits(licence: LicenseType, least: number, most: number): Limits {
  const written = (amount: number) => ` ${moneyText(amount, licenceOf(licence))}`;
  return {
    below: isBelow(least, { key: 'minimumAmount', rest: written(least) }),
    above: isAbove(most, { key: 'maximumAmount', rest: written(most) }),
  };
}
const { Mexico, Colombia, Panama } = LicenseType;

const transferLimits: LimitsByLicence = {
  [Mexico]: limits(Mexico, 300, 100_000),
  [Colombia]: limits(Colombia, 50_000, 30_000_000),
  [Panama]: limits(Panama, 50, 2_000_000),
};
const spanishTransferLimits: Limits = {
  below: isBelow(1, { key: 'error_cob_cant_min20' }),
  above: isAbove(2_000_000, { rest: 'La cantidad máxima es de 2.000.000€.' }),
};

const shopLimits: LimitsByLicence = {
  [Mexico]: limits(Mexico, 10, 99_999_999),
  [Colombia]: limits(Colombia, 30_000, 99_999_999),
  [Panama]: limits(Panama, 1, 2500),
};
const spanishShopLimits: Limits = {
  below: isBelow(1, { key: 'error_dep_cant_min1' }),
  above: isAbove(2500, { key: 'error_dep_cant_maxmoney' }),
};

const isBelow20 = isBelow(20, { key: 'error_cob_cant_min20' });

/** A flag that holds a whole number; a server that sends none leaves the usual one. */
const wholeNumber = (setting: string | undefined, usual: number) => parseInt(setting ?? '', 10) || usual;

/** What the rules depend on beside the amount. */
export interface RuleSetting {
  readonly licenseType: LicenseType;
  readonly features: FeatureFlags;
}

const transferLimitsOf = ({ licenseType }: RuleSetting) =>
  transferLimits[licenseType] ?? spanishTransferLimits;
const withinTransferLimits = ({ below, above }: Limits): AmountRule => [
  isZero('error_tar_cant_r'),
  isNoNumber,
  below,
  isAboveBalance,
  above,
];
export const transferRule = (setting: RuleSetting) => withinTransferLimits(transferLimitsOf(setting));
/** On the page with the tiles, 20 is the least where nobody counts in thousands. */
export const tileTransferRule = (setting: RuleSetting) => {
  const limits = transferLimitsOf(setting);
  const inPesos = [LicenseType.Mexico, LicenseType.Colombia].includes(setting.licenseType);
  return withinTransferLimits(inPesos ? limits : { ...limits, below: isBelow20 });
};

export const shopRule = ({ licenseType }: RuleSetting): AmountRule => {
  const { below, above } = shopLimits[licenseType] ?? spanishShopLimits;
  return [isZero('error_tar_cant_r'), isNoNumber, below, above, isAboveBalance];
};

/** Cash machines pay out notes of 20 and 50, so that 30 can't be made of them. */
export const halCashRule = ({ features }: RuleSetting): AmountRule => {
  const least = wholeNumber(features.HalCashMinAmount, 20);
  const most = wholeNumber(features.HalCashMaxAmount, 600);
  return [
    isZero('error_form_requiered'),
    isNoNumber,
    [(amount) => Math.trunc(amount) < least, { key: 'error_cob_cant_min20' }],
    [
      (amount) => Math.trunc(amount) % 10 !== 0 || Math.trunc(amount) === 30,
      { key: 'error_dep_cant_rule2050' },
    ],
    [(amount) => Math.trunc(amount) >= most, { key: 'error_dep_cant_maxmoney600' }],
    isAboveBalance,
  ];
};

const walletRule = (below: Test) => (): AmountRule => [
  isZero('error_form_requiered'),
  isNoNumber,
  below,
  isAboveBalance,
];
export const payPalRule = walletRule(isBelow20);
/** The text is the same, though the amounts are pesos. */
export const colombianWalletRule = walletRule(isBelow(10_000, { key: 'error_cob_cant_min20' }));

export const tpagaRule = (): AmountRule => {
  const { below, above } = limits(Colombia, 10_000, 1_700_000);
  return [isZero('error_form_requiered'), isNoNumber, below, above, isAboveBalance];
};

/** What is wrong with an amount, as it was entered; nothing when the rule lets it through. */
export function withdrawalAmountFault(
  entered: string | number,
  rule: AmountRule,
  balance: number,
): Message | undefined {
  const written = String(entered).trim();
  if (/\.\d{3}/.test(written)) return { key: 'number_valid' };
  const amount = /^(\d+\.?\d*|\.\d+)?$/.test(written) ? Number(written) : NaN;
  return rule.find(([fails]) => fails(amount, balance))?.[1];
}

/** Whether an amount was refused because of the balance. */
export const isBalanceFault = (fault: Message | undefined) => fault === aboveBalance;

/** Whether the rule lets an amount through for whoever has enough money. */
export const takenBy = (rule: AmountRule) => (amount: number) =>
  !withdrawalAmountFault(amount, rule, Infinity);
