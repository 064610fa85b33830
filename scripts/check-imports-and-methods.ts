import { readdirSync, readFileSync } from 'node:fs';
import { sep } from 'node:path';
import { violationsIn } from './import-rules/check';
import { unusedMethodsIn } from './import-rules/unused-methods';

/**
 * Part of `npm run lint`: every import of the app and the server must be one that `import-rules/allowed.ts` lists, and every
 * method of a service must be called or marked `@unused`.
 */
const files = ['src', 'server']
  .flatMap((root) => readdirSync(root, { recursive: true, encoding: 'utf8' }).map((name) => `${root}/${name}`))
  .filter((file) => /\.tsx?$/.test(file))
  .map((file): [string, string] => [file.replaceAll(sep, '/'), readFileSync(file, 'utf8')]);

const faults = [...files.flatMap((file) => violationsIn(...file)), ...unusedMethodsIn(files)];
for (const fault of faults) console.error(fault);
process.exitCode = faults.length > 0 ? 1 : 0;
