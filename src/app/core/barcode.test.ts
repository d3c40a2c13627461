/*
 * Checks the encoder's symbol numbers, then the HTML built from them, including input that yields
 * no barcode.
 */
import { barcodeSymbols, generateBarcode } from './barcode';

it.each([
  ['1234', [105, 12, 34, 82, 106]],
  ['123', [105, 12, 100, 19, 65, 106]],
  ['A', [104, 33, 34, 106]],
  ['AB1234', [105, 100, 33, 34, 99, 12, 34, 3, 106]],
  ['ABC123456', [105, 100, 33, 34, 35, 99, 12, 34, 56, 15, 106]],
])('encodes %s as the symbols %s', (code, symbols) => {
  expect(barcodeSymbols(code)).toEqual(symbols);
});

it('draws bars between two quiet zones', () => {
  const container = document.createElement('div');
  container.innerHTML = generateBarcode('1234567890123456', 'Barcode');
  const bars = [...container.querySelectorAll('.barcode > *')].map((bar) => bar.className);
  // Start, eight digit pairs and checksum have six widths each, the stop symbol seven: 10 * 6 + 7,
  // plus two quiet zones, is 69.
  expect(bars).toHaveLength(69);
  expect([bars[0], bars.at(-2), bars.at(-1)]).toEqual(['w w20', 'b b4', 'w w20']);
});

it.each(['', 'año'])('draws nothing for "%s"', (code) => {
  expect(generateBarcode(code, 'Barcode')).toBe('');
});
