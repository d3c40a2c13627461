import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { startSandbox } from './server.ts';

const { values } = parseArgs({
  options: { licence: { type: 'string' }, seed: { type: 'string' }, platform: { type: 'string' } },
});
const { url } = await startSandbox({
  port: Number(process.env.PORT ?? 4200),
  app: join(import.meta.dirname, '../dist/app'),
  licence: values.licence,
  seed: values.seed ? Number(values.seed) : undefined,
  platform: values.platform,
});
console.log(`Tolvan is at ${url}`);
