/*
 * Checks md5 against known digests, among them empty text, 80 bytes and non-ASCII letters.
 */
import { md5 } from './md5';

it.each([
  ['', 'd41d8cd98f00b204e9800998ecf8427e'],
  ['abc', '900150983cd24fb0d6963f7d28e17f72'],
  ['1234567890'.repeat(8), '57edf4a22be3c955ac49da2e2107b67a'],
  ['ñandú', '97e5094e8302a2129151f075165779e2'],
])('digests "%s"', (text, digest) => expect(md5(text)).toBe(digest));
