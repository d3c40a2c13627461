/** The version of a build, such as "2021.06.03-15.48.35". Later versions are greater when compared as text. */
export function buildStamp(): string {
  return new Date().toISOString().slice(0, 19).replaceAll(/[-:]/g, '.').replace('T', '-');
}
