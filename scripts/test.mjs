// Runs all checks of the project, independent ones in parallel.
import { installChromium } from './chromium.mjs';
import { installPackages, start } from './prepare.mjs';

// Both installations must finish before the checks start, since those run in parallel and use the
// installed programs.
installPackages();
installChromium();

/** The test runners' lists of tests that passed only when they were repeated. */
const flakyTests = [];

/** Runs one check and prints its output when it has ended. */
function check(name, program, ...args) {
  const startTime = Date.now();
  const output = [];
  const child = start(program, args, { stdio: ['ignore', 'pipe', 'pipe'] });
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (data) => output.push(data));
  // Resolves to false when the check fails instead of rejecting, so that the others still run to
  // their end. The `close` event comes after both output streams have ended, so no output is lost.
  return new Promise((resolve) => {
    child.on('close', (status) => {
      const seconds = ((Date.now() - startTime) / 1000).toFixed(1);
      const passed = status === 0;
      console.log(`\n── ${name}: ${passed ? 'passed' : 'FAILED'} in ${seconds} s`);
      const text = Buffer.concat(output).toString();
      console.log(text);
      // Matches a line such as "  2 flaky" and the lines below it that are indented by four
      // spaces, which name the tests.
      const flaky = /^ {2}\d+ flaky\n(?: {4}.*\n?)+/m.exec(text);
      if (flaky) flakyTests.push(`${name}:\n${flaky[0].trimEnd()}`);
      resolve(passed);
    });
  });
}

/**
 * These checks start as soon as the list is created and so run alongside the build.
 */
const independentChecks = [
  check('format', 'prettier', '--check', '--cache', '--cache-location', '.cache/prettier', '.'),
  check('lint', 'npm', 'run', '--silent', 'lint'),
  check('types', 'tsc', '-p', 'tsconfig.node.json'),
  check('simulated operator', 'vitest', 'run'),
  check('unit', 'ng', 'test', '--no-watch'),
];
const built = await check('build', 'node', 'scripts/build.mjs');
const results = [
  ...(await Promise.all(independentChecks)),
  built,
  built && (await check('browser', 'playwright', 'test')),
];

if (flakyTests.length) console.log(flakyTests.join('\n'));
const failed = results.filter((passed) => !passed).length;
console.log(`checks: ${results.length - failed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
