import type { ERSVPStatus } from '@/foundation/enums';
import { ApiClient } from '@/foundation/http/api-client';
import { type PagedList, wholePage } from '@/foundation/http/paged-list';
import { path } from '@/foundation/http/path';
import { bodyOf } from '@/foundation/http/reply';
import { beginList, beginSingle } from './later-reads';
import type {
  CompetitionBody,
  CompetitionInfo,
  EventCommentInfo,
  EventDraft,
  EventInfo,
  EventQuery,
  NoReplyInfo,
  OwnRsvpInfo,
  RsvpBody,
  RsvpInfo,
  SportInfo,
  ThemePhotosInfo,
} from './records';

// The API version of each group of endpoints.
const events = { version: '5.6' };
const rsvps = { version: '5.5' };
// "6" and "6.0" are two versions of the back end.
const comments = { version: '6.0' };
const home = { version: '6' };

/** What the event's page remembers. Forms hand what they have saved to it by the same names, with `keepSaved`. */
export const REMEMBERED_AS = { event: 'event', competition: 'competition' };

const PAGE_SIZE = 20;
/** A page size large enough for all RSVPs of an event. */
const ALL_ANSWERS = 9999;

/** An answer may come without a user: that of a member without an account, and any that is read from outside the group. */
const NO_USER = { id: 0, firstName: '', lastName: '' };

/**
 * The requests for events, RSVPs, comments and scores. Showing errors and retrying is left to the callers. In paged
 * requests, `recordCount` is the total returned by an earlier page of the same list.
 */
