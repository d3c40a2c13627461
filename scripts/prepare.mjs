// What every command needs first. Runs on whichever Node starts it; all that follows runs on the project's own.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

export const root = join(import.meta.dirname, '..');
const bin = join(root, 'node_modules/.bin');
const env = { ...process.env, PATH: bin + delimiter + process.env.PATH };

/** Installs the packages when they are missing, or others than the lock file names. */
export function installPackages() {
  const installed = join(root, 'node_modules/.installed-lock.json');
  const wanted = readFileSync(join(root, 'package-lock.json'), 'utf8');
  if (existsSync(installed) && packagesOf(readFileSync(installed, 'utf8')) === packagesOf(wanted)) return;
  console.log('Installing packages …');
  must(
    spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
      cwd: root,
      env,
      stdio: 'inherit',
    }).status,
  );
  writeFileSync(installed, wanted);
}

/** The ranges that the project itself asks for, under an empty name, are left out. */
function packagesOf(lock) {
  return JSON.stringify({ ...JSON.parse(lock).packages, '': undefined });
}

/** Runs a program to its end; ends this one with it when it fails. */
export function run(program, ...args) {
  must(spawnSync(program, args, { cwd: root, env, stdio: 'inherit' }).status);
}

/** Starts a program that runs on. */
export function start(program, args, { settings, ...options } = {}) {
  return spawn(program, args, { cwd: root, env: { ...env, ...settings }, stdio: 'inherit', ...options });
}

function must(status) {
  if (status !== 0) process.exit(status ?? 1);
}
