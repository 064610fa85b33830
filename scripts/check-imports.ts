import { readdirSync, readFileSync } from 'node:fs';
import { sep } from 'node:path';
import { violationsIn } from './import-rules/check';

/** Part of `npm run lint`: every import of the app and the server must be one that `import-rules/allowed.ts` lists. */
const violations = ['src', 'server']
  .flatMap((root) => readdirSync(root, { recursive: true, encoding: 'utf8' }).map((name) => `${root}/${name}`))
  .filter((file) => /\.tsx?$/.test(file))
  .flatMap((file) => violationsIn(file.replaceAll(sep, '/'), readFileSync(file, 'utf8')));

for (const violation of violations) console.error(violation);
process.exitCode = violations.length > 0 ? 1 : 0;
