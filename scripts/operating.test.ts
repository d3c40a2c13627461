import { globSync, readFileSync } from 'node:fs';
import { contentPolicy, securityHeaders } from '../sandbox/content-policy.ts';

const guide = readFileSync('OPERATING.md', 'utf8');

test('OPERATING.md describes every setting of the boot configuration', () => {
  const type = readFileSync('src/app/core/globals.ts', 'utf8').split('interface BootConfiguration {')[1];
  const settings = [...type.split('\n}')[0].matchAll(/^ {2}(\w+)\??:/gm)].map(([, name]) => name);
  expect(settings.length).toBeGreaterThan(40);
  expect(settings.filter((name) => !guide.includes(`\`${name}\``))).toEqual([]);
});

test('OPERATING.md contains the security headers that the tests use', () => {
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
