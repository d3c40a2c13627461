// Creates the static files that the build copies: the scripts of the hosting page, the icon sprite, the flags, the font
// and the shortcuts of the home page.
import { build } from 'esbuild';
import { cpSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildStamp } from './build-stamp.ts';
import { createFontSubset } from './font-subset.ts';
import { writeHomeShortcuts } from './home-shortcuts.ts';
import { iconSprite } from './icons.ts';

const root = join(import.meta.dirname, '..');
const outputFolder = join(root, '.cache/assets');

// The recursive option also creates `.cache` and doesn't fail when the folders exist. This must
// run first, since `writeFileSync` does not create missing folders.
mkdirSync(join(outputFolder, 'assets'), { recursive: true });
writeFileSync(join(outputFolder, 'assets/icons.svg'), iconSprite());
cpSync(join(root, 'node_modules/flag-icons/flags/1x1'), join(outputFolder, 'assets/flags'), {
  recursive: true,
});
writeHomeShortcuts(outputFolder);
// The font goes next to the output folder, not into it.
writeFileSync(join(root, '.cache/everyday-letters.woff2'), await createFontSubset());
const playerPropsIcon = 'playerprops.png';
cpSync(
  join(root, 'public/assets/img', playerPropsIcon),
  join(outputFolder, 'assets/img/icons-navbar', playerPropsIcon),
);
// Each key becomes the name of an output file, such as `boot.js`. Bundled as an IIFE, a script
// needs no module loader and keeps its top-level names out of the global scope. `define` inserts
// source text, so the stamp has to be quoted by `JSON.stringify`; it is computed once, so all
// these scripts share it.
await build({
  entryPoints: {
    boot: join(root, 'src/boot/boot.ts'),
    start: join(root, 'src/boot/start.ts'),
    'offline-worker': join(root, 'src/boot/offline-worker.ts'),
    'list-reader': join(root, 'src/boot/list-reader.ts'),
    'payment-relay': join(root, 'src/boot/payment-relay.ts'),
    customInsights: join(root, 'src/tracking/custom-insights.ts'),
  },
  define: { BUILD_STAMP: JSON.stringify(buildStamp()) },
  outdir: outputFolder,
  bundle: true,
  minify: true,
  format: 'iife',
  target: 'es2022',
  logLevel: 'warning',
});
