import { defineConfig, mergeConfig } from 'vitest/config';
import base from './vitest-base.config.ts';

// The stand-in operator's own tests; those of the application run through the Angular command line.
export default mergeConfig(
  base,
  defineConfig({ test: { include: ['sandbox/**/*.test.ts', 'scripts/**/*.test.ts'], globals: true } }),
);
