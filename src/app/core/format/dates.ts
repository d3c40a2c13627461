export const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Parses a server date, "/Date(milliseconds)/". A time-zone suffix is ignored: the milliseconds are UTC. */
export function serverDate(text: string | null | undefined): Date | undefined {
  const milliseconds = parseInt(text?.slice(6) ?? '', 10);
  return isNaN(milliseconds) ? undefined : new Date(milliseconds);
}

/** The date from three form fields; undefined if one is empty or the date doesn't exist. */
export function chosenDate({ day, month, year }: Record<'day' | 'month' | 'year', string>): Date | undefined {
  const date = new Date(Number(year), Number(month) - 1, Number(day));
  return day && month && year && date.getDate() === Number(day) ? date : undefined;
}

/** Hours and minutes in the device's time zone. */
export function hourText(date: Date): string {
  return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
}

export type DateForm = 'short' | 'day' | 'dashedDay' | 'full' | 'seconds';

export function dateText(date: Date, form: DateForm, monthName: string, hours = 'h.'): string {
  const [day, month, year] = [date.getDate(), twoDigits(date.getMonth() + 1), date.getFullYear()];
  const short = `${day} ${monthName} ${hourText(date)}`;
  const texts: Record<DateForm, string> = {
    short,
    day: `${twoDigits(day)}/${month}/${year}`,
    dashedDay: `${twoDigits(day)}-${month}-${year}`,
    full: `${day} ${monthName} ${year} ${hourText(date)}${hours}`,
    seconds: `${short}:${twoDigits(date.getSeconds())}`,
  };
  return texts[form];
}
