// Makes the files that the build takes as they are: the plain scripts of the hosting page, the
// icon sprite, the flags and the shortcuts of the home page.
import { build } from 'esbuild';
import { cpSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildStamp } from './build-stamp.ts';
import { everydayLetters } from './everyday-letters.ts';
import { writeHomeShortcuts } from './home-shortcuts.ts';
import { iconSprite } from './icons.ts';

const root = join(import.meta.dirname, '..');
const made = join(root, '.cache/assets');

mkdirSync(join(made, 'assets'), { recursive: true });
writeFileSync(join(made, 'assets/icons.svg'), iconSprite());
cpSync(join(root, 'node_modules/flag-icons/flags/1x1'), join(made, 'assets/flags'), { recursive: true });
writeHomeShortcuts(made);
writeFileSync(join(root, '.cache/everyday-letters.woff2'), await everydayLetters());
const ownPicture = 'playerprops.png';
cpSync(join(root, 'public/assets/img', ownPicture), join(made, 'assets/img/icons-navbar', ownPicture));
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
  outdir: made,
  bundle: true,
  minify: true,
  format: 'iife',
  target: 'es2022',
  logLevel: 'warning',
});
