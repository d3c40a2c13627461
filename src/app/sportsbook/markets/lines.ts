/** The values of a market's line by their keys: "<Hcap>-1.5|<Totals>2.5" has an Hcap and a Totals. */
export function lineValues(line = ''): Partial<Record<string, string>> {
  const parts = line.split('|').flatMap((part) => {
    const key = /[a-z]+/i.exec(part)?.[0];
    const value = /[\d.+-]+/.exec(part)?.[0];
    return key && value ? [[key, value] as const] : [];
  });
  return Object.fromEntries(parts);
}

/** The handicap or the total that a market is about. */
export function mainLine(line?: string): number {
  return Number(lineValues(line)['Spov']) || 0;
}
