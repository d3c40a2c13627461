const races = ['horse_racing', 'greyhound_racing'];

/** Whether the events of a sport are races, with bets on runners instead of teams. */
export function isRacing(sportHandle = ''): boolean {
  return races.includes(sportHandle);
}
