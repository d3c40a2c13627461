// Creates the start page of the native shells, and the manifest from which the shell with plugins knows the files to
// update. Run it again after changing files in dist/app.
import { createHash } from 'node:crypto';
import { globSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildStamp } from './build-stamp.ts';
import { nativePage, settingsIn } from './start-pages.ts';

const app = join(import.meta.dirname, '../dist/app');
const settings = join(app, 'chcp.json');
const read = (name: string) => readFileSync(join(app, name), 'utf8');

const configuration = settingsIn(read('config.js'));
// The build also runs this script for web sites, which have the origin of their servers.
if (!configuration.DOMAIN && !process.argv.includes('--allow-empty-domain')) {
  console.error('Native shells cannot reach your servers: fill in DOMAIN in dist/app/config.js.');
  process.exit(1);
}
const updates = JSON.parse(read('chcp.json')) as { content_url?: string };
if (updates.content_url && !String(configuration.DOMAIN).startsWith('https://'))
  console.warn(`
WARNING: Native shells that install this build as an update cannot reach your servers. Set DOMAIN in config.js to the
https:// address of your servers. This can be the origin of the web site.
`);
writeFileSync(join(app, 'native.html'), nativePage(read('index.html'), configuration));

const files = globSync('**/*', { cwd: app })
  .filter((file) => !/^chcp\.|\.(br|gz)$/.test(file) && statSync(join(app, file)).isFile())
  .sort()
  .map((file) => ({
    file,
    hash: createHash('md5')
      .update(readFileSync(join(app, file)))
      .digest('hex'),
  }));
writeFileSync(join(app, 'chcp.manifest'), JSON.stringify(files, null, 1));
const release = { ...updates, release: buildStamp() };
writeFileSync(settings, `${JSON.stringify(release, null, 2)}\n`);
