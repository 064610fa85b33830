import { call, put, select } from 'typed-redux-saga';
import { getGroupCoaches } from '@/coaching/actions';
import type { EventInfo } from '@/events/records';
import { EventService } from '@/events/service';
import { DONE, failed } from '@/foundation/flows/outcome';
import { everyOne, pageByPage } from '@/foundation/flows/waiting';
import { type NextPage, readOn, readPages } from '@/foundation/http/paged-list';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import * as does from '../actions';
import { noticeLostGroup } from '../membership';
import { isGroupSelected, selectedGroupOf, selectedMemberOf } from '../selectors';

export const getSelectedGroupEvents = () =>
  pageByPage(
    does.GET_SELECTED_GROUP_EVENTS_REQUEST,
    ({ getMore }) => !getMore,
    function* ({ getMore, showUpcoming = true, pages = 1 }) {
      const group = yield* select(selectedGroupOf);
      const member = yield* select(selectedMemberOf);
      if (!group || !member) return;
      const { events, eventsMetaData } = yield* select(({ entities }: RootState) => entities.group);
      const read = ({ page, recordCount }: Partial<NextPage> = {}) =>
        EventService.getEventsByMemberId(group.id, member.id, showUpcoming, page ?? 1, undefined, recordCount);
      const idOf = ({ id }: EventInfo) => id;
      const readWanted = async () => {
        if (!getMore || !eventsMetaData) return readPages(pages, read, idOf);
        const next = await readOn({ items: events, metaData: eventsMetaData }, read, idOf);
        return { ...next, items: [...events, ...next.items] };
      };
      try {
        const { items, metaData } = yield* call(readWanted);
        if (!(yield* select(isGroupSelected(group.id)))) return;
        yield* put(action(does.GET_SELECTED_GROUP_EVENTS_SUCCESS, { memberId: member.id, events: items, metaData }));
        return DONE;
      } catch (error) {
        noteFailure(error);
        yield* noticeLostGroup(error, group.id);
        yield* put(action(does.GET_SELECTED_GROUP_EVENTS_FAILURE));
        return failed(error);
      }
    },
  );

export const getSelectedGroupActivities = () =>
  everyOne(does.GET_SELECTED_GROUP_ACTIVITIES_REQUEST, function* () {
    yield* put(getGroupCoaches());
  });
