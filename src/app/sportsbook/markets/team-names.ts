/** Shortens the name of a team to three letters, as on a scoreboard. */
function shortTeam(name = ''): string {
  return name.replaceAll(/\s/g, '').slice(0, 3).toUpperCase();
}

/**
 * Shortens the names of both teams. Where the short names would be equal, as those of "Nino Rocchetti" and "Nino
 * Torrisani", the words that both teams share are left out.
 */
export function shortTeamNames(teams: readonly (string | undefined)[]): string[] {
  const short = teams.map(shortTeam);
  if (new Set(short).size > 1) return short;
  const words = teams.map((name = '') => name.split(/\s+/));
  return words.map((own, index) => {
    const others = words[1 - index];
    return shortTeam(own.filter((word) => !others.includes(word)).join(' ')) || short[index];
  });
}
