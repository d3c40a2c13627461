/*
 * Builds the option lists of select and radio fields as constants, computed once when the module
 * loads. Days and years show their value as it is, while the other lists pair a value with the key
 * of a text.
 */
import type { Choice } from '../ui/radio-list/radio-list';

/**
 * Pads to two digits: 5 becomes '05', 12 stays '12'.
 */
const twoDigits = (number: number) => String(number).padStart(2, '0');
const asTheyAre = (values: readonly string[]): readonly Choice<string>[] =>
  values.map((value) => ({ value, name: value }));

export const genders: readonly Choice<string>[] = [
  { value: 'man', name: 'rSm' },
  { value: 'woman', name: 'rSf' },
];

export const residences: readonly Choice<string>[] = [
  { value: '0', name: 'regNotResid' },
  { value: '1', name: 'regResid' },
];

/**
 * From '01' to '31', whatever month is chosen.
 */
export const days = asTheyAre(Array.from({ length: 31 }, (_, index) => twoDigits(index + 1)));

/**
 * The position gives the value, so the order matters: 'rMEn' at index 0 becomes '01', 'rMDi'
 * becomes '12'.
 */
export const months: readonly Choice<string>[] = [
  'rMEn',
  'rMFe',
  'rMMa',
  'rMAv',
  'rMMy',
  'rMJn',
  'rMJl',
  'rMAg',
  'rMSe',
  'rMOc',
  'rMNo',
  'rMDi',
].map((name, index) => ({ value: twoDigits(index + 1), name }));

/** Of everybody between 18 and 99, the youngest first. */
export const years = asTheyAre(
  Array.from({ length: 82 }, (_, index) => String(new Date().getFullYear() - 18 - index)),
);

/** The documents of customers from abroad, by the numbers that the server gives them. */
export const documentTypes: readonly Choice<string>[] = [
  { value: '754310000', name: 'NotResidDocumentType0' },
  { value: '754310001', name: 'NotResidDocumentType1' },
  { value: '754310002', name: 'NotResidDocumentType2' },
  { value: '754310004', name: 'NotResidDocumentType4' },
];
