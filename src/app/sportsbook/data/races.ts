const races = ['horse_racing', 'greyhound_racing'];

/** Whether a sport is bet on by its runners, and its events are races. */
export function isRacing(sportHandle = ''): boolean {
  return races.includes(sportHandle);
}
