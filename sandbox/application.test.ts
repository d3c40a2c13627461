import { globSync, readFileSync } from 'node:fs';
import { inEnglish } from '../src/app/frame/in-english.ts';
import { ownTexts } from '../src/app/frame/own-texts.ts';
import { eventNames } from '../src/app/frame/tracking/event-names.ts';
import { areas } from './areas/areas.ts';
import { texts as served } from './texts/all.ts';
import { byLicence } from './texts/by-licence.ts';
import { dialects } from './texts/dialects.ts';

const sources = globSync('src/app/**/*.{ts,html}', {
  exclude: (name) => /(\.test|event-names|own-texts|in-english)\.ts$/.test(name),
}).map((file) => readFileSync(file, 'utf8'));

/** What the groups of the patterns find in the application's sources. */
const found = (...patterns: RegExp[]) =>
  patterns.flatMap((pattern) =>
    sources.flatMap((source) => [...source.matchAll(pattern)].map(([, ...groups]) => groups)),
  );

/** The names by which the application knows the operator's servers. */
const servers =
  /'(?:main|domain|transactions|bizum|userService|login|reports|casinoBonuses|common|streaming|veridas|betsHub|shops)',\s*['`]([^'`\n]+)['`]/g;
/** Functions that know their server themselves. */
const ownServers =
  /\b(?:deposit|withdrawal|accountOperation|orderForm|translated|silent)(?:<[^()]*>)?\(\s*['`]([^'`\n]*\/[^'`\n]*)['`]/g;

describe('the stand-in knows', () => {
  it('every server operation that the application names', () => {
    const addresses = new Set(
      [...found(servers), ...found(ownServers)].map(([path]) => path.replace(/\?.*/, '')),
    );
    const answered = areas.flatMap(Object.keys).map((name) => name.toLowerCase());
    const isAnswered = (address: string) => {
      const parts = address
        .toLowerCase()
        .replace(/^\/|\/$/g, '')
        .split(/\$\{.*?\}/);
      const end = new RegExp(`/${parts.map((part) => part.replaceAll('.', '\\.')).join('.*')}$`);
      return answered.some((path) => end.test(path));
    };
    expect(addresses.size).toBeGreaterThan(150);
    expect([...addresses].filter((address) => !isAnswered(address))).toEqual([]);
  });
});

it('is told of the ways to pay by names that trackers know', () => {
  const lists = globSync('public/assets/paymentMethods/**/*.json').map((file) => readFileSync(file, 'utf8'));
  const names = lists.flatMap((list) => [...list.matchAll(/"track": "(.*?)"/gi)].map(([, name]) => name));
  expect(names.length).toBeGreaterThan(30);
  expect(names.filter((name) => !(eventNames as readonly string[]).includes(name))).toEqual([]);
});

describe('the texts', () => {
  const texts = { ...served, ...ownTexts };
  const literals = new Set(found(/(['"`])([\wó ]+)\1/g).map(([, text]) => text));

  it('are there for every key that the application asks for by its name', () => {
    const asked = found(
      /(?:\{\{|=")([^{}"`]*)\|\s*translate/g,
      /\b(?:text|capitals|needed)\(([^(){}]*)\)/g,
      /(\[[^\][]*\])\.map\(\s*\(key\)/g,
      /\b(?:key|label|title|subtitle|explanation|unexplained): ('[^' ]+')/g,
    ).flatMap(([expression]) =>
      [...expression.matchAll(/(?<!== |\w\[)(['"])(\w[^'"$]*)\1/g)].map(([, , key]) => key),
    );
    expect(new Set(asked).size).toBeGreaterThan(600);
    expect(asked.filter((key) => !(key in texts || key in inEnglish))).toEqual([]);
  });

  /** What the application says for other purposes. */
  const words = [
    'DepositPaymentKo',
    'Deposito',
    'depósito',
    'DownloadApp',
    'Importante',
    'jackpots',
    'lastminute',
    'noSlots',
    'promotion',
    'RefreshBalance',
    'scanCode',
    'WorldCup Center',
  ];

  it('are asked for by their right keys, also in tables', () => {
    /** Two words that differ in one letter, or in the order of two, have a word in common here. */
    const shortened = (word: string) => [
      word,
      ...Array.from(word, (_, at) => word.slice(0, at) + word.slice(at + 1)),
    ];
    const isTelling = (word: string) => /^[a-z]+[A-Z\d_]./.test(word) || word.length > 6;
    const keys = new Set(Object.keys(texts).filter(isTelling).flatMap(shortened));
    const misspelt = [...literals].filter(
      (word) =>
        isTelling(word) &&
        !(word in texts) &&
        !words.includes(word) &&
        shortened(word).some((part) => keys.has(part)),
    );
    expect(misspelt).toEqual([]);
  });

  it('are said in Spanish somewhere, where they have only English of their own', () => {
    // Some come from files of the site, and from the server.
    const others = globSync([
      ...['operator/*.ts', 'src/boot/*.ts', 'public/assets/paymentMethods/**/*.json'],
      ...['sandbox/features.ts', 'sandbox/{cashier,casino}/*.ts', 'sandbox/areas/registration.ts'],
    ]);
    const all = [...sources, ...others.map((file) => readFileSync(file, 'utf8'))].join('\n');
    expect(
      Object.keys(inEnglish).filter(
        (text) => !all.includes(text.replaceAll("'", "\\'")) && !all.includes(text),
      ),
    ).toEqual([]);
  });

  it('are all asked for', () => {
    const numbered = found(/`(\w+)\$\{[^{}]+\}`/g).map(([start]) => start);
    const isAskedFor = (key: string) => literals.has(key) || numbered.includes(key.replace(/\d+$/, ''));
    expect(Object.keys(texts).filter((key) => !isAskedFor(key))).toEqual([]);
    const special = [...Object.values(byLicence), ...Object.values(dialects)].flatMap(Object.keys);
    expect(special.filter((key) => !(key in texts))).toEqual([]);
  });
});
