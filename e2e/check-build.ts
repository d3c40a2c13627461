import { globSync, statSync } from 'node:fs';
import { join } from 'node:path';

const root = join(import.meta.dirname, '..');
const modifiedAt = (file: string) => statSync(join(root, file), { throwIfNoEntry: false })?.mtimeMs ?? 0;

/** Browser tests open the last build, so that they must not run when the sources are newer. */
export default function checkBuild(): void {
  const builtAt = modifiedAt('dist/app/index.html');
  const newer = globSync('{src,public}/**/*.*', { cwd: root }).find(
    (file) => !file.endsWith('.test.ts') && modifiedAt(file) > builtAt,
  );
  if (newer) throw new Error(`The build is older than ${newer}: run "npm run build" first.`);
}
