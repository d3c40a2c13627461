import { readFileSync } from 'node:fs';
import { contentPolicy } from '../sandbox/content-policy.ts';

test('the README tells every setting of the boot configuration', () => {
  const type = readFileSync('src/app/frame/globals.ts', 'utf8').split('interface BootConfiguration {')[1];
  const settings = [...type.split('\n}')[0].matchAll(/^ {2}(\w+)\??:/gm)].map(([, name]) => name);
  const readme = readFileSync('README.md', 'utf8');
  expect(settings.length).toBeGreaterThan(40);
  expect(settings.filter((name) => !readme.includes(`\`${name}\``))).toEqual([]);
});

test('the README gives the policy that the tests run with', () => {
  const lines = readFileSync('README.md', 'utf8').split('\n').join(' ');
  expect(lines).toContain(contentPolicy());
});
