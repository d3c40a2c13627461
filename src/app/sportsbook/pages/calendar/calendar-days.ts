export interface CalendarDay {
  readonly title: string;
  readonly label: string;
  /** How many days after today. */
  readonly dayDifference: number;
}

/** Today and the four days after it. */
export function calendarDays(now = new Date()): CalendarDay[] {
  return [0, 1, 2, 3, 4].map((dayDifference) => {
    const date = new Date(now);
    date.setDate(now.getDate() + dayDifference);
    const text = (format: Intl.DateTimeFormatOptions) => date.toLocaleDateString('es-ES', format);
    return {
      title: dayDifference ? text({ weekday: 'short' }).toUpperCase() : 'HOY',
      label: text({ day: 'numeric', month: 'short' }),
      dayDifference,
    };
  });
}
