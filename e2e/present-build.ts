import { globSync, statSync } from 'node:fs';
import { join } from 'node:path';

const root = join(import.meta.dirname, '..');
const changed = (file: string) => statSync(join(root, file), { throwIfNoEntry: false })?.mtimeMs ?? 0;

/** Browser tests open the last build: one that is older than the sources would answer for code that has gone. */
export default function expectPresentBuild(): void {
  const built = changed('dist/app/index.html');
  const newer = globSync('{src,public}/**/*.*', { cwd: root }).find(
    (file) => !file.endsWith('.test.ts') && changed(file) > built,
  );
  if (newer) throw new Error(`The build is older than ${newer}: run "npm run build" first.`);
}
