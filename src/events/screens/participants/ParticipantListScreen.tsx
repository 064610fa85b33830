import { useEffect, useState } from 'react';
import { EEventType, ERSVPStatus, EventPaymentType } from '@/foundation/enums';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate, push } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { useMemberStatus } from '@/members/shared/use-member-status';
import { SwitchNav } from '@/ui/header/SwitchNav';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { PagedList } from '@/ui/lists/PagedList';
import { byId, type ListOnShow } from '@/ui/lists/use-paged-list';
import { FailedNotice, GoneNotice, Notice } from '@/ui/page/Notice';
import { profileOf } from '@/user/selectors';
import { EVENT_GONE, useEventDetails } from '../../shared/event-data';
import { ParticipantItem } from './ParticipantItem';
import { isNamed, type Participant, playerParamsOf } from './participant';
import { type ParticipantTab, rowFlagsOf, tabsOf, withStatus } from './tabs';
import { useParticipants } from './use-participants';
import { useRowMenu } from './use-row-menu';

/** More than these don't fit side by side on a narrow phone, and scroll. */
const TABS_THAT_FIT = 3;

/** The answers to an event by their status. Admins change them here, and add people. */
export default function ParticipantListScreen({ navigation, route }: ScreenProps<'ParticipantList'>) {
  const { details, rsvps: knownGoing = [] } = route.params;
  const userId = useAppSelector((state) => profileOf(state)?.id);
  const [event, eventRead] = useEventDetails(details.id);
  const { isAdmin, hasFailed: isStandingMissing, refresh: readStanding } = useMemberStatus(event?.group.id, userId);
  const participants = useParticipants(details.id, event);
  const { answers, noReplies } = participants;
  // The answers are read again when the user returns, the event isn't.
  const isGone = eventRead.isGone || answers.isGone;

  const [wantedTab, setWantedTab] = useState<ParticipantTab>('going');
  const tabs = tabsOf(event, answers.value, noReplies.metaData?.totalItemCount);
  const tab = tabs.find(({ value }) => value === wantedTab) ?? tabs[0];
  const { openMenu, menu } = useRowMenu({ tab: tab.value, event, isAdmin, userId }, participants);

  const title = event?.eventType === EEventType.PublicEvent ? 'Participant list' : 'Attendance list';
  useEffect(
    () => navigation.setParams({ title, showAddGoingButton: isAdmin && !isGone }),
    [navigation, title, isAdmin, isGone],
  );
  useHeaderButton(navigation, () => {
    if (!event) return;
    if (event.eventType === EEventType.PrivateEvent) return navigate('InviteMembers', { event });
    const goingIds = withStatus(answers.value ?? knownGoing, ERSVPStatus.Going).flatMap(
      ({ memberId }) => memberId ?? [],
    );
    navigate('AddRsvp', { currentEvent: event, goingIds, refreshList: answers.reload });
  });

  function switchTo(value: ParticipantTab) {
    if (value === tab.value) return;
    setWantedTab(value);
    void answers.reload();
    void noReplies.refresh();
  }

  const list: ListOnShow<Participant> = tab.rsvps
    ? {
        items: tab.rsvps.filter(isNamed),
        isWhole: answers.value !== undefined,
        // An empty tab keeps its text while the answers are read anew.
        phase: answers.phase === 'loading' && answers.value ? 'ready' : answers.phase,
        more: 'idle',
        keyOf: byId,
        refresh: answers.reload,
        loadMore: () => {},
      }
    : { ...noReplies, keyOf: byId };
  const hidesPeople = tab.rsvps?.some((rsvp) => !isNamed(rsvp));

  if (isGone) return <GoneNotice text={EVENT_GONE} />;
  return (
    <>
      <SwitchNav
        active={tab.value}
        color="gray2"
        flexEqually={tabs.length <= TABS_THAT_FIT}
        fullWidth
        items={tabs}
        onChange={switchTo}
      />
      {eventRead.phase === 'failed' ? (
        <FailedNotice isRow retry={eventRead.reload} text="The event could not be loaded." />
      ) : null}
      {isStandingMissing ? (
        <FailedNotice isRow retry={() => void readStanding()} text="Your membership could not be loaded." />
      ) : null}
      <PagedList
        empty={hidesPeople ? '' : (tab.empty ?? '')}
        header={hidesPeople ? <Notice text="Only members of the group see who has answered." /> : undefined}
        key={tab.value}
        list={list}
        onEndReachedThreshold={1}
        renderItem={(row) => (
          <ParticipantItem
            {...rowFlagsOf(tab.value, event, isAdmin)}
            isCardOnly={event?.paymentType === EventPaymentType.CardOnly}
            onNamePress={() => push('ViewPlayerInfo', playerParamsOf(row, event?.group.id))}
            onPress={() => openMenu(row)}
            row={row}
          />
        )}
      />
      {menu}
    </>
  );
}
