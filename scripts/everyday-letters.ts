import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import subsetFont from 'subset-font';

const between = (first: number, last: number) =>
  String.fromCodePoint(...Array.from({ length: last - first + 1 }, (_, place) => first + place));

const letters = `${between(0x20, 0x7e)}${between(0xa0, 0xff)}ıŒœ–—‘’“”•…€™−`;

/** The part of the font that every visit needs before its first words: half the size of the package's file. */
export function everydayLetters(): Promise<Buffer> {
  const file = import.meta.resolve('@fontsource-variable/inter/files/inter-latin-wght-normal.woff2');
  return subsetFont(readFileSync(fileURLToPath(file)), letters, {
    targetFormat: 'woff2',
    variationAxes: { wght: { min: 400, max: 700 } },
  });
}
