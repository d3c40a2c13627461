import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import subsetFont from 'subset-font';

const characterRange = (first: number, last: number) =>
  String.fromCodePoint(...Array.from({ length: last - first + 1 }, (_, index) => first + index));

const characters = `${characterRange(0x20, 0x7e)}${characterRange(0xa0, 0xff)}ıŒœ–—‘’“”•…€™−`;

/** Creates the font file that is loaded first. It contains only common characters, which halves its size. */
export function createFontSubset(): Promise<Buffer> {
  const file = import.meta.resolve('@fontsource-variable/inter/files/inter-latin-wght-normal.woff2');
  return subsetFont(readFileSync(fileURLToPath(file)), characters, {
    targetFormat: 'woff2',
    variationAxes: { wght: { min: 400, max: 700 } },
  });
}
