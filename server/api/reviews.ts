/*
 * Serves the reviews of groups: a user's own, those of one group, a single one, and writing,
 * changing or deleting one. The handlers work straight on `world.reviews`, and a review on its way
 * out passes `reviewRecord`, which decides by the reader's user id whether the author is named. To
 * change or delete, `ownReview` first finds the review through `reviewIn` and then compares its
 * author with the user.
 */
import { self, signedIn, withProfile } from '@server/core/guards';
import { newestFirst } from '@server/core/lists';
import { pageOf, pageQuery } from '@server/core/paging';
import { forbidden, notFound } from '@server/core/refusal';
import { get, post, put, type Route, remove } from '@server/core/route';
import { photoAt } from '@server/pictures/photo';
import { now } from '@server/world/clock';
import { groupById } from '@server/world/groups';
import { groupIdsOf } from '@server/world/members';
import type { StoredReview } from '@server/world/reviews';
import { type StoredUser, userById, userOfAccount } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import * as z from 'zod';
import type { ReviewGroupInfo, ReviewInfo } from '@/group-admin/records';

/**
 * Trimming comes before the length check, so spaces at either end don't count towards the 2000
 * characters.
 */
const reviewBody = z.object({
  point: z.literal([1, 2, 3, 4, 5]),
  details: z.string().trim().max(2000),
  asAnonymous: z.boolean(),
});

/** Only its author learns who wrote an anonymous review. */
function reviewRecord(world: World, { groupId, userId, ...review }: StoredReview, readerId?: number): ReviewInfo {
  // A reader without a profile has no id. `undefined` equals no user id, so an anonymous review
  // then stays unnamed.
  const isNamed = !review.asAnonymous || userId === readerId;
  const author = isNamed ? userById(world, userId) : undefined;
  return {
    ...review,
    user: {
      firstName: author?.firstName ?? '',
      lastName: author?.lastName ?? '',
      photo: photoAt(author?.photo ?? null),
    },
  };
}

function reviewIn(world: World, { groupId, reviewId }: { groupId: number; reviewId: number }): StoredReview {
  // Both ids must match: a review asked for under another group's address is refused just like one
  // that doesn't exist.
  const review = world.reviews.find((known) => known.id === reviewId && known.groupId === groupId);
  if (!review) throw notFound();
  return review;
}

function ownReview(world: World, params: { groupId: number; reviewId: number }, user: StoredUser): StoredReview {
  const review = reviewIn(world, params);
  if (review.userId !== user.id) throw forbidden();
  // This is the stored object itself. A change writes into it, and a deletion finds it again by
  // identity.
  return review;
}

export const reviewRoutes: Route[] = [
  get('6.1', '/users/#userId/groups/all/reviews', { who: self }, ({ world, user }): ReviewGroupInfo[] => {
    // A group that the user hasn't reviewed stays in the list, with `reviewId` undefined.
    const own = groupIdsOf(world, user.id);
    return world.groups
      .filter(({ id }) => own.has(id))
      .map(({ id, name, photo }) => ({
        id,
        name,
        photo,
        reviewId: world.reviews.find((review) => review.groupId === id && review.userId === user.id)?.id,
      }));
  }),
  get('6.1', '/users/#userId/reviews', { who: self }, ({ world, user }): ReviewInfo[] =>
    world.reviews
      .toSorted(newestFirst)
      .filter(({ userId }) => userId === user.id)
      .map((review) => ({
        ...reviewRecord(world, review, user.id),
        group: { id: review.groupId, name: groupById(world, review.groupId)?.name ?? '' },
      })),
  ),
  get('6.1', '/groups/#groupId/reviews', { who: signedIn, query: pageQuery }, ({ world, account, params, query }) => {
    const reviews = world.reviews.toSorted(newestFirst).filter(({ groupId }) => groupId === params.groupId);
    const readerId = userOfAccount(world, account.sub)?.id;
    return pageOf(reviews, query, (review) => reviewRecord(world, review, readerId));
  }),
  get('6.1', '/groups/#groupId/reviews/#reviewId', { who: signedIn }, ({ world, account, params }) =>
    reviewRecord(world, reviewIn(world, params), userOfAccount(world, account.sub)?.id),
  ),
  // Everybody has one review of a group: a second takes the place of the first.
  post('6.1', '/groups/#groupId/reviews', { who: withProfile, body: reviewBody }, ({ world, user, params, body }) => {
    if (!world.groups.some(({ id }) => id === params.groupId)) throw notFound();
    const { groupId } = params;
    // Whatever differs in group or in author stays. If user 2 has reviewed 101 and 103 and reviews
    // 101 again, the review of 103 is kept and the old one of 101 goes.
    world.reviews = world.reviews.filter((review) => review.groupId !== groupId || review.userId !== user.id);
    // The body can't replace the id or the author although it is spread last, since zod drops keys
    // that `reviewBody` doesn't name.
    const review = { id: newId(world), groupId, userId: user.id, onCreated: now(), ...body };
    world.reviews.push(review);
    return reviewRecord(world, review, user.id);
  }),
  put(
    '6.1',
    '/groups/#groupId/reviews/#reviewId',
    { who: withProfile, body: reviewBody },
    ({ world, user, params, body }) =>
      reviewRecord(world, Object.assign(ownReview(world, params, user), body), user.id),
  ),
  remove('6.1', '/groups/#groupId/reviews/#reviewId', { who: withProfile }, ({ world, user, params }) => {
    const review = ownReview(world, params, user);
    world.reviews = world.reviews.filter((known) => known !== review);
    return true;
  }),
];
