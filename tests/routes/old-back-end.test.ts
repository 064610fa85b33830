// @vitest-environment happy-dom
import { readdirSync } from 'node:fs';
import { parse } from 'node:path';
import { test } from 'vitest';
import { opensWithOldAnswers } from './old-back-end';
import { openingsOf } from './openings';
import type { RouteCases } from './route-case';

const files = readdirSync('tests/routes/cases').map((file) => parse(file).name);
const areas: { cases: RouteCases }[] = await Promise.all(files.map((name) => import(`./cases/${name}.ts`)));
// A case looks the same in each of its stacks. Home has a test of its own, since it is slow to open under every route.
const openings = areas
  .flatMap(({ cases }) => openingsOf(cases))
  .filter(({ route, given }, index, all) => given !== all[index - 1]?.given && route.name !== 'HomeScreen');

test.each(openings)('$title opens with the answers of an old back end', opensWithOldAnswers);
