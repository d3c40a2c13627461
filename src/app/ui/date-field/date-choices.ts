/*
 * Provides the choices for the parts of a date. The days always run to 31, whatever the month, so
 * impossible dates can be selected.
 */
import { twoDigits } from '../../core/format/dates';
import type { TextKey } from '../../core/text-key';
import { toChoices, type Choice } from '../radio-list/radio-list';

export const days = toChoices(Array.from({ length: 31 }, (_, index) => twoDigits(index + 1)));

/**
 * The order matters, because each value is derived from the position: the first name gets
 * `twoDigits(1)`.
 */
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

/** `count` years, beginning with `first`; a negative `count` goes backwards. */
export const yearsFrom = (first: number, count: number): readonly Choice<string>[] =>
  toChoices(Array.from({ length: Math.abs(count) }, (_, index) => first + Math.sign(count) * index));
