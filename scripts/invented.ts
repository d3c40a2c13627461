// Lists what the operator still has to replace or fill in: invented data, placeholders for the logos of other companies,
// and the address at which native shells look for updates.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { drawnNote, methods, names } from '../drawings/marks.mjs';
import * as data from '../operator/data.ts';

const root = join(import.meta.dirname, '..');

/** All invented values contain one of these texts. */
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

/** Without `content_url`, native shells find no updates. */
function emptyUpdateSettings(): string[] {
  const settings = JSON.parse(readFileSync(join(root, 'public/chcp.json'), 'utf8')) as object;
  return 'content_url' in settings && settings.content_url ? [] : ['content_url'];
}

if (import.meta.main) {
  const lists = {
    'Still invented in operator/data.ts': inventedIn(data),
    'Still drawn in public/assets/img': drawnMarks(),
    'Still empty in public/chcp.json, which native shells need': emptyUpdateSettings(),
  };
  for (const [title, list] of Object.entries(lists))
    if (list.length) console.log(`\n${title}: ${list.join(', ')}`);
}
