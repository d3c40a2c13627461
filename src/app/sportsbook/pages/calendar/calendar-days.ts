export interface CalendarDay {
  readonly title: string;
  readonly label: string;
  /** The number of days from today. */
  readonly dayDifference: number;
}

/** Today and the four days after it, in the customer's language. */
export function calendarDays(language: string, now = new Date()): CalendarDay[] {
  const locale = language === 'en' ? 'en-GB' : 'es-ES';
  return [0, 1, 2, 3, 4].map((dayDifference) => {
    const date = new Date(now);
    date.setDate(now.getDate() + dayDifference);
    const text = (format: Intl.DateTimeFormatOptions) => date.toLocaleDateString(locale, format);
    return {
      title: dayDifference ? text({ weekday: 'short' }).toUpperCase() : 'HOY',
      label: text({ day: 'numeric', month: 'short' }),
      dayDifference,
    };
  });
}
