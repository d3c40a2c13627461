// Builds the application and measures its home page and its live overview.
import { installChromium } from './chromium.mjs';
import { run } from './prepare.mjs';

run('node', 'scripts/build.mjs');
installChromium();
run('node', 'scripts/bench.ts');
