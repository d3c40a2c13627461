// Lists what the operator still has to replace or fill in: invented data, placeholders for the logos of other companies,
// required settings, and the address at which native shells look for updates.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { drawnNote, methods, names } from '../drawings/marks.mjs';
import * as data from '../operator/data.ts';
import { settingsIn } from './start-pages.ts';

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

/** The licences that need a setting, by their `LICENSE_TYPE`. */
const requiredSettings = {
  COMPANY_TAX_ID: [0],
  GAMING_LICENCES: [0],
  PAYMENT_GATEWAY_ORIGINS: [4, 21],
  TRUSTED_PAYMENT_ORIGINS: [0, 1, 4, 21, 22],
};

export function missingSettings(settings: Record<string, unknown>): string[] {
  const licence = Number(settings['LICENSE_TYPE'] ?? 0);
  return Object.entries(requiredSettings).flatMap(([name, licences]) =>
    licences.includes(licence) && !String(settings[name] ?? '') ? [name] : [],
  );
}

/** Without `content_url`, native shells find no updates. */
function emptyUpdateSettings(): string[] {
  const settings = JSON.parse(readFileSync(join(root, 'public/chcp.json'), 'utf8')) as object;
  return 'content_url' in settings && settings.content_url ? [] : ['content_url'];
}

if (import.meta.main) {
  const settings = settingsIn(readFileSync(join(root, 'operator/config.js'), 'utf8'));
  const lists = {
    'Still invented in operator/data.ts': inventedIn(data),
    'Still empty in operator/config.js': missingSettings(settings),
    'Still drawn in public/assets/img': drawnMarks(),
    'Still empty in public/chcp.json, which native shells need': emptyUpdateSettings(),
  };
  for (const [title, list] of Object.entries(lists))
    if (list.length) console.log(`\n${title}: ${list.join(', ')}`);
}
