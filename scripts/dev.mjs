// Serves the application with live reload, and the simulated operator on the next port.
import { installPackages, run, start } from './prepare.mjs';

const port = Number(process.env.PORT ?? 4200);
/**
 * With PORT=5000, OPERATOR_PORT becomes 5001: the proxy uses it as its target, and the simulated
 * operator gets it as its own PORT.
 */
const settings = { PORT: String(port), OPERATOR_PORT: String(port + 1) };

installPackages();
run('node', 'scripts/assets.ts');
const programs = [
  start('ng', ['serve', '--proxy-config', 'scripts/proxy.mjs'], { settings }),
  start('node', ['--watch-path=sandbox', 'sandbox/main.ts', ...process.argv.slice(2)], {
    settings: { PORT: settings.OPERATOR_PORT },
    stdio: ['ignore', 'ignore', 'inherit'],
  }),
  start(
    'node',
    ['--watch-path=src/boot', '--watch-path=src/tracking', '--watch-preserve-output', 'scripts/assets.ts'],
    {
      stdio: ['ignore', 'ignore', 'inherit'],
    },
  ),
];
const stop = () => programs.forEach((program) => program.kill());
// The end of the development server also ends both other programs, which would otherwise keep this
// process running.
programs[0].on('exit', stop);
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, stop);
