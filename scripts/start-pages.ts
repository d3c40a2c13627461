// Finishes the start page that the build has written, and knows how that of the native shells is made out of it.
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { createContext, runInContext } from 'node:vm';
import { contentPolicy } from '../sandbox/content-policy.ts';

type Changes = [before: string, after: string][];

const forTheShells: Changes = [
  ['<html ', '<html data-shell '],
  [
    'Vavidevu Deportivas Online y Juegos de Casino | Tolvan®',
    'Vavidevu en Directo – Lo Mejor de España | Tolvan®',
  ],
  // The shell puts its library beside the page.
  ['<script src="config.js"', '<script src="cordova.js" defer></script>\n    <script src="config.js"'],
];

function changed(page: string, changes: Changes): string {
  return changes.reduce((text, [before, after]) => {
    if (!text.includes(before)) throw new Error(`the start page has no ${before}`);
    return text.replace(before, after);
  }, page);
}

/** Nothing is painted before the styles: within the page they cost no further way to the server. */
function withStyles(page: string, app: string): string {
  const [link, name] = /<link rel="stylesheet" href="([^"]+)">/.exec(page)!;
  const styles = readFileSync(join(app, name), 'utf8');
  rmSync(join(app, name));
  return page.replace(link, () => `<style>${styles}</style>`);
}

/** On a slow line the script of the application would else come first, and the logo after it. */
function withStarter(page: string): string {
  const [script, name] = /<script src="(main-[^"]+)" type="module"><\/script>/.exec(page)!;
  const link = `<link rel="modulepreload" href="${name}" fetchpriority="low">`;
  return page.replace(script, `${link}<script src="start.js" type="module"></script>`);
}

/** No server sends headers with it: the page names its policy itself, which lets in the sites of `config.js`. */
export function nativePage(webPage: string, config: string): string {
  const context = createContext({});
  runInContext(config, context);
  const [, policy] = /^(.*); frame-ancestors/.exec(
    contentPolicy((context as { GLOBALS: Record<string, unknown> }).GLOBALS),
  )!;
  const meta = `<meta http-equiv="Content-Security-Policy" content="${policy}" />`;
  return changed(webPage, [...forTheShells, ['<title>', `${meta}\n    <title>`]]);
}

if (import.meta.main) {
  const app = join(import.meta.dirname, '../dist/app');
  const builtPage = readFileSync(join(app, 'index.html'), 'utf8');
  writeFileSync(join(app, 'index.html'), withStarter(withStyles(builtPage, app)));
}
