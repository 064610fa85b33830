import { readdirSync, readFileSync } from 'node:fs';
import { sep } from 'node:path';
import { breachesIn } from './walls/check';

/** Part of `npm run lint`: every import of the app and the server must be one that `walls/allowed.ts` lists. */
const breaches = ['src', 'server']
  .flatMap((root) => readdirSync(root, { recursive: true, encoding: 'utf8' }).map((name) => `${root}/${name}`))
  .filter((file) => /\.tsx?$/.test(file))
  .flatMap((file) => breachesIn(file.replaceAll(sep, '/'), readFileSync(file, 'utf8')));

for (const breach of breaches) console.error(breach);
process.exitCode = breaches.length > 0 ? 1 : 0;
