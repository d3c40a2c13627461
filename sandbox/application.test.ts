import { globSync, readFileSync } from 'node:fs';
import { areas } from './areas/areas.ts';
import { es } from './texts/es.ts';

const sources = globSync('src/app/**/*.{ts,html}', { exclude: (name) => name.endsWith('.test.ts') }).map(
  (file) => readFileSync(file, 'utf8'),
);

/** What a pattern's first group finds in the application's sources. */
const found = (pattern: RegExp) =>
  sources.flatMap((source) => [...source.matchAll(pattern)].map(([, ...groups]) => groups));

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

  it('every text that the application shows', () => {
    const shown = [
      ...found(/\{\{([^{}]*?)\|\s*translate/g).flatMap(([value]) => [
        ...value.matchAll(/(?<!=== )'(\w[^']*)'/g),
      ]),
      ...found(/\b(?:instant|text|capitals)\(\s*(')([^'$]+)'/g),
      ...found(/\b(?:key|title|label): (')([^' ]+)'/g),
    ].map((groups) => groups[1]);
    const keys = new Set(shown);
    expect(keys.size).toBeGreaterThan(80);
    expect([...keys].filter((key) => !(key in es))).toEqual([]);
  });
});
