import { twoDigits } from '../../core/format/dates';
import type { TextKey } from '../../core/text-key';
import { asTheyAre, type Choice } from '../radio-list/radio-list';

export const days = asTheyAre(Array.from({ length: 31 }, (_, index) => twoDigits(index + 1)));

const monthNames: readonly TextKey[] = [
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
];
export const months = monthNames.map((name, index) => ({ value: twoDigits(index + 1), name }));

/** So many years, from the first one on; a negative number goes back from there. */
export const yearsFrom = (first: number, count: number): readonly Choice<string>[] =>
  asTheyAre(Array.from({ length: Math.abs(count) }, (_, index) => first + Math.sign(count) * index));
