/**
 * Pads the UTF-8 bytes of a text to whole 64-byte blocks, mixes each block into four 32-bit state
 * words and prints those words as 32 hexadecimal digits.
 */
const shifts = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
];
const sines = Array.from({ length: 64 }, (_, step) => Math.floor(2 ** 32 * Math.abs(Math.sin(step + 1))));

/** MD5 (RFC 1321) as lowercase hexadecimal digits. Advertising services identify customers by this hash. */
export function md5(text: string): string {
  const bytes = new TextEncoder().encode(text);
  // The padding needs at least nine more bytes, one for the marker 0x80 and eight for the length:
  // 55 bytes still fit into 64, while 56 bytes take 128.
  const length = (((bytes.length + 8) >> 6) + 1) * 64;
  const data = new DataView(new ArrayBuffer(length));
  bytes.forEach((byte, at) => data.setUint8(at, byte));
  data.setUint8(bytes.length, 0x80);
  data.setUint32(length - 8, bytes.length * 8, true);

  const state = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];
  for (let block = 0; block < length; block += 64) {
    let [a, b, c, d] = state;
    for (let step = 0; step < 64; step++) {
      const round = step >> 4;
      const mixed = [(b & c) | (~b & d), (d & b) | (~d & c), b ^ c ^ d, c ^ (b | ~d)][round];
      const word = [step, 5 * step + 1, 3 * step + 5, 7 * step][round] % 16;
      // The sum stays far below 2 ** 53, so it is still exact when the final OR with 0 wraps it to
      // 32 bits.
      const sum = (a + mixed + sines[step] + data.getUint32(block + word * 4, true)) | 0;
      const shift = shifts[round][step % 4];
      [a, b, c, d] = [d, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0, b, c];
    }
    [a, b, c, d].forEach((value, at) => (state[at] = (state[at] + value) | 0));
  }
  const digest = new DataView(new ArrayBuffer(16));
  state.forEach((value, at) => digest.setInt32(at * 4, value, true));
  return Array.from({ length: 16 }, (_, at) => digest.getUint8(at).toString(16).padStart(2, '0')).join('');
}
