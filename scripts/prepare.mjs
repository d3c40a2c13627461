// Shared by all commands: installs packages and starts programs. This file runs with the installed Node; the programs
// run with the version from node_modules.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

export const root = join(import.meta.dirname, '..');
const bin = join(root, 'node_modules/.bin');
const env = { ...process.env, PATH: bin + delimiter + process.env.PATH };

/** Installs the packages when they are missing or differ from the lock file. */
export function installPackages() {
  const installed = join(root, 'node_modules/.installed-lock.json');
  const required = readFileSync(join(root, 'package-lock.json'), 'utf8');
  if (existsSync(installed) && packagesOf(readFileSync(installed, 'utf8')) === packagesOf(required)) return;
  console.log('Installing packages …');
  exitOnFailure(
    spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
      cwd: root,
      env,
      stdio: 'inherit',
    }).status,
  );
  writeFileSync(installed, required);
}

/** The packages of a lock file, without the project's own entry, which has an empty name. */
function packagesOf(lock) {
  return JSON.stringify({ ...JSON.parse(lock).packages, '': undefined });
}

/** Runs a program and waits for its end. Exits with its status when it fails. */
export function run(program, ...args) {
  exitOnFailure(spawnSync(program, args, { cwd: root, env, stdio: 'inherit' }).status);
}

/** Starts a program without waiting for its end. */
export function start(program, args, { settings, ...options } = {}) {
  return spawn(program, args, { cwd: root, env: { ...env, ...settings }, stdio: 'inherit', ...options });
}

function exitOnFailure(status) {
  if (status !== 0) process.exit(status ?? 1);
}
