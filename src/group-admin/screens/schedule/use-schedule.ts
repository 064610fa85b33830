import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import type { EventInfo } from '@/events/records';
import { EventService } from '@/events/service';
import { ERole } from '@/foundation/enums';
import { useAsk } from '@/foundation/flows/ask';
import { isGone } from '@/foundation/http/failure';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { dispatchSelectGroup, GET_MY_MEMBERS_REQUEST, getSelectedGroupEventsAction } from '@/groups/actions';
import { groupEventsOf, isGroupSelected, openingPhaseOf, selectedMemberOf } from '@/groups/selectors';
import { byId, type ListOnShow, type NextPage, usePagedList } from '@/ui/lists/use-paged-list';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { useStoredList } from '../../components/use-stored-list';

type ScheduleTab = 'upcoming' | 'past';

/** Selects the group whenever the screen is focused, and returns the member as whom the user views it. */
function useOwnMember(groupId: number) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const isOpen = useAppSelector(isGroupSelected(groupId));
  const isRequested = useAppSelector(({ ui }) => ui.group.requestedGroupId === groupId);
  const opening = useAppSelector(openingPhaseOf);
  const member = useAppSelector((state) => (isOpen ? selectedMemberOf(state) : undefined)) ?? undefined;

  const select = () => dispatch(dispatchSelectGroup(groupId));
  const selectIfNeeded = useEffectEvent(() => {
    // A user who was not in the group may have joined it meanwhile.
    if (!isOpen || !isRequested || opening === 'lost') select();
  });
  useEffect(() => {
    if (isFocused) selectIfNeeded();
  }, [isFocused]);
  useRefreshTriggers(['network'], () => isFocused && selectIfNeeded());

  const phase = isRequested && opening !== 'loading' ? 'failed' : 'loading';
  return { member, phase, isLost: isRequested && opening === 'lost', select } as const;
}

const readPast = ({ groupId, memberId }: { groupId: number; memberId: number }, next?: NextPage) =>
  EventService.getEventsByMemberId(groupId, memberId, false, next?.page ?? 1, true, next?.recordCount);

/** The events of the active tab. The upcoming ones are those of the group home; the past ones are not read until first shown. */
export function useSchedule(groupId: number) {
  const ask = useAsk();
  const { member, phase, isLost, select } = useOwnMember(groupId);
  const events = useAppSelector(groupEventsOf);
  const lastPage = useAppSelector(({ entities }) => entities.group.eventsMetaData);
  const [tab, setTab] = useState<ScheduleTab>('upcoming');
  const [wantsPast, setWantsPast] = useState(false);

  /** For a refusal: this member may have left the group. The list is then read anew for another of the family. */
  const findWhoIsIn = async (error: unknown): Promise<never> => {
    if (isGone(error)) await quietly(ask(action(GET_MY_MEMBERS_REQUEST, { groupId })));
    throw error;
  };
  const whose = member && { groupId, memberId: member.id };
  const upcoming = useStoredList(tab === 'upcoming' ? whose : undefined, {
    items: events,
    lastPage,
    readFirst: (pages) => ask(getSelectedGroupEventsAction(false, true, pages)).catch(findWhoIsIn),
    readNext: () => ask(getSelectedGroupEventsAction(true)).catch(findWhoIsIn),
  });
  const past = usePagedList(
    wantsPast ? whose : undefined,
    (query, next) => readPast(query, next).catch(findWhoIsIn),
    byId,
  );
  const withoutMember: ListOnShow<EventInfo> = { ...past, phase, refresh: async () => select() };

  const chooseTab = (chosen: ScheduleTab) => {
    setTab(chosen);
    if (chosen !== 'past') return;
    setWantsPast(true);
    if (past.phase === 'failed' && !past.metaData) void past.refresh();
  };

  return {
    tab,
    chooseTab,
    isLost,
    list: member ? { upcoming, past }[tab] : withoutMember,
    isAdmin: Boolean(member?.roles.includes(ERole.Admin)),
  };
}
