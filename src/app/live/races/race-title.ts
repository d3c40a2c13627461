/**
 * Maps sport handles to Spanish page titles; other handles give undefined.
 */
const titles: Partial<Record<string, string>> = {
  horse_racing: 'Carrera de caballos',
  greyhound_racing: 'Carrera de galgos',
};

export const raceTitle = (sportHandle: string) => titles[sportHandle];
