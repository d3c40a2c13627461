import { yearsFrom } from '../ui/date-field/date-choices';
import type { Choice } from '../ui/radio-list/radio-list';

export const genders: readonly Choice<string>[] = [
  { value: 'man', name: 'rSm' },
  { value: 'woman', name: 'rSf' },
];

export const residences: readonly Choice<string>[] = [
  { value: '0', name: 'regNotResid' },
  { value: '1', name: 'regResid' },
];

/** Of everybody between 18 and 99, the youngest first. */
export const years = yearsFrom(new Date().getFullYear() - 18, -82);

/** The documents of customers from abroad, by the numbers that the server gives them. */
export const documentTypes: readonly Choice<string>[] = [
  { value: '754310000', name: 'NotResidDocumentType0' },
  { value: '754310001', name: 'NotResidDocumentType1' },
  { value: '754310002', name: 'NotResidDocumentType2' },
  { value: '754310004', name: 'NotResidDocumentType4' },
];
