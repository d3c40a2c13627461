// Creates the PNG pictures of public/assets/img from their SVG sources in drawings/: `node scripts/draw.mjs [name …]`.
// A picture has the width and height of its source. The logos of the footer come from the tables in drawings/marks.mjs.
import { chromium } from '@playwright/test';
import { appendFileSync, globSync, mkdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { drawnNote, methods, names, signs } from '../drawings/marks.mjs';
import { traps } from '../drawings/traps.mjs';
import { findChromium } from './chromium.mjs';

const root = join(import.meta.dirname, '..');
const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
const requested = process.argv.slice(2);
/**
 * The font is put into the page as a data URL, so the page needs no access to files.
 */
const font = readFileSync(
  join(root, 'node_modules/@fontsource-variable/inter/files/inter-latin-wght-normal.woff2'),
  'base64',
);

/**
 * Draws one SVG in the shared page and saves a screenshot of it. Names from the command line must
 * match `name` exactly, including its folder but without `.svg`; without any, everything is drawn.
 * A name that contains a dot is taken as the complete file name, others get `.png`.
 */
async function draw(name, svg) {
  if (requested.length && !requested.includes(name)) return;
  const picture = join(root, 'public/assets/img', name.includes('.') ? name : `${name}.png`);
  mkdirSync(dirname(picture), { recursive: true });
  await page.setContent(`<style>
    @font-face { font-family: Inter; src: url(data:font/woff2;base64,${font}); font-weight: 100 900 }
    body { margin: 0; font-family: Inter }
  </style>${svg}`);
  // Without this wait, the screenshot could show the text in a fallback font.
  await page.evaluate(() => document.fonts.ready);
  await page.locator('svg').first().screenshot({ path: picture, omitBackground: true });
  // Image readers ignore bytes after the end of the picture. `scripts/invented.ts` searches for
  // this note to list the logos that are still drawn.
  if (name in names || name in methods) appendFileSync(picture, drawnNote);
}

const svg = (width, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="64">${content}</svg>`;

// The drawings are made one after another, because they all replace the content of the same page.
for (const file of globSync('**/*.svg', { cwd: join(root, 'drawings') }))
  await draw(file.replace(/\.svg$/, ''), readFileSync(join(root, 'drawings', file), 'utf8'));
for (const [name, words] of Object.entries(methods)) {
  const text = `<text x="50%" y="41" text-anchor="middle" fill="#1b1f24" font-size="23" font-weight="650">${words}</text>`;
  await draw(name, svg(160, `<rect width="160" height="64" rx="8" fill="#e9ecef" />${text}`));
}
for (const [name, words] of Object.entries(names)) {
  // The width is estimated from the number of characters: six give 6 × 13.5 + 44 = 125 pixels.
  const width = Math.round(words.length * 13.5 + 44);
  const text = `<text x="50%" y="41" text-anchor="middle" fill="#fff" font-size="25" font-weight="600">${words}</text>`;
  // The frame starts at 1 and is 2 smaller than the picture, so that its stroke of 2 isn't cut off
  // at the edges.
  const edge = `<rect width="100%" height="100%" fill="#1b1f24" /><rect x="1" y="1" width="${width - 2}" height="62" rx="12" fill="none" stroke="#8792a0" stroke-width="2" />`;
  await draw(name, svg(width, edge + text));
}
for (const [name, sign] of Object.entries(signs))
  await draw(name, svg(64, `<circle cx="32" cy="32" r="31" fill="#3a414a" />${sign}`));
for (const [name, drawing] of Object.entries(traps)) await draw(name, drawing);
await browser.close();
