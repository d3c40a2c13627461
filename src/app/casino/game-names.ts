import { Pipe, PipeTransform } from '@angular/core';

/** The catalogue puts one of these before the name of a game. */
const providerPrefixes = ['PT ', 'MGA ', 'Isb ', 'ISB ', 'EVG ', 'SG ', 'G1 ', 'HAB '].concat([
  'MGS ',
  'IFO ',
  'PGO ',
  'PGP ',
  'PRP ',
  'SKY ',
]);

/** A game's name as customers know it. */
export const slotName = (name: string) =>
  providerPrefixes.reduce((rest, prefix) => rest.replace(prefix, ''), name);

@Pipe({ name: 'slotName' })
export class SlotName implements PipeTransform {
  readonly transform = slotName;
}

/** Providers whose games have no exit button. The operator can configure others. */
const providersWithoutExit = 'hab;evg;mgs';

/** Whether the page that shows the game needs a "back" button. */
export function slotsBackButtonEnabled(name: string, providers = providersWithoutExit): boolean {
  const [first] = name.toLowerCase().split(' ');
  return (providers || providersWithoutExit).split(';').some((part) => first.includes(part));
}
