/*
 * Checks that calendarDays crosses the end of a month.
 */
import { calendarDays } from './calendar-days';

it('the calendar starts today and continues in the next month', () => {
  // Months count from 0, so 3 is April.
  const days = calendarDays('es', new Date(2027, 3, 29, 23, 59));
  expect(days.map(({ title, label }) => `${title} ${label}`)).toEqual([
    'HOY 29 abr',
    'VIE 30 abr',
    'SÁB 1 may',
    'DOM 2 may',
    'LUN 3 may',
  ]);
});
