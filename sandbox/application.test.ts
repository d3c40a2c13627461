/*
 * Compares the application's source text with the tables that have to match it: the simulated
 * operations, the tracking events and the texts. The sources are read once and searched with
 * patterns, and each test expects the list of mismatches to be empty. Nothing of the application's
 * pages is run, so a call or key written in a form that the patterns do not cover goes unseen.
 */
import { globSync, readFileSync } from 'node:fs';
import { inEnglish } from '../src/app/core/in-english.ts';
import { ownTexts } from '../src/app/core/own-texts.ts';
import { eventNames } from '../src/app/core/tracking/event-names.ts';
import { areas } from './areas/areas.ts';
import { texts as served } from './texts/all.ts';
import { byLicence } from './texts/by-licence.ts';
import { dialects } from './texts/dialects.ts';

/**
 * The tables themselves are left out, as otherwise each of their entries would count as its own
 * use. The paths are relative, so the tests have to start in the project folder.
 */
const sources = globSync('src/app/**/*.{ts,html}', {
  exclude: (name) => /(\.test|event-names|own-texts|in-english)\.ts$/.test(name),
}).map((file) => readFileSync(file, 'utf8'));

/** The groups that the patterns match in the application's sources. */
const found = (...patterns: RegExp[]) =>
  patterns.flatMap((pattern) =>
    sources.flatMap((source) => [...source.matchAll(pattern)].map(([, ...groups]) => groups)),
  );

/** The names that the application uses for the operator's servers. */
const servers =
  /'(?:main|domain|transactions|bizum|userService|login|reports|casinoBonuses|common|streaming|veridas|betsHub|shops)',\s*['`]([^'`\n]+)['`]/g;
/** Functions that send to one fixed server, so that only the path is in the call. */
const ownServers =
  /\b(?:deposit|withdrawal|accountOperation|orderForm|translated|silent)(?:<[^()]*>)?\(\s*['`]([^'`\n]*\/[^'`\n]*)['`]/g;

describe('the simulated operator answers', () => {
  it('every server operation that the application calls', () => {
    const addresses = new Set(
      [...found(servers), ...found(ownServers)].map(([path]) => path.replace(/\?.*/, '')),
    );
    // The names keep their method, as in "get /a/b". This does no harm, because addresses are
    // compared only with the end.
    const answered = areas.flatMap(Object.keys).map((name) => name.toLowerCase());
    const isAnswered = (address: string) => {
      // Placeholders become wildcards: `player/${id}/Data` is split into "player/" and "/data" and
      // then matches any name that ends in "/player/…/data".
      const parts = address
        .toLowerCase()
        .replace(/^\/|\/$/g, '')
        .split(/\$\{.*?\}/);
      // The slash in front makes the first part begin at a folder, so "data" does not match
      // "/updatedata".
      const end = new RegExp(`/${parts.map((part) => part.replaceAll('.', '\\.')).join('.*')}$`);
      return answered.some((path) => end.test(path));
    };
    // If a pattern stopped matching, the list below would be empty and the test would pass without
    // checking anything. The minimum prevents that.
    expect(addresses.size).toBeGreaterThan(150);
    expect([...addresses].filter((address) => !isAnswered(address))).toEqual([]);
  });
});

it('names payment methods with event names that the trackers know', () => {
  const lists = globSync('public/assets/paymentMethods/**/*.json').map((file) => readFileSync(file, 'utf8'));
  const names = lists.flatMap((list) => [...list.matchAll(/"track": "(.*?)"/gi)].map(([, name]) => name));
  expect(names.length).toBeGreaterThan(30);
  expect(names.filter((name) => !(eventNames as readonly string[]).includes(name))).toEqual([]);
});

describe('the texts', () => {
  const texts = { ...served, ...ownTexts };
  // The first group is the quotation mark, which has to close the string as well; the second is
  // the text.
  const literals = new Set(found(/(['"`])([\wó ]+)\1/g).map(([, text]) => text));

  /** The build checks all other text keys. */
  it('contain every validation message, which the form library accepts as any string', () => {
    const messageKeys = found(/\{ message: '(\w+)'/g).map(([key]) => key);
    expect(messageKeys.length).toBeGreaterThan(10);
    expect(messageKeys.filter((key) => !(key in texts))).toEqual([]);
  });

  it('have a Spanish source for every entry of the English table', () => {
    // Some Spanish texts come from files of the site, or from the server.
    const others = globSync([
      ...['operator/*.ts', 'src/boot/*.ts', 'public/assets/paymentMethods/**/*.json'],
      ...['sandbox/features.ts', 'sandbox/{cashier,casino}/*.ts', 'sandbox/areas/registration.ts'],
    ]);
    const all = [...sources, ...others.map((file) => readFileSync(file, 'utf8'))].join('\n');
    // An apostrophe may be escaped in the sources, so both spellings are tried.
    expect(
      Object.keys(inEnglish).filter(
        (text) => !all.includes(text.replaceAll("'", "\\'")) && !all.includes(text),
      ),
    ).toEqual([]);
  });

  it('are all used by the application', () => {
    // A template such as `step${n}` counts as a use of "step1" and "step12", whose final digits
    // are removed for the comparison.
    const numbered = found(/`(\w+)\$\{[^{}]+\}`/g).map(([start]) => start);
    const isUsed = (key: string) => literals.has(key) || numbered.includes(key.replace(/\d+$/, ''));
    expect(Object.keys(texts).filter((key) => !isUsed(key))).toEqual([]);
    // Special wordings may only replace a text that exists in the general table.
    const special = [...Object.values(byLicence), ...Object.values(dialects)].flatMap(Object.keys);
    expect(special.filter((key) => !(key in texts))).toEqual([]);
  });
});
