/** The version of what is made now, such as "2021.06.03-15.48.35": later ones are greater as text. */
export function buildStamp(): string {
  return new Date().toISOString().slice(0, 19).replaceAll(/[-:]/g, '.').replace('T', '-');
}
