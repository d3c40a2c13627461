// Names what a site would show its customers though nobody but its makers has thought it up: data of the operator that
// he has still to fill in, and the marks of other companies that are only drawn.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { drawnNote, methods, names } from '../drawings/marks.mjs';
import * as data from '../operator/data.ts';

const root = join(import.meta.dirname, '..');

/** Every invented value says of itself that it is one. */
const invented = /\bexample\b|ejemplo|ES00|C0000|00000/i;

export function inventedIn(value: unknown, path = ''): string[] {
  if (typeof value !== 'object') return invented.test(String(value)) ? [path] : [];
  return Object.entries(value ?? {}).flatMap(([name, part]) =>
    inventedIn(part, path ? `${path}.${name}` : name),
  );
}

function drawnMarks(): string[] {
  const pictures = Object.keys({ ...names, ...methods }).map((name) =>
    name.includes('.') ? name : `${name}.png`,
  );
  return pictures.filter((name) => readFileSync(join(root, 'public/assets/img', name)).includes(drawnNote));
}

if (import.meta.main) {
  const lists = {
    'Still invented in operator/data.ts': inventedIn(data),
    'Still drawn in public/assets/img': drawnMarks(),
  };
  for (const [title, list] of Object.entries(lists))
    if (list.length) console.log(`\n${title}: ${list.join(', ')}`);
}
