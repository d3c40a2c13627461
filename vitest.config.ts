import { defineConfig } from 'vitest/config';

// The stand-in operator's own tests; those of the application run through the Angular command line.
export default defineConfig({
  test: { include: ['sandbox/**/*.test.ts', 'scripts/**/*.test.ts'], globals: true },
});
