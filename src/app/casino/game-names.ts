import { Pipe, PipeTransform } from '@angular/core';

/** The marks by which the catalogue tells providers apart. */
const marks = ['PT ', 'MGA ', 'Isb ', 'ISB ', 'EVG ', 'SG ', 'G1 ', 'HAB '].concat([
  'MGS ',
  'IFO ',
  'PGO ',
  'PGP ',
  'PRP ',
  'SKY ',
]);

/** A game's name as customers know it. */
export const slotName = (name: string) => marks.reduce((rest, mark) => rest.replace(mark, ''), name);

@Pipe({ name: 'slotName' })
export class SlotName implements PipeTransform {
  readonly transform = slotName;
}

/** Whose games have no way out of their own, unless the operator names others. */
const withoutExit = 'hab;evg;mgs';

/** Whether the page around a game needs a button that leads back. */
export function slotsBackButtonEnabled(name: string, providers = withoutExit): boolean {
  const [first] = name.toLowerCase().split(' ');
  return (providers || withoutExit).split(';').some((part) => first.includes(part));
}
