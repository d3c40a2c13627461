/** The option that is selected when the profession is not in the list. */
export const NO_PROFESSION = 'Seleccione una opcion';

/** The options from the feature flag, followed by the one for professions that are not in the list. */
export function professionOptions(list = ''): string[] {
  return [...list.split(';').slice(0, 200), NO_PROFESSION];
}

interface Profession {
  /** A profession from the list. */
  Profesion: string;
  /** Another profession, as typed by the customer. */
  Otra: string;
}

/** The server stores a single profession. One that is not in the list is shown in the text field. */
export function professionForForm({ Profesion, Otra }: Profession, options: readonly string[]): Profession {
  const chosen = Profesion && Profesion !== NO_PROFESSION;
  if (chosen && options.includes(Profesion)) return { Profesion, Otra: '' };
  const typed = chosen ? Profesion : Otra;
  return { Profesion: typed ? NO_PROFESSION : Profesion, Otra: typed };
}

export function professionForServer({ Profesion, Otra }: Profession): Profession {
  return { Profesion: Otra || Profesion, Otra };
}
