// Creates the icon sprite from the icons that the application uses: those of Material Symbols and a few of our own.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { ownPictures, pictures } from '../src/app/ui/icon/icon-pictures.ts';

const require = createRequire(import.meta.url);

const readIcon = (picture: string) =>
  readFileSync(require.resolve(`@material-symbols/svg-400/rounded/${picture}.svg`), 'utf8');

/** Returns an icon as an SVG file, for pages that load icons by their address. */
export function pictureFile(name: keyof typeof pictures, colour: string): string {
  return readIcon(pictures[name]).replace('<svg', `<svg fill="${colour}"`);
}

function symbolOf(name: string, picture: string): string {
  const [, viewBox, content] = /viewBox="([^"]+)"[^>]*>(.*)<\/svg>/s.exec(readIcon(picture))!;
  return `<symbol id="icon-${name}" viewBox="${viewBox}">${content}</symbol>`;
}

function ownSymbolOf(name: string, lines: string): string {
  const strokeStyle = 'fill="none" stroke="currentColor" stroke-width="1.7" stroke-linejoin="round"';
  return `<symbol id="icon-${name}" viewBox="0 0 24 24"><g ${strokeStyle}>${lines}</g></symbol>`;
}

export function iconSprite(): string {
  const symbols = [
    ...Object.entries(pictures).map(([name, picture]) => symbolOf(name, picture)),
    ...Object.entries(ownPictures).map(([name, lines]) => ownSymbolOf(name, lines)),
  ];
  return `<svg xmlns="http://www.w3.org/2000/svg" display="none">${symbols.join('')}</svg>`;
}
