import { globSync, readFileSync } from 'node:fs';
import { areas } from './areas/areas.ts';
import { es } from './texts/es.ts';

const sources = globSync('src/app/**/*.{ts,html}', { exclude: (name) => name.endsWith('.test.ts') }).map(
  (file) => readFileSync(file, 'utf8'),
);

/** What a pattern's first group finds in the application's sources. */
const found = (pattern: RegExp) =>
  sources.flatMap((source) => [...source.matchAll(pattern)].map(([, ...groups]) => groups));

const bases: Record<string, string> = {
  main: '/tvexonline/',
  domain: '',
  transactions: '/TransactionApi/',
  bizum: '/TransactionApi/',
  userService: '/UserServiceApi/',
  login: '/LoginServicesApi',
  reports: '/tvexonlinereports/',
  casinoBonuses: '/tvexonlinecasinobonuses',
  common: '/DynTemplateGen/Api/',
  veridas: '/veridas/',
  betsHub: '/betshub',
  banners: '',
};
/** Functions that know their server themselves. */
const ownBases: Record<string, string> = {
  deposit: 'transactions',
  withdrawal: 'transactions',
  accountOperation: 'main',
  orderForm: 'main',
  translated: 'main',
  silent: 'main',
};

describe('the stand-in knows', () => {
  it('every server operation that the application names', () => {
    const named = [
      ...found(/'(\w+)',\s*['`]([^'`\n]+)['`]/g),
      ...found(/\b(\w+)(?:<[^()]*>)?\(\s*['`](\w[^'`\n]*\/[^'`\n]+)['`]/g).map(([name, path]) => [
        ownBases[name],
        path,
      ]),
    ].filter(([base]) => base in bases);
    const addresses = new Set(named.map(([base, path]) => bases[base] + path.replace(/\?.*/, '')));
    const answered = areas.flatMap(Object.keys).map((name) => name.toLowerCase().split(' ')[1]);
    const isAnswered = (address: string) => {
      const parts = address
        .toLowerCase()
        .replace(/\/{2,}/g, '/')
        .replace(/\/$/, '')
        .split(/\$\{.*?\}/);
      const pattern = new RegExp(`^${parts.map((part) => part.replaceAll('.', '\\.')).join('.*')}$`);
      return answered.some((path) => pattern.test(path));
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
