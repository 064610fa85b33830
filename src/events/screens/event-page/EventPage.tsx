import { useEffect, useRef, useState } from 'react';
import { reportContent } from '@/foundation/common/report-content';
import { EEventType } from '@/foundation/enums';
import { useAsk } from '@/foundation/flows/ask';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { useAppDispatch } from '@/foundation/store/hooks';
import { useNow } from '@/foundation/time/use-now';
import { CustomNavHeader } from '@/ui/header/CustomNavHeader';
import { Container } from '@/ui/layout/grid';
import { RefreshControl } from '@/ui/scroll/RefreshControl';
import { ShareModal } from '@/ui/share/ShareModal';
import { type CancelType, dispatchCancelEvent } from '../../actions';
import { EventService } from '../../service';
import { useEventSharing } from '../../shared/event-sharing';
import { EventActionModal } from './EventActionModal';
import { isPastEvent } from './event-state';
import { EventSections } from './sections/EventSections';
import { useCoverHeader } from './use-cover-header';
import type { EventPageData } from './use-event-page';

interface EventPageProps {
  page: EventPageData;
  navigation: ScreenProps<'EventPage'>['navigation'];
}

/** Tells the group, once for each visit, that a member has seen the event. */
function useSeenMark({ event, memberStatus: { isMember, selectedItem } }: EventPageData) {
  const isMarked = useRef(false);
  const memberId = isMember ? selectedItem?.id : undefined;
  useEffect(() => {
    if (memberId === undefined || isMarked.current) return;
    isMarked.current = true;
    void quietly(EventService.postSeenBy(event.id, event.group.id, memberId));
  }, [event.id, event.group.id, memberId]);
}

/** For the menu, which must neither offer nor withhold anything before the membership is known. */
function adminRight({ memberStatus, isOutdated, refresh }: EventPageData) {
  const { checked, hasFailed, isAdmin } = memberStatus;
  if (isOutdated) return { phase: 'failed' as const, value: undefined, reload: async () => refresh() };
  return {
    phase: checked ? (hasFailed ? ('failed' as const) : ('ready' as const)) : ('loading' as const),
    value: checked && !hasFailed ? isAdmin : undefined,
    reload: async () => void (await memberStatus.refresh(true)),
  };
}

/** An event under its header, with what the header opens: sharing and the menu. */
export function EventPage({ page, navigation }: EventPageProps) {
  const { event, memberStatus, going, isGoingRead, competitionNow, refresh } = page;
  const dispatch = useAppDispatch();
  const ask = useAsk();
  const { share, picker } = useEventSharing();
  const [isMenuOpen, setMenuOpen] = useState(false);
  const isOver = useNow((now) => isPastEvent(event, now));
  const { header, onScroll } = useCoverHeader(navigation, event.eventType === EEventType.PublicEvent);
  useSeenMark(page);

  const openParticipants = () => navigate('ParticipantList', { details: { id: event.id }, rsvps: going });
  const cancelOrDelete = (cancelType: CancelType) => {
    const admin = memberStatus.selectedItem;
    if (!admin) return;
    ask(dispatchCancelEvent(event.id, cancelType, event.group.id, admin.id)).catch((error) => {
      noteFailure(error);
      // The event may have changed meanwhile: with the first participant it can't be deleted any more.
      refresh();
    });
  };

  return (
    <>
      <CustomNavHeader
        {...header}
        name={event.title}
        navigation={navigation}
        onMenuPress={() => setMenuOpen(true)}
        onSharePress={() => share(event)}
        showMenuButton
      />
      <Container
        onScroll={onScroll}
        refreshControl={<RefreshControl onRefresh={refresh} refreshing={false} />}
        scrollEventThrottle={16}
      >
        <EventSections onRsvpPress={openParticipants} onSharePress={() => share(event)} page={page} />
      </Container>
      <EventActionModal
        canCancel={!isOver && !event.isCanceled}
        cancelEvent={() => cancelOrDelete('cancel')}
        deleteEvent={() => cancelOrDelete('delete')}
        editEvent={() => navigate('EditEvent', { eventId: event.id, currentEvent: event })}
        // Until the answers are read, the event counts as having participants.
        hasRsvp={!isGoingRead || going.length > 0 || event.summary.going > 0}
        isAdmin={adminRight(page)}
        isGame={event.eventType === EEventType.Game}
        manageEventRSVP={openParticipants}
        reportEvent={() => reportContent(dispatch)}
        setVisible={setMenuOpen}
        updateScores={() => navigate('UpdateScores', { event, competition: competitionNow, memberStatus })}
        visible={isMenuOpen}
      />
      <ShareModal {...picker} />
    </>
  );
}
