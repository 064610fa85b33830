import { call, put, select } from 'typed-redux-saga';
import { getGroupCoaches } from '@/coaching/actions';
import type { EventInfo } from '@/events/records';
import { EventService } from '@/events/service';
import { DONE, failed } from '@/foundation/flows/outcome';
import { untilSignOut } from '@/foundation/flows/until';
import { everyOne, pageByPage } from '@/foundation/flows/waiting';
import { type NextPage, type PagedList, readOn } from '@/foundation/http/paged-list';
import { noteFailure } from '@/foundation/reporting/faults';
import { type Action, action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import * as does from '../actions';
import { noticeLostGroup } from '../membership';
import { isGroupSelected, selectedGroupOf, selectedMemberOf } from '../selectors';

interface Request {
  getMore?: boolean;
  showUpcoming?: boolean;
  pages?: number;
}

export const getSelectedGroupEvents = () =>
  pageByPage(
    does.GET_SELECTED_GROUP_EVENTS_REQUEST,
    ({ getMore }) => !getMore,
    untilSignOut(function* ({ getMore, showUpcoming = true, pages = 1 }: Action<Request>) {
      const group = yield* select(selectedGroupOf);
      const member = yield* select(selectedMemberOf);
      if (!group || !member) return;
      const { events, eventsMetaData } = yield* select(({ entities }: RootState) => entities.group);
      const read = ({ page, recordCount }: Partial<NextPage> = {}) =>
        EventService.getEventsByMemberId(group.id, member.id, showUpcoming, page ?? 1, undefined, recordCount);
      const withNext = async (list: PagedList<EventInfo>) => {
        const next = await readOn(list, read, ({ id }) => id);
        return { ...next, items: [...list.items, ...next.items] };
      };
      const readPages = async () => {
        if (getMore && eventsMetaData) return withNext({ items: events, metaData: eventsMetaData });
        let list = await read();
        for (let page = 2; page <= pages && list.metaData.hasNextPage; page++) list = await withNext(list);
        return list;
      };
      try {
        const { items, metaData } = yield* call(readPages);
        if (!(yield* select(isGroupSelected(group.id)))) return;
        yield* put(action(does.GET_SELECTED_GROUP_EVENTS_SUCCESS, { events: items, metaData }));
        return DONE;
      } catch (error) {
        noteFailure(error);
        yield* noticeLostGroup(error, group.id);
        yield* put(action(does.GET_SELECTED_GROUP_EVENTS_FAILURE));
        return failed(error);
      }
    }),
  );

export const getSelectedGroupActivities = () =>
  everyOne(does.GET_SELECTED_GROUP_ACTIVITIES_REQUEST, function* () {
    yield* put(getGroupCoaches());
  });
