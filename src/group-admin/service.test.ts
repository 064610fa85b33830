/*
 * Runs the review calls against the test server, signed in first as the author and then as another
 * user. The tests follow one review through its life, check what an anonymous review reveals to
 * whom, and check which values are refused.
 */
import { testServer } from '@server/testing/server';
import { beforeEach, expect, test } from 'vitest';
import { refusal, signInAs } from '@/foundation/http/testing/calls';
import { GroupService } from '@/groups/service';
import type { NewReviewInfo } from './records';
import { ReviewService } from './service';

const KICKERS = 101;
/**
 * Has to be the user that `signInAs('player')` signs in, because the reviews are written by that
 * session but looked up by this id.
 */
const LEO = 2;

/**
 * The spaces around the text are deliberate: the first test expects them trimmed in the reply.
 */
const review: NewReviewInfo = { point: 2, details: ' Too early. ', asAnonymous: true };

// Each test writes to the same group, so without the reset an earlier review would still be there.
beforeEach(async () => {
  await testServer.reset();
  await signInAs('player');
});

/**
 * Undefined stands for both a group that is not listed and one whose `reviewId` is null.
 */
const ownReviewId = async () =>
  (await ReviewService.getReviewGroups(LEO)).find(({ id }) => id === KICKERS)?.reviewId ?? undefined;

test('a review is written, changed and deleted by its author, and counts for the group', async () => {
  expect(await ownReviewId()).toBeUndefined();
  await ReviewService.createReview(KICKERS, { ...review, point: 1 });
  // A second review of the same group takes the place of the first: the list read below must hold
  // exactly one.
  expect(await ReviewService.createReview(KICKERS, review)).toMatchObject({ details: 'Too early.' });
  expect(await GroupService.getGroupById(KICKERS)).toMatchObject({ reviewsCount: 5, point: 4 });

  const id = (await ownReviewId()) ?? 0;
  await ReviewService.updateReview(KICKERS, id, { ...review, point: 3 });
  expect(await ReviewService.getUserReviews(LEO)).toMatchObject([{ id, point: 3, group: { id: KICKERS } }]);

  await signInAs('parent');
  // Being signed in is not enough to delete; the author has to sign in again before the same call
  // succeeds.
  expect(await refusal(ReviewService.deleteReview(KICKERS, id))).toBe(403);
  await signInAs('player');
  expect(await ReviewService.deleteReview(KICKERS, id)).toBeTruthy();
  expect(await ownReviewId()).toBeUndefined();
});

test('only its author sees who wrote an anonymous review', async () => {
  await ReviewService.createReview(KICKERS, review);
  // A function, so that the same read can be repeated under the other user's session.
  const newest = async () => (await ReviewService.getReviewsByGroupId(KICKERS)).items[0];
  expect(await newest()).toMatchObject({ point: 2, user: { firstName: 'Leo', photo: { container: 'User' } } });
  await signInAs('parent');
  expect(await newest()).toMatchObject({ point: 2, user: { firstName: '', lastName: '' } });
  expect((await newest())?.user?.photo).toBeUndefined();
});

// Each case overrides one field of a review that is otherwise accepted, so the 400 comes from that
// field.
test.each([{ point: 0 }, { point: 6 }, { details: 'x'.repeat(2001) }])('%o is refused', async (wrong) => {
  expect(await refusal(ReviewService.createReview(KICKERS, { ...review, ...wrong } as NewReviewInfo))).toBe(400);
});
