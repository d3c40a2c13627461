// Redraws the PNG pictures of public/assets/img from their sources in drawings/: `node scripts/draw.mjs [name …]`.
// A source's width and height are those of its picture.
import { chromium } from '@playwright/test';
import { globSync, mkdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { findChromium } from './chromium.mjs';

const root = join(import.meta.dirname, '..');
const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
const wanted = process.argv.slice(2);
for (const file of globSync('**/*.svg', { cwd: join(root, 'drawings') })) {
  const name = file.replace(/\.svg$/, '');
  if (wanted.length && !wanted.includes(name)) continue;
  const picture = join(root, 'public/assets/img', `${name}.png`);
  mkdirSync(dirname(picture), { recursive: true });
  await page.setContent(
    `<body style="margin: 0">${readFileSync(join(root, 'drawings', file), 'utf8')}</body>`,
  );
  await page.locator('svg').first().screenshot({ path: picture, omitBackground: true });
}
await browser.close();
