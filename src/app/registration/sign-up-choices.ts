import type { TextKey } from '../core/text-key';
import { yearsFrom } from '../ui/date-field/date-choices';
import type { Choice } from '../ui/radio-list/radio-list';

/** Translates the server's Spanish names. Translated names are sorted again; Spanish ones keep the server's order. */
export function translatedChoices(
  names: readonly string[],
  translate: (name: string) => string,
): readonly Choice<string>[] {
  const choices = names.map((value) => ({ value, name: translate(value) }));
  const isSpanish = choices.every(({ value, name }) => value === name);
  return isSpanish ? choices : choices.sort((one, other) => one.name.localeCompare(other.name));
}

const thisYear = new Date().getFullYear();

/** The birth years of people aged 18 to 99, the latest first. */
export const birthYears = yearsFrom(thisYear - 18, -82);
export const pastYears = yearsFrom(thisYear, -100);
export const futureYears = yearsFrom(thisYear, 100);

export const genders: readonly Choice<string, TextKey>[] = [
  { value: 'man', name: 'rSm' },
  { value: 'woman', name: 'rSf' },
];

export const residences: readonly Choice<string, TextKey>[] = [
  { value: '0', name: 'regNotResid' },
  { value: '1', name: 'regResid' },
];

/** The identity documents of Colombian citizens and of foreigners. */
export const colombianDocuments: readonly Choice<string, TextKey>[] = [
  { value: '0', name: 'rCoDocumentTypeCC' },
  { value: '1', name: 'rCoDocumentTypeCE' },
];

export const payoutMethods: readonly Choice<string, TextKey>[] = [
  { value: '754310004', name: 'pointsale' },
  { value: '754310003', name: 'tCobTrans' },
];
