/*
 * Builds the application, then runs the simulated operator, passing signals on to it and ending
 * with its status.
 */
import { run, start } from './prepare.mjs';

run('node', 'scripts/build.mjs');
const server = start('node', ['sandbox/main.ts', ...process.argv.slice(2)]);
server.on('exit', (status) => process.exit(status ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
