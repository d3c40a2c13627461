// Makes the start page of the native shells out of the built web page.
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const changes: [web: string, native: string][] = [
  ['<html ', '<html data-shell '],
  [
    'Vavidevu Deportivas Online y Juegos de Casino | Tolvan®',
    'Vavidevu en Directo – Lo Mejor de España | Tolvan®',
  ],
  // The shell puts its library beside the page.
  ['<script src="config.js"', '<script src="cordova.js" defer></script>\n    <script src="config.js"'],
];

export function nativePage(webPage: string): string {
  return changes.reduce((page, [web, native]) => {
    if (!page.includes(web)) throw new Error(`the web page has no ${web}`);
    return page.replace(web, native);
  }, webPage);
}

if (import.meta.main) {
  const app = join(import.meta.dirname, '../dist/app');
  writeFileSync(join(app, 'native.html'), nativePage(readFileSync(join(app, 'index.html'), 'utf8')));
}
