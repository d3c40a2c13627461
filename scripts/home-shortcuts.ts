// Writes the data files and icons for the shortcuts of the home page, which the application loads.
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { folder, lists, type Shortcut, shortcuts, variants } from '../operator/home-shortcuts.ts';
import { pictureFile } from './icons.ts';

function itemOf(name: string, licence: string) {
  const shortcut: Shortcut = {
    ...shortcuts[name as keyof typeof shortcuts],
    ...variants[licence]?.[name],
  };
  const { label, icon, img = `${folder}/${icon?.[1]}.svg`, link } = shortcut;
  return { label, img, actionLink: link, actionData: null };
}

/** Writes the lists and their icons to the folder `into`. */
export function writeHomeShortcuts(into: string): void {
  mkdirSync(join(into, 'assets/data'), { recursive: true });
  mkdirSync(join(into, folder), { recursive: true });
  for (const [name, list] of Object.entries(lists)) {
    const items = list.split(' ').map((shortcut) => itemOf(shortcut, name.slice(2)));
    const text = JSON.stringify({ success: true, items }, undefined, 2);
    writeFileSync(join(into, `assets/data/carrousel_${name}.txt`), text);
  }
  for (const { icon } of Object.values<Shortcut>(shortcuts)) {
    if (icon) writeFileSync(join(into, folder, `${icon[1]}.svg`), pictureFile(icon[0], '#ffffff'));
  }
}
