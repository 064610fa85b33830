import type { EventInfo } from '@/events/records';
import type { PageInfo } from '@/foundation/http/paged-list';
import { reducerOf } from '@/foundation/store/reducer';
import * as does from './actions';
import type { GroupEmailInfo } from './records';

/** Lists of the selected group, as far as their pages have been read. */
export interface GroupEntityState {
  /** The group that the lists belong to. */
  groupId?: number;
  /** The newest come first. */
  emails: GroupEmailInfo[];
  /** Paging data of the last page that was loaded. */
  emailsMetaData: PageInfo | null;
  /** Upcoming or past events, with the answers of one of the user's members. */
  events: EventInfo[];
  eventsMemberId?: number;
  /** Paging data of the last page that was loaded. */
  eventsMetaData?: PageInfo;
  /** The state of the last request for the events; absent until there was one. */
  eventsPhase?: 'loading' | 'ready' | 'failed';
}

declare module '@/foundation/store/state' {
  interface EntitiesState {
    group: GroupEntityState;
  }
}

const initial: GroupEntityState = { emails: [], emailsMetaData: null, events: [] };

export const group = reducerOf(initial, (on) => {
  on(does.GET_SELECTED_GROUP_SUCCESS, (state, { selectedGroup }) => {
    // What comes while no group is selected is not taken, so nothing is on its way any more.
    if (!selectedGroup) return { ...state, eventsPhase: undefined };
    return selectedGroup.id === state.groupId ? state : { ...initial, groupId: selectedGroup.id };
  });
  on(does.DELETE_GROUP_SUCCESS, () => initial);
  on(does.GET_EMAILS_SUCCESS, (state, { emails, metaData, page }) => {
    state.emails = page === 1 ? emails : [...state.emails, ...emails];
    state.emailsMetaData = metaData;
  });
  on(does.SEND_EMAIL_SUCCESS, (state, { mail }) => {
    state.emails.unshift(mail);
  });
  on(does.DELETE_EMAIL_SUCCESS, (state, { emailId }) => {
    state.emails = state.emails.filter(({ id }) => id !== emailId);
  });
  on(does.GET_SELECTED_GROUP_EVENTS_REQUEST, { eventsPhase: 'loading' });
  on(does.GET_SELECTED_GROUP_EVENTS_SUCCESS, (state, { memberId, events, metaData }) => {
    state.eventsMemberId = memberId;
    state.events = events;
    state.eventsMetaData = metaData;
    state.eventsPhase = 'ready';
  });
  on(does.GET_SELECTED_GROUP_EVENTS_FAILURE, { eventsPhase: 'failed' });
  // One child's answers must not stand under the name of another, not even while the events are read anew.
  on(does.SELECT_MEMBER_USER, (state, { member }) => {
    if (member?.id === state.eventsMemberId) return;
    state.events = [];
    state.eventsMetaData = undefined;
  });
  on(does.DEHYDRATE_GROUP_STORE, () => initial);
});
