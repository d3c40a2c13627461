/** Stands in the list for a profession that is not on it. */
export const NO_PROFESSION = 'Seleccione una opcion';

/** The list that the flag holds, with the option for everybody else at its end. */
export function professionOptions(list = ''): string[] {
  return [...list.split(';').slice(0, 200), NO_PROFESSION];
}

interface Profession {
  /** One of the list. */
  Profesion: string;
  /** Any other one, in the customer's words. */
  Otra: string;
}

/** The server keeps one profession. One that is not on the list is shown as the customer's own words. */
export function professionAsShown({ Profesion, Otra }: Profession, options: readonly string[]): Profession {
  const chosen = Profesion && Profesion !== NO_PROFESSION;
  if (chosen && options.includes(Profesion)) return { Profesion, Otra: '' };
  const ownWords = chosen ? Profesion : Otra;
  return { Profesion: ownWords ? NO_PROFESSION : Profesion, Otra: ownWords };
}

export function professionAsSent({ Profesion, Otra }: Profession): Profession {
  return { Profesion: Otra || Profesion, Otra };
}
