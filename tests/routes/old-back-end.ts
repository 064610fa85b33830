import { testServer } from '@server/testing/server';
import { act } from '@testing-library/react';
import { expect } from 'vitest';
import { navigationRef } from '@/foundation/navigation/router';
import { allHeard } from '@/foundation/testing/under-way';
import { openAppAs, resetTestData } from '@/shell/testing/open-app';
import { wordsIn } from './browser/words';
import { oldAnswer } from './old-answers';
import { type Opening, prepare, stateOf } from './openings';

/** What these cases look for is missing here, such as a date of birth. Their pages open all the same. */
const LACK_THEIR_WORDS = [
  'CreateEventStepOne',
  'Replies',
  'GroupReviews',
  'ReviewsHome',
  'MyReviews',
  'AboutGroup',
  'CreateGroupStep4',
  'MemberProfile',
  'EditMember',
];

const FAULT = /\b(undefined|null|NaN|Invalid|Infinity)\b|\[object|cannot be completed|could not be|[Tt]ry again/;

/** Opens a route while the local server answers as a back end with years of data does. */
export async function opensWithOldAnswers(opening: Opening): Promise<void> {
  await resetTestData();
  testServer.rewrite = oldAnswer;
  const { store } = await openAppAs(opening.person ?? null);
  const { params, words } = await prepare(opening, {
    world: await testServer.world(),
    state: store.getState,
    dispatch: async (action) => {
      await act(async () => void store.dispatch(action));
      await allHeard();
    },
  });
  await act(async () => navigationRef.resetRoot(stateOf(opening, params)));
  await allHeard();

  const drawn = wordsIn(undefined);
  expect(drawn).not.toContainEqual(expect.stringMatching(FAULT));
  if (LACK_THEIR_WORDS.includes(opening.route.name)) return;
  for (const word of [words].flat())
    expect(drawn).toContainEqual(
      typeof word === 'string' ? expect.stringContaining(word) : expect.stringMatching(word),
    );
}
