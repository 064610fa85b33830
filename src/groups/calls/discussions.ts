/*
 * Holds the HTTP calls for a group's discussions, their comments, likes, views and pins. Calls
 * that go through `bodyOf` or `pin` treat the reply differently from those that return `data`: the
 * latter leave it to the caller to notice an empty reply. Some addresses start at the group and
 * others at the discussion or comment alone, which decides the ids a method asks for.
 */
import { ApiClient } from '@/foundation/http/api-client';
import { ERROR_NULL_RESPONSE } from '@/foundation/http/failure';
import type { PagedList } from '@/foundation/http/paged-list';
import { path } from '@/foundation/http/path';
import { bodyOf } from '@/foundation/http/reply';
import { sendAgain } from '@/foundation/http/send-again';
import type { DiscussionCommentInfo, DiscussionInfo, DiscussionViewerInfo, NewDiscussionInfo } from '../records';

/**
 * Passed with each discussion call; the calendar call at the end names its own version instead.
 */
const discussions = { version: '5.1' };

/**
 * Likes and "seen by" lists share this shape: pages of the people concerned.
 */
type Viewers = PagedList<DiscussionViewerInfo>;

/**
 * Serves both pinning and unpinning. For example, pin(7, 31, 4, true) puts { memberId: 4,
 * isPinned: true } to /groups/7/discussions/31/pin.
 */
const pin = async (groupId: number, discussionId: number, memberId: number, isPinned: boolean) => {
  const address = path`/groups/${groupId}/discussions/${discussionId}/pin`;
  // The body states the wanted result instead of asking for a toggle, so sending it twice leaves
  // the same pin state as sending it once.
  await sendAgain(() => ApiClient.putData(address, { memberId, isPinned }, discussions));
  // Reached only when the call did not reject; the body of the reply is not looked at.
  return true;
};

/** Likes and views belong to the member who acts, not to the user: so every call names one. */
export const discussionCalls = {
  /** @unused */
  async getDiscussionsByGroupId(
    groupId: number,
    limit: number,
    page: number,
    memberId: number,
  ): Promise<PagedList<DiscussionInfo>> {
    const address = path`/groups/${groupId}/discussions`;
    const query = { limit, page, memberId };
    return bodyOf(await ApiClient.getData<PagedList<DiscussionInfo> | null>(address, query, discussions));
  },

  /** @unused */
  async createDiscussion(groupId: number, discussion: NewDiscussionInfo): Promise<unknown> {
    return (await ApiClient.postData(path`/groups/${groupId}/discussions`, discussion, discussions)).data;
  },

  /** Without `memberId` it returns the discussion as a non-member sees it. */
  async getDiscussionById(groupId: number, discussionId: number, memberId?: number): Promise<DiscussionInfo> {
    // One address serves both views of a discussion; only the `memberId` sent along tells them
    // apart.
    const address = path`/groups/${groupId}/discussions/${discussionId}`;
    return bodyOf(await ApiClient.getData<DiscussionInfo | null>(address, { memberId }, discussions));
  },

  /** @unused */
  getDiscussionDetails: (groupId: number, discussionId: number, memberId: number): Promise<DiscussionInfo> =>
    discussionCalls.getDiscussionById(groupId, discussionId, memberId),

  /** An empty response means that nothing was deleted. */
  async deleteDiscussion(groupId: number, discussionId: number, memberId: number): Promise<unknown> {
    const address = path`/groups/${groupId}/discussions/${discussionId}`;
    return (await ApiClient.deleteData(address, { memberId }, discussions)).data;
  },

  // Needs neither group nor member: the discussion's id alone leads to its comments.
  async getCommentsByDiscussionId(
    discussionId: number,
    limit: number,
    page: number,
  ): Promise<PagedList<DiscussionCommentInfo>> {
    const address = path`/discussions/${discussionId}/comments`;
    return bodyOf(
      await ApiClient.getData<PagedList<DiscussionCommentInfo> | null>(address, { limit, page }, discussions),
    );
  },

  async createComment(discussionId: number, body: string, memberId: number): Promise<unknown> {
    const address = path`/discussions/${discussionId}/comments`;
    return (await ApiClient.postData(address, { body, memberId }, discussions)).data;
  },

  /** An empty response means that nothing was deleted. */
  async deleteComment(discussionId: number, commentId: number, memberId: number): Promise<unknown> {
    const address = path`/discussions/${discussionId}/comments/${commentId}`;
    return (await ApiClient.deleteData(address, { memberId }, discussions)).data;
  },

  // Adding, removing and listing likes share one address and differ in the verb: POST here, DELETE
  // in `unFavoriteDiscussion`, GET in `getDiscussionLikes`.
  async favoriteDiscussion(discussionId: number, memberId: number): Promise<unknown> {
    return (await ApiClient.postData(path`/discussions/${discussionId}/favorites`, { memberId }, discussions)).data;
  },

  async unFavoriteDiscussion(discussionId: number, memberId: number): Promise<unknown> {
    return (await ApiClient.deleteData(path`/discussions/${discussionId}/favorites`, { memberId }, discussions)).data;
  },

  // The address names only the comment, not its discussion, so a discussion's id passed here by
  // mistake would be taken for a comment's.
  async favoriteDiscussionComment(commentId: number, memberId: number): Promise<unknown> {
    const address = path`/discussioncomments/${commentId}/favorites`;
    return (await ApiClient.postData(address, { memberId }, discussions)).data;
  },

  async unFavoriteDiscussionComment(commentId: number, memberId: number): Promise<unknown> {
    const address = path`/discussioncomments/${commentId}/favorites`;
    return (await ApiClient.deleteData(address, { memberId }, discussions)).data;
  },

  // Takes no page size, unlike the list of comments, so the caller has to go by the paging data in
  // the reply.
  async getDiscussionLikes(discussionId: number, page: number): Promise<Viewers> {
    const address = path`/discussions/${discussionId}/favorites`;
    return bodyOf(await ApiClient.getData<Viewers | null>(address, { page }, discussions));
  },

  // Unlike the likes, this list is addressed through the group, so the group's id is needed as
  // well.
  async getDiscussionSeenBy(groupId: number, discussionId: number, page: number): Promise<Viewers> {
    const address = path`/groups/${groupId}/discussions/${discussionId}/seenby`;
    return bodyOf(await ApiClient.getData<Viewers | null>(address, { page }, discussions));
  },

  // Resolves to true or rejects; it does not resolve to false, so callers handle failure by
  // catching.
  pinDiscussion: (groupId: number, discussionId: number, memberId: number): Promise<boolean> =>
    pin(groupId, discussionId, memberId, true),

  unPinDiscussion: (groupId: number, discussionId: number, memberId: number): Promise<boolean> =>
    pin(groupId, discussionId, memberId, false),

  // Passes the reply through `bodyOf`, whereas the like calls return `data` untouched.
  async addDiscussionViewCount(groupId: number, discussionId: number, memberId: number): Promise<unknown> {
    const address = path`/groups/${groupId}/discussions/${discussionId}/view`;
    return bodyOf(await ApiClient.postData(address, { memberId }, discussions));
  },

  /** @unused The group's calendar file. An empty response rejects with a plain string, not an Error. */
  async getGroupIcs(groupId: number): Promise<string> {
    const { data } = await ApiClient.getData<string>(path`/Calendar/${groupId}/group`, null, { version: '1.1' });
    // `||` also catches an empty string, so a blank file rejects just as a null reply does.
    return data || Promise.reject(ERROR_NULL_RESPONSE);
  },
};
