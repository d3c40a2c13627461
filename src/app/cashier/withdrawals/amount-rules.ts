import type { FeatureFlags } from '../../core/features';
import { moneyText } from '../../core/format/money';
import { licenceOf, LicenseType } from '../../core/licence';
import type { TextKey } from '../../core/text-key';
import type { Message } from '../message';

/** One check of an amount, with the message for an amount that fails it. */
type Check = readonly [fails: (amount: number, balance: number) => boolean, message: Message];
/** The checks of a method. Only the message of the first failed check is shown. */
export type AmountRule = readonly Check[];

const isZero = (key: TextKey): Check => [(amount) => amount === 0, { key }];
const isNoNumber: Check = [isNaN, { key: 'error_tar_cant_n' }];
const isBelow = (min: number, message: Message): Check => [(amount) => amount < min, message];
const isAbove = (max: number, message: Message): Check => [(amount) => amount > max, message];
const aboveBalance: Message = { key: 'chargeTolvan01' };
const isAboveBalance: Check = [(amount, balance) => amount > balance, aboveBalance];

interface Limits {
  readonly below: Check;
  readonly above: Check;
}
type LimitsByLicence = Partial<Record<LicenseType, Limits>>;

function limits(licence: LicenseType, min: number, max: number): Limits {
  const formatted = (amount: number) => ` ${moneyText(amount, licenceOf(licence))}`;
  return {
    below: isBelow(min, { key: 'minimumAmount', rest: formatted(min) }),
    above: isAbove(max, { key: 'maximumAmount', rest: formatted(max) }),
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

/** Parses a feature flag that contains a whole number. */
const wholeNumber = (setting: string | undefined, fallback: number) =>
  parseInt(setting ?? '', 10) || fallback;

/** The state that the rules depend on. */
export interface RuleContext {
  readonly licenseType: LicenseType;
  readonly features: FeatureFlags;
}

const transferLimitsOf = ({ licenseType }: RuleContext) =>
  transferLimits[licenseType] ?? spanishTransferLimits;
const withinTransferLimits = ({ below, above }: Limits): AmountRule => [
  isZero('error_tar_cant_r'),
  isNoNumber,
  below,
  isAboveBalance,
  above,
];
export const transferRule = (context: RuleContext) => withinTransferLimits(transferLimitsOf(context));
/** The older page, with tiles, has a minimum of 20 where the currency isn't pesos. */
export const tileTransferRule = (context: RuleContext) => {
  const limits = transferLimitsOf(context);
  const inPesos = [LicenseType.Mexico, LicenseType.Colombia].includes(context.licenseType);
  return withinTransferLimits(inPesos ? limits : { ...limits, below: isBelow20 });
};

export const shopRule = ({ licenseType }: RuleContext): AmountRule => {
  const { below, above } = shopLimits[licenseType] ?? spanishShopLimits;
  return [isZero('error_tar_cant_r'), isNoNumber, below, above, isAboveBalance];
};

/** Cash machines pay with notes of 20 and 50, so 30 is impossible. */
export const halCashRule = ({ features }: RuleContext): AmountRule => {
  const min = wholeNumber(features.HalCashMinAmount, 20);
  const max = wholeNumber(features.HalCashMaxAmount, 600);
  return [
    isZero('error_form_requiered'),
    isNoNumber,
    [(amount) => Math.trunc(amount) < min, { key: 'error_cob_cant_min20' }],
    [
      (amount) => Math.trunc(amount) % 10 !== 0 || Math.trunc(amount) === 30,
      { key: 'error_dep_cant_rule2050' },
    ],
    [(amount) => Math.trunc(amount) >= max, { key: 'error_dep_cant_maxmoney600' }],
    isAboveBalance,
  ];
};

const walletRule = (below: Check) => (): AmountRule => [
  isZero('error_form_requiered'),
  isNoNumber,
  below,
  isAboveBalance,
];
export const payPalRule = walletRule(isBelow20);
/** The message names 20, though the minimum is 10,000 pesos: there is no other text. */
export const colombianWalletRule = walletRule(isBelow(10_000, { key: 'error_cob_cant_min20' }));

export const tpagaRule = (): AmountRule => {
  const { below, above } = limits(Colombia, 10_000, 1_700_000);
  return [isZero('error_form_requiered'), isNoNumber, below, above, isAboveBalance];
};

/** Validates an entered amount. Returns undefined when the rule accepts it. */
export function withdrawalAmountFault(
  entered: string | number,
  rule: AmountRule,
  balance: number,
): Message | undefined {
  const text = String(entered).trim();
  if (/\.\d{3}/.test(text)) return { key: 'number_valid' };
  const amount = /^(\d+\.?\d*|\.\d+)?$/.test(text) ? Number(text) : NaN;
  return rule.find(([fails]) => fails(amount, balance))?.[1];
}

/** True when an amount was refused only because of the balance. */
export const isBalanceFault = (fault: Message | undefined) => fault === aboveBalance;

/** Returns a function that checks an amount against the rule, without the balance. */
export const acceptsAmount = (rule: AmountRule) => (amount: number) =>
  !withdrawalAmountFault(amount, rule, Infinity);
