// Creates compressed copies of the scripts and styles with a hash in their name. Servers that compress on the fly reach
// a lower compression.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';

const app = join(import.meta.dirname, '../dist/app');
const kinds = { br: promisify(brotliCompress), gz: (data) => promisify(gzip)(data, { level: 9 }) };

const files = readdirSync(app).filter((name) => /-[\w-]{8}\.(js|css)$/.test(name));
await Promise.all(
  files.flatMap((name) => {
    const data = readFileSync(join(app, name));
    return Object.entries(kinds).map(async ([ending, compress]) =>
      writeFileSync(join(app, `${name}.${ending}`), await compress(data)),
    );
  }),
);
