import { defineConfig, mergeConfig } from 'vitest/config';
import base from './vitest-base.config.ts';

// For the tests of the simulated operator and of the scripts. Those of the application run with `ng test`.
export default mergeConfig(
  base,
  defineConfig({ test: { include: ['sandbox/**/*.test.ts', 'scripts/**/*.test.ts'], globals: true } }),
);
