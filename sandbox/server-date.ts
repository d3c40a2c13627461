/** A time in the date format of the servers. */
export function serverDate(time: number): string {
  return `/Date(${time})/`;
}
