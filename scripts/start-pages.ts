// Optimises the start page that the build has written, and derives the start page of the native shells from it.
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { createContext, runInContext } from 'node:vm';
import { contentPolicy } from '../sandbox/content-policy.ts';

type Replacements = [before: string, after: string][];

const shellReplacements: Replacements = [
  ['<html ', '<html data-shell '],
  [
    'Vavidevu Deportivas Online y Juegos de Casino | Tolvan®',
    'Vavidevu en Directo – Lo Mejor de España | Tolvan®',
  ],
  // The shell adds this library to the folder of the page.
  ['<script src="config.js"', '<script src="cordova.js" defer></script>\n    <script src="config.js"'],
];

function applyReplacements(page: string, changes: Replacements): string {
  return changes.reduce((text, [before, after]) => {
    if (!text.includes(before)) throw new Error(`the start page has no ${before}`);
    return text.replace(before, after);
  }, page);
}

/** Moves the styles into the page. They block the first paint, and this saves a request for them. */
function withInlineStyles(page: string, app: string): string {
  const [link, name] = /<link rel="stylesheet" href="([^"]+)">/.exec(page)!;
  const styles = readFileSync(join(app, name), 'utf8');
  rmSync(join(app, name));
  return page.replace(link, () => `<style>${styles}</style>`);
}

/** Loads the application through `start.js` with low priority, so that slow connections show the logo first. */
function withStartScript(page: string): string {
  const [script, name] = /<script src="(main-[^"]+)" type="module"><\/script>/.exec(page)!;
  const link = `<link rel="modulepreload" href="${name}" fetchpriority="low">`;
  return page.replace(script, `${link}<script src="start.js" type="module"></script>`);
}

/** The operator's settings in `config.js`. */
export function settingsIn(config: string): Record<string, unknown> {
  const context = createContext({});
  runInContext(config, context);
  return (context as { GLOBALS: Record<string, unknown> }).GLOBALS;
}

/** Adds the content security policy to the page, since shells load it without HTTP headers. */
export function nativePage(webPage: string, settings: Record<string, unknown>): string {
  const [, policy] = /^(.*); frame-ancestors/.exec(contentPolicy(settings))!;
  const meta = `<meta http-equiv="Content-Security-Policy" content="${policy}" />`;
  return applyReplacements(webPage, [...shellReplacements, ['<title>', `${meta}\n    <title>`]]);
}

if (import.meta.main) {
  const app = join(import.meta.dirname, '../dist/app');
  const builtPage = readFileSync(join(app, 'index.html'), 'utf8');
  writeFileSync(join(app, 'index.html'), withStartScript(withInlineStyles(builtPage, app)));
}
