/** Shortens the name of a team to three letters, as on a scoreboard. */
export function shortTeam(name = ''): string {
  return name.replaceAll(/\s/g, '').slice(0, 3).toUpperCase();
}
