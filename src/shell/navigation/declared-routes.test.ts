// @vitest-environment happy-dom
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import type { Feature } from '@/foundation/store/feature';
import { features } from '../features';

const SOURCE = join(import.meta.dirname, '../..');

/** The navigators themselves, which no feature registers. */
const NAVIGATORS = join('shell', 'routes.ts');

/** The names in all `interface Routes { … }`, as the formatter leaves them. */
const declaredIn = (text: string) =>
  [...text.matchAll(/^ {2}interface Routes \{\n(.*?)^ {2}\}/gms)].flatMap(([, body = '']) =>
    [...body.matchAll(/^ {4}(\w+):/gm)].map(([, name]) => name),
  );

test('every declared route has a screen: opening one without would do nothing', () => {
  // The paths are relative to SOURCE, at whatever depth, which is why NAVIGATORS can be compared
  // with them directly.
  const files = readdirSync(SOURCE, { recursive: true, encoding: 'utf8' }).filter(
    (file) => /routes\.tsx?$/.test(file) && file !== NAVIGATORS,
  );
  const declared = files.flatMap((file) => declaredIn(readFileSync(join(SOURCE, file), 'utf8')));
  const registered = features.flatMap((feature: Feature) => feature.screens ?? []).map(({ name }) => name);
  // The comparison works both ways: a registered name that no file declares fails too. A name
  // registered by several features counts once, while one declared twice stays twice and fails the
  // test.
  expect(declared.sort()).toEqual([...new Set<string>(registered)].sort());
});
