/*
 * Checks that OPERATING.md agrees with the code, and that the scripts react to the operator's
 * settings as intended. The tests of the guide take names and headers from the sources and search
 * for them in its text, so a new setting fails until the guide names it. `missingSettings` is
 * called directly, whereas `shell-files.ts` runs as a separate process in a temporary copy of the
 * files it needs. Its tests share one `dist/app` and depend on their order: the first expects that
 * `native.html` doesn't exist, and later ones create it. Paths are relative, so the tests must run
 * from the root of the project.
 */
import { spawnSync } from 'node:child_process';
import {
  cpSync,
  existsSync,
  globSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { contentPolicy, securityHeaders } from '../sandbox/content-policy.ts';
import { missingSettings } from './invented.ts';

const guide = readFileSync('OPERATING.md', 'utf8');

test('OPERATING.md describes every setting of the boot configuration', () => {
  const type = readFileSync('src/app/core/globals.ts', 'utf8').split('interface BootConfiguration {')[1];
  // Finds only members indented by two spaces, so those of nested types don't count.
  const settings = [...type.split('\n}')[0].matchAll(/^ {2}(\w+)\??:/gm)].map(([, name]) => name);
  // If the pattern no longer matched the source, the list would be empty and the next check would
  // pass without testing anything.
  expect(settings.length).toBeGreaterThan(40);
  expect(settings.filter((name) => !guide.includes(`\`${name}\``))).toEqual([]);
});

test('OPERATING.md contains the security headers that the tests use', () => {
  // The guide may wrap a long header over several lines.
  const lines = guide.replaceAll('\n', ' ');
  expect(lines).toContain(contentPolicy());
  for (const [name, value] of Object.entries(securityHeaders)) expect(lines).toContain(`${name}: ${value}`);
});

test('OPERATING.md lists the third-party files that the simulated operator replaces', () => {
  const files = globSync('assets/**/*.*', { cwd: 'sandbox/external' }).filter(
    (file) => !file.includes('tracking-test.js'),
  );
  expect(files.length).toBeGreaterThan(6);
  expect(files.filter((file) => !guide.includes(`\`${file}\``))).toEqual([]);
});

// An empty list counts as missing too, since its text is empty. Licence 21 needs the payment
// gateways but not the tax number, which only licence 0 requires.
test.each([
  [{ LICENSE_TYPE: 0 }, ['COMPANY_TAX_ID', 'GAMING_LICENCES', 'TRUSTED_PAYMENT_ORIGINS']],
  [
    { LICENSE_TYPE: 0, COMPANY_TAX_ID: 'A1', GAMING_LICENCES: 'B2', TRUSTED_PAYMENT_ORIGINS: ['https://c'] },
    [],
  ],
  [{ LICENSE_TYPE: 21, TRUSTED_PAYMENT_ORIGINS: [] }, ['PAYMENT_GATEWAY_ORIGINS', 'TRUSTED_PAYMENT_ORIGINS']],
])('with the settings %j, the build names as missing: %j', (settings, missing) => {
  expect(missingSettings(settings)).toEqual(missing);
});

describe('npm run shell-files', () => {
  const folder = mkdtempSync(join(tmpdir(), 'shell-files-'));
  const app = join(folder, 'dist/app');

  function run(settings: object, ...options: string[]) {
    // The script executes `config.js` to read GLOBALS, so the settings are written as an
    // assignment.
    writeFileSync(join(app, 'config.js'), `GLOBALS = ${JSON.stringify(settings)}`);
    const script = join(folder, 'scripts/shell-files.ts');
    return spawnSync(process.execPath, [script, ...options], { encoding: 'utf8' });
  }

  beforeAll(() => {
    // The script finds `dist/app` relative to its own folder, so the copy works on the temporary
    // files and not on the real build.
    for (const file of ['package.json', 'scripts', 'sandbox/content-policy.ts'])
      cpSync(file, join(folder, file), { recursive: true });
    mkdirSync(app, { recursive: true });
    const title = '<title>Vavidevu Deportivas Online y Juegos de Casino | Tolvan®</title>';
    // The page must contain each text that `nativePage` replaces, because it throws an error when
    // one is absent.
    writeFileSync(join(app, 'index.html'), `<html lang="es">${title}<script src="config.js"></script>`);
    writeFileSync(join(app, 'chcp.json'), '{}');
  });

  afterAll(() => rmSync(folder, { recursive: true }));

  test('refuses settings with which shells would not reach the servers', () => {
    expect(run({ DOMAIN: '' })).toMatchObject({ status: 1, stderr: expect.stringContaining('DOMAIN') });
    expect(existsSync(join(app, 'native.html'))).toBe(false);
  });

  test.each([
    ['', 'https://m.example.com/', true],
    ['m.example.com', 'https://m.example.com/', true],
    ['https://m.example.com', 'https://m.example.com/', false],
    ['', '', false],
  ])('builds with the DOMAIN "%s" and the content_url "%s"; warns: %s', (DOMAIN, content_url, warns) => {
    writeFileSync(join(app, 'chcp.json'), JSON.stringify({ content_url }));
    const { status, stderr } = run({ DOMAIN }, '--allow-empty-domain');
    expect([status, stderr.includes('WARNING')]).toEqual([0, warns]);
  });

  test('allows the sites from which external scripts load further ones', () => {
    const SCRIPT_ORIGINS = ['https://cdn.example.com', 'https://*.example.org'];
    expect(run({ DOMAIN: 'https://m.example.com', SCRIPT_ORIGINS })).toMatchObject({ status: 0 });
    const [, sources] = /script-src ([^;]+);/.exec(readFileSync(join(app, 'native.html'), 'utf8'))!;
    expect(sources.split(' ')).toEqual(expect.arrayContaining(SCRIPT_ORIGINS));
  });
});
