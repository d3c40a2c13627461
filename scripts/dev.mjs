// The application with live reload, beside its stand-in operator. Open the address that the last line names.
import { installPackages, run, start } from './prepare.mjs';

const operator = 4201;

installPackages();
run('node', 'scripts/assets.ts');
const sandbox = start('node', ['--watch-path=sandbox', 'sandbox/main.ts', ...process.argv.slice(2)], {
  env: { ...process.env, PORT: String(operator) },
});
const server = start('ng', [
  'serve',
  '--port',
  process.env.PORT ?? '4200',
  '--proxy-config',
  'scripts/proxy.mjs',
]);
server.on('exit', () => sandbox.kill());
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
