/** The form in which the servers send dates. */
export function serverDate(time: number): string {
  return `/Date(${time})/`;
}
