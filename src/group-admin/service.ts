/*
 * Wraps the HTTP calls that read and write group reviews. Each method builds its address with
 * `path`, sends the shared version option and unwraps `data` from the reply. A user's reviews are
 * read under the user's address, while a single review is read, changed or deleted under its
 * group, so those calls need both ids.
 */
import { ApiClient } from '@/foundation/http/api-client';
import { type PagedList, wholePage } from '@/foundation/http/paged-list';
import { path } from '@/foundation/http/path';
import type { NewReviewInfo, ReviewGroupInfo, ReviewInfo } from './records';

const reviews = { version: '6.1' };

/** The calls about reviews of groups. An empty response is returned as it is; after a write it means failure. */
export const ReviewService = {
  /** The groups that the user may review. */
  async getReviewGroups(userId: number): Promise<ReviewGroupInfo[]> {
    return (await ApiClient.getData<ReviewGroupInfo[]>(path`/users/${userId}/groups/all/reviews`, null, reviews)).data;
  },

  /** The user's own reviews, each with its group. */
  async getUserReviews(userId: number): Promise<ReviewInfo[]> {
    return (await ApiClient.getData<ReviewInfo[]>(path`/users/${userId}/reviews`, null, reviews)).data;
  },

  // The tests expect a second call for the same group to leave the user with one review, not two.
  async createReview(groupId: number, review: NewReviewInfo): Promise<unknown> {
    return (await ApiClient.postData(path`/groups/${groupId}/reviews`, review, reviews)).data;
  },

  // Takes a complete review rather than only the changed fields.
  async updateReview(groupId: number, reviewId: number, review: NewReviewInfo): Promise<unknown> {
    return (await ApiClient.putData(path`/groups/${groupId}/reviews/${reviewId}`, review, reviews)).data;
  },

  // The tests expect a 403 rejection when somebody other than the author calls this.
  async deleteReview(groupId: number, reviewId: number): Promise<unknown> {
    return (await ApiClient.deleteData(path`/groups/${groupId}/reviews/${reviewId}`, {}, reviews)).data;
  },

  async getReviewById(groupId: number, reviewId: number): Promise<ReviewInfo> {
    return (await ApiClient.getData<ReviewInfo>(path`/groups/${groupId}/reviews/${reviewId}`, null, reviews)).data;
  },

  // Both paging arguments may be left out. The reply goes through `wholePage`, which also takes
  // null, so this is the one read here that does not hand back the bare `data`.
  async getReviewsByGroupId(groupId: number, page?: number, recordCount?: number): Promise<PagedList<ReviewInfo>> {
    const query = { page, recordCount };
    const address = path`/groups/${groupId}/reviews`;
    return wholePage((await ApiClient.getData<PagedList<ReviewInfo> | null>(address, query, reviews)).data);
  },
};
