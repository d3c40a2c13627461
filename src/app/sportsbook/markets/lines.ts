/** Parses the line of a market: "<Hcap>-1.5|<Totals>2.5" has the values `Hcap` and `Totals`. */
export function lineValues(line = ''): Partial<Record<string, string>> {
  const parts = line.split('|').flatMap((part) => {
    const key = /[a-z]+/i.exec(part)?.[0];
    const value = /[\d.+-]+/.exec(part)?.[0];
    return key && value ? [[key, value] as const] : [];
  });
  return Object.fromEntries(parts);
}

/** The handicap or total of a line as a number, to sort by. */
export function lineNumber(line?: string): number {
  return Number(lineValues(line)['Spov']) || 0;
}
