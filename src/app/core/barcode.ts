/** The symbols of Code 128: the widths of their bars and gaps, alternately. */
const symbols = (
  '212222 222122 222221 121223 121322 131222 122213 122312 132212 221213 221312 231212 112232 122132 122231 ' +
  '113222 123122 123221 223211 221132 221231 213212 223112 312131 311222 321122 321221 312212 322112 322211 ' +
  '212123 212321 232121 111323 131123 131321 112313 132113 132311 211313 231113 231311 112133 112331 132131 ' +
  '113123 113321 133121 313121 211331 231131 213113 213311 213131 311123 311321 331121 312113 312311 332111 ' +
  '314111 221411 431111 111224 111422 121124 121421 141122 141221 112214 112412 122114 122411 142112 142211 ' +
  '241211 221114 413111 241112 134111 111242 121142 121241 114212 124112 124211 411212 421112 421211 212141 ' +
  '214121 412121 111143 111341 131141 114113 114311 411113 411311 113141 114131 311141 411131 211412 211214 ' +
  '211232 2331112'
).split(' ');

// Code set B has one symbol per character, code set C one per pair of digits.
const switchToPairs = 99;
const switchToCharacters = 100;
const startCharacters = 104;
const startPairs = 105;
const stop = 106;

const pixelsPerModule = 2;
const quietZone = 10;

/** Encodes a text as symbol numbers. Uses pairs of digits where that makes the barcode shorter. */
export function barcodeSymbols(code: string): number[] {
  let inPairs = code.length > 1;
  const values = [inPairs ? startPairs : startCharacters];
  for (let at = 0; at < code.length; at += inPairs ? 2 : 1) {
    const digits = /^\d*/.exec(code.slice(at))![0].length;
    const usePairs = inPairs ? digits >= 2 : digits >= 6 || (digits >= 4 && at + digits === code.length);
    if (usePairs !== inPairs) values.push(usePairs ? switchToPairs : switchToCharacters);
    inPairs = usePairs;
    values.push(inPairs ? Number(code.slice(at, at + 2)) : code.charCodeAt(at) - 32);
  }
  const checksum = values.reduce((sum, value, position) => sum + value * position);
  return [...values, checksum % 103, stop];
}

/**
 * Returns the HTML of a barcode, or an empty string if it can't contain the characters of `code`. Screen readers announce
 * `name`.
 */
export function generateBarcode(code: string, name: string): string {
  if (!/^[ -~]+$/.test(code)) return '';
  const widths = barcodeSymbols(code).flatMap((value) => [...symbols[value]].map(Number));
  const bars = [quietZone, ...widths, quietZone].map((width, index) => {
    const tone = index % 2 ? 'b' : 'w';
    return `<div class="${tone} ${tone}${width * pixelsPerModule}"></div>`;
  });
  return `<div class="barcode code128 clearfix-child" role="img" aria-label="${name}">${bars.join('')}</div>`;
}
