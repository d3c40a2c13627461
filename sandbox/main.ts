/*
 * Starts the sandbox server from command line options and the `PORT` variable, then prints its
 * address once it is listening.
 */
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { startSandbox } from './server.ts';

const { values } = parseArgs({
  options: { licence: { type: 'string' }, seed: { type: 'string' }, platform: { type: 'string' } },
});
const port = Number(process.env.PORT ?? 4200);
/**
 * The seed is tested as text, so `--seed 0` still passes 0, and only a missing or empty one
 * becomes `undefined`.
 */
const { url } = await startSandbox({
  port,
  app: join(import.meta.dirname, '../dist/app'),
  licence: values.licence,
  seed: values.seed ? Number(values.seed) : undefined,
  platform: values.platform,
}).catch((error: NodeJS.ErrnoException) => {
  // Only a taken port gets the short message; other errors keep their stack trace.
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is taken. Choose another with PORT=…`);
  process.exit(1);
});
console.log(`Tolvan is at ${url}`);