export const EventService = {
  /** Gives the new event's id. */
  async createEvent(event: EventDraft): Promise<number> {
    return bodyOf(await ApiClient.postData<number | null>('/events', event, events));
  },

  async updateEvent(eventId: number, event: EventDraft): Promise<unknown> {
    return (await ApiClient.putData(path`/events/${eventId}`, event, events)).data;
  },

  async getEvents(query: EventQuery): Promise<PagedList<EventInfo>> {
    const listed = beginList();
    return listed(bodyOf(await ApiClient.getData<PagedList<EventInfo> | null>('/events', query, events)));
  },

  /** Status 404 means that there is no such event. */
  async getEventById(eventId: number): Promise<EventInfo> {
    const read = beginSingle(eventId, 'event');
    return read(bodyOf(await ApiClient.getData<EventInfo | null>(path`/events/${eventId}`, null, events)));
  },

  /** The RSVPs that a user gave for themselves or for their members. Empty when there are none. */
  async getRsvp(eventId: number, userId: number): Promise<OwnRsvpInfo[] | null> {
    const address = path`/users/${userId}/events/${eventId}/rsvps`;
    const read = beginSingle(eventId, 'answers');
    return read((await ApiClient.getData<OwnRsvpInfo[] | null>(address, null, rsvps)).data);
  },

  /** One answer with its order, which tells what became of the payment. */
  async getRsvpDetails(eventId: number, rsvpId: number): Promise<RsvpInfo> {
    return bodyOf(await ApiClient.getData<RsvpInfo | null>(path`/events/${eventId}/rsvps/${rsvpId}`, {}, rsvps));
  },

  /** All answers to an event in one page, or those of one status. */
  async getRsvpsForEvent(eventId: number, status?: ERSVPStatus): Promise<PagedList<RsvpInfo>> {
    const query = { status, Limit: ALL_ANSWERS };
    const address = path`/events/${eventId}/rsvps`;
    const page = wholePage((await ApiClient.getData<PagedList<RsvpInfo> | null>(address, query, rsvps)).data);
    return { ...page, items: page.items.map((rsvp) => ({ ...rsvp, user: rsvp.user ?? NO_USER })) };
  },

  /** The events of a group. With a member's id each carries that member's answer. */
  async getEventsByGroupId(
    groupId: number,
    memberId?: number,
    isUpcomming?: boolean,
    page?: number,
    includePrivate?: boolean,
    recordCount?: number,
  ): Promise<PagedList<EventInfo>> {
    const query = { limit: PAGE_SIZE, isUpcomming, page, includePrivate, recordCount, memberId };
    const address = path`/groups/${groupId}/events`;
    const listed = beginList(memberId);
    return listed(bodyOf(await ApiClient.getData<PagedList<EventInfo> | null>(address, query, events)));
  },

  /** `memberId` is the admin who performs the action. */
  async deleteEvent(eventId: number, groupId: number, memberId: number): Promise<unknown> {
    const body = { groupId, isCanceled: false, memberId };
    return bodyOf(await ApiClient.deleteData(path`/events/${eventId}`, body, events));
  },

  /** Marks the event as canceled without deleting it. */
  async cancelEvent(eventId: number, groupId: number, memberId: number): Promise<unknown> {
    const body = { isCanceled: true, groupId, memberId };
    return bodyOf(await ApiClient.deleteData(path`/events/${eventId}`, body, events));
  },

  /** The newest comments come first. */
  async getEventComments(
    eventId: number,
    userId?: number,
    limit?: number,
    page?: number,
  ): Promise<PagedList<EventCommentInfo>> {
    const query = { userId, limit, page };
    const address = path`/events/${eventId}/comments`;
    return bodyOf(await ApiClient.getData<PagedList<EventCommentInfo> | null>(address, query, comments));
  },

  async postEventComment(eventId: number, message: string): Promise<unknown> {
    return (await ApiClient.postData(path`/events/${eventId}/comments`, { message }, comments)).data;
  },

  /** An empty reply means that the comment is still there. */
  async deleteEventComment(eventId: number, commentId: number): Promise<unknown> {
    return (await ApiClient.deleteData(path`/events/${eventId}/comments/${commentId}`, {}, comments)).data;
  },

  async favoriteEventComment(userId: number, eventId: number, commentId: number): Promise<unknown> {
    const address = path`/users/${userId}/events/${eventId}/comments/${commentId}`;
    return (await ApiClient.postData(address, {}, comments)).data;
  },

  async unFavoriteEventComment(userId: number, eventId: number, commentId: number): Promise<unknown> {
    const address = path`/users/${userId}/events/${eventId}/comments/${commentId}`;
    return (await ApiClient.deleteData(address, {}, comments)).data;
  },

  /** @unused Sends a reminder to the members who have not answered. */
  async sendReminder(eventId: number): Promise<unknown> {
    return bodyOf(await ApiClient.postData(path`/events/${eventId}/reminders`, {}, events));
  },

  /** The members who have not answered. */
  async getNoReplies(
    groupId: number,
    eventId: number,
    page?: number,
    recordCount?: number,
  ): Promise<PagedList<NoReplyInfo>> {
    const address = path`/groups/${groupId}/events/${eventId}/noreplies`;
    return bodyOf(await ApiClient.getData<PagedList<NoReplyInfo> | null>(address, { page, recordCount }, rsvps));
  },

  /** Marks the event as seen by a member. Status 409 means that it is marked already. */
  async postSeenBy(eventId: number, groupId: number, memberId: number): Promise<unknown> {
    return (
      await ApiClient.postData(
        path`/members/${memberId}/events/${eventId}`,
        { groupId },
        { ...events, marksSeen: true },
      )
    ).data;
  },

  /** @unused The events of all the user's groups from `startMonth` (1 to 12) on. */
  async allUpcommingEvents(
    userId: number,
    startYear: number,
    startMonth: number,
    recordCount?: number,
  ): Promise<PagedList<EventInfo>> {
    const query = { startYear, startMonth, recordCount };
    const address = path`/users/${userId}/groups/all/events`;
    return bodyOf(await ApiClient.getData<PagedList<EventInfo> | null>(address, query, events));
  },

  /** The user's RSVPs to events from `startMonth` (1 to 12) on. */
  async allUpcommingRsvps(
    userId: number,
    startYear: number,
    startMonth: number,
    recordCount?: number,
  ): Promise<PagedList<RsvpInfo>> {
    const query = { startYear, startMonth, recordCount };
    const address = path`/users/${userId}/rsvps/all/events`;
    return bodyOf(await ApiClient.getData<PagedList<RsvpInfo> | null>(address, query, events));
  },

  /** Creates an RSVP for a member, "Going" by default. Returns its id. */
  async createRsvpByAdmin(
    groupId: number,
    eventId: number,
    memberId: number,
    rsvpStatus?: ERSVPStatus,
  ): Promise<number> {
    const body = { guests: 0, rsvpStatus: rsvpStatus ?? 'Going', memberId };
    return bodyOf(
      await ApiClient.postData<number | null>(path`/groups/${groupId}/events/${eventId}/rsvps`, body, rsvps),
    );
  },

  /** Gives "Waiting" when the answer was to become "Going" and the event is full. */
  async updateRsvpByAdmin(
    groupId: number,
    eventId: number,
    rsvpId: number,
    guests: number,
    rsvpStatus: ERSVPStatus,
  ): Promise<unknown> {
    const address = path`/groups/${groupId}/events/${eventId}/rsvps/${rsvpId}`;
    return bodyOf(await ApiClient.putData(address, { guests, rsvpStatus }, rsvps));
  },

  /** A few events near a place. */
  async getEventsFixedList(
    query: Pick<EventQuery, 'limit' | 'distance' | 'latitude' | 'longitude' | 'userId'>,
  ): Promise<EventInfo[]> {
    const listed = beginList();
    return listed(bodyOf(await ApiClient.getData<EventInfo[] | null>('/events/recommend', query, events)));
  },

  async deleteRsvp(groupId: number, eventId: number, rsvpId: number): Promise<unknown> {
    const address = path`/groups/${groupId}/events/${eventId}/rsvps/${rsvpId}`;
    return (await ApiClient.deleteData(address, {}, rsvps)).data;
  },

  /** `sourceId` is the saved card to charge. Returns the new RSVP's id. */
  async createRsvpByUser(
    userId: number,
    eventId: number,
    rsvpStatus: ERSVPStatus,
    guests: number,
    sourceId?: string,
  ): Promise<number> {
    const body = { guests, rsvpStatus, sourceId };
    return (await ApiClient.postData<number>(path`/users/${userId}/events/${eventId}/rsvps`, body, rsvps)).data;
  },

  /** Like `createRsvpByUser`, for one of the user's members. */
  async createRsvpByMember(
    memberId: number,
    eventId: number,
    groupId: number,
    rsvpStatus: ERSVPStatus,
    guests: number,
    sourceId?: string,
  ): Promise<number> {
    const body = { guests, groupId, rsvpStatus, sourceId };
    return (await ApiClient.postData<number>(path`/members/${memberId}/events/${eventId}/rsvps`, body, rsvps)).data;
  },

  async changeRsvpByUser(userId: number, eventId: number, rsvpId: number, body: RsvpBody): Promise<unknown> {
    return (await ApiClient.putData(path`/users/${userId}/events/${eventId}/rsvps/${rsvpId}`, body, rsvps)).data;
  },

  async changeRsvpByMember(memberId: number, eventId: number, rsvpId: number, body: RsvpBody): Promise<unknown> {
    return (await ApiClient.putData(path`/members/${memberId}/events/${eventId}/rsvps/${rsvpId}`, body, rsvps)).data;
  },

  /** The answer of the event's creator, who pays nothing. Gives the new answer's id. */
  async createRsvpByCreator(
    memberId: number,
    eventId: number,
    groupId: number,
    rsvpStatus: ERSVPStatus,
    guests: number,
  ): Promise<number> {
    const body = { memberId, guests, rsvpStatus };
    return (await ApiClient.postData<number>(path`/groups/${groupId}/events/${eventId}/rsvps`, body, rsvps)).data;
  },

  /** Empty for an event that is no game. */
  async getCompetition(eventId: number): Promise<CompetitionInfo | null> {
    return (await ApiClient.getData<CompetitionInfo | null>(path`/competitions/${eventId}`, {}, events)).data;
  },

  /** An empty reply means that the score was not saved. */
  async updateCompetition(eventId: number, body: CompetitionBody): Promise<unknown> {
    return (await ApiClient.putData(path`/competitions/${eventId}`, body, events)).data;
  },

  /** The events of a group as one of its members sees them, with that member's answers. */
  async getEventsByMemberId(
    groupId: number,
    memberId: number,
    isUpcomming?: boolean,
    page?: number,
    includePrivate?: boolean,
    recordCount?: number,
    limit = PAGE_SIZE,
  ): Promise<PagedList<EventInfo>> {
    const query = { limit, isUpcomming, page, includePrivate, recordCount };
    const address = path`/groups/${groupId}/members/${memberId}/events`;
    const listed = beginList(memberId);
    return listed(bodyOf(await ApiClient.getData<PagedList<EventInfo> | null>(address, query, events)));
  },

  /** The sports whose name fits. */
  async getSports(name?: string, page?: number, recordCount?: number): Promise<PagedList<SportInfo>> {
    return (await ApiClient.getData<PagedList<SportInfo>>('/sports', { page, recordCount, name }, events)).data;
  },

  async getThemes(): Promise<ThemePhotosInfo[]> {
    return (await ApiClient.getData<ThemePhotosInfo[] | null>('/photos/theme', {}, events)).data ?? [];
  },

  /** The events of the user's groups; their answers are counted in `rsvpsSummary`. */
  async getEventsByUserId(
    userId: number,
    isPast: boolean,
    page?: number,
    recordCount?: number,
  ): Promise<PagedList<EventInfo>> {
    const query = { isPast, page, recordCount };
    const listed = beginList();
    const address = path`/users/${userId}/events`;
    return listed(wholePage((await ApiClient.getData<PagedList<EventInfo> | null>(address, query, home)).data));
  },
};
