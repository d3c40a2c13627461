import type { TextKey } from '../core/text-key';
import { yearsFrom } from '../ui/date-field/date-choices';
import type { Choice } from '../ui/radio-list/radio-list';

/** Names that the server knows in Spanish, said in the customer's language and sorted as he reads them. */
export function translatedChoices(
  names: readonly string[],
  translate: (name: string) => string,
): readonly Choice<string>[] {
  const choices = names.map((value) => ({ value, name: translate(value) }));
  const isSpanish = choices.every(({ value, name }) => value === name);
  return isSpanish ? choices : choices.sort((one, other) => one.name.localeCompare(other.name));
}

const thisYear = new Date().getFullYear();

/** Of everybody between 18 and 99, the youngest first. */
export const birthYears = yearsFrom(thisYear - 18, -82);
/** Of documents. */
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

/** The documents of people in Colombia: a citizen's, and a foreigner's. */
export const colombianDocuments: readonly Choice<string, TextKey>[] = [
  { value: '0', name: 'rCoDocumentTypeCC' },
  { value: '1', name: 'rCoDocumentTypeCE' },
];

export const payoutMethods: readonly Choice<string, TextKey>[] = [
  { value: '754310004', name: 'pointsale' },
  { value: '754310003', name: 'tCobTrans' },
];
