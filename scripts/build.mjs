/*
 * Installs the packages and runs the build steps in order; later steps change or read the files
 * that earlier ones left in `dist/app`, and a failing step ends the process.
 */
import { installPackages, run } from './prepare.mjs';

installPackages();
run('node', 'scripts/assets.ts');
run('ng', 'build', ...process.argv.slice(2));
run('node', 'scripts/start-pages.ts');
run('node', 'scripts/shell-files.ts', '--allow-empty-domain');
run('node', 'scripts/compress.mjs');
