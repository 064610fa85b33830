// @vitest-environment happy-dom
import { test, vi } from 'vitest';
import { cases } from './cases/home';
import { opensWithOldAnswers } from './old-back-end';
import { openingsOf } from './openings';

// Vitest moves this call above the imports, so they load the real container even if setup mocks
// it.
vi.unmock('@/explore/screens/home/HomeScreenContainer');

test.each(openingsOf({ HomeScreen: cases.HomeScreen }))(
  '$title opens with the answers of an old back end',
  opensWithOldAnswers,
);
