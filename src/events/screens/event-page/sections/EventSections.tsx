/*
 * Lays out the event page from one `page` object, the result of `useEventPage` once the event has
 * loaded. The header comes first, then a notice if a refresh has failed, then the sections in a
 * fixed order, some of them only for certain event types or viewers. The code requests no data
 * itself: both failure notices call `page.refresh`, and new data arrives through the props.
 * Presses either navigate from here or go to the two callbacks.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { EEventType } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { navigate, push } from '@/foundation/navigation/service';
import { amenityTypes } from '@/foundation/options/events';
import { getPhoto } from '@/foundation/photos/photo';
import { GroupItem } from '@/groups/shared/GroupItem';
import { OutlinePill } from '@/ui/marks/OutlinePill';
import { PillContainer } from '@/ui/marks/PillContainer';
import { FailedNotice } from '@/ui/page/Notice';
import { LinkedText } from '@/ui/text/LinkedText';
import { TextHead } from '@/ui/text/texts';
import { EventComments } from '../../../components/comments/EventComments';
import type { EventInfo } from '../../../records';
import { DetailInfo } from '../../../shared/DetailInfo';
import type { EventPageData } from '../use-event-page';
import { EventInfoCard } from './EventInfoCard';
import { EventMap } from './EventMap';
import { Header } from './Header';
import { RsvpSection } from './RsvpSection';

/**
 * `EventPageData` guarantees a loaded event, so no section has to check for a missing one.
 * `onSharePress` is not used for a private event, whose button invites instead.
 */
interface EventSectionsProps {
  page: EventPageData;
  onRsvpPress: () => void;
  onSharePress: () => void;
}

/** The scrolling content of the event page. */
export function EventSections({ page, onRsvpPress, onSharePress }: EventSectionsProps) {
  // `hasFailed` is about the event itself. The membership and the user's own answer can fail
  // separately, and one failure among the three is enough for the notice. The sections stay below
  // it with the data at hand. `going` is passed on only once `isGoingRead` is true, so that an
  // unread list is not taken for an empty one.
  const { event, userId, competition, going, comments, commentsMetaData, memberStatus, hasFailed, refresh } = page;
  // `options.guests` counts only while `allowGuests` is set; otherwise the details get 0.
  const { eventType, description, filters, options, schedule } = event;
  const isPublic = eventType === EEventType.PublicEvent;
  // The comments on the events of many groups are for members only. Others learn from the reply whether there are any for them.
  const showsComments = isPublic || memberStatus.isMember || commentsMetaData !== null || page.commentsHaveFailed;
  // The back end takes invitations from admins only.
  const invite = memberStatus.isAdmin ? () => navigate('InviteMembers', { event }) : undefined;

  // At a private event, a member who is not an admin gets no button in the RSVP section, because
  // `invite` is undefined. At a game, the same member gets the share button. If the comments fail
  // for a non-member, the section appears with its own notice, but once there is metadata from a
  // reply, a later failure shows no notice there.
  return (
    <>
      <Header competition={competition} event={event} showMessageButton={userId !== event.host.id} />
      {hasFailed || memberStatus.hasFailed || page.rsvp.phase === 'failed' ? (
        <FailedNotice isRow retry={refresh} text="The page could not be refreshed." />
      ) : null}
      <View style={styles.sections}>
        <Section>
          <EventInfoCard event={event} />
        </Section>
        <Section>
          <RsvpSection
            event={event}
            onRsvpPress={onRsvpPress}
            onSharePress={eventType === EEventType.PrivateEvent ? invite : onSharePress}
            rsvps={page.isGoingRead ? going : undefined}
          />
        </Section>
        {isPublic ? (
          <Section>
            <DetailInfo
              ageGroup={filters?.ageGroup}
              gender={filters?.genderGroup}
              guests={options.allowGuests ? options.guests : 0}
              skillLevel={filters?.skillLevel}
              type="publicEvent"
              youthGroups={filters?.youthGroups}
            />
          </Section>
        ) : null}
        {description ? (
          <Section title="Description">
            <LinkedText selectable style={styles.description} text={description} />
          </Section>
        ) : null}
        {isPublic ? <GroupAndAmenities event={event} /> : null}
        <Section title="Map">
          <EventMap
            lat={schedule.location.latitude}
            lng={schedule.location.longitude}
            placeId={schedule.location.placeId}
          />
        </Section>
        {showsComments ? (
          <Section>
            <EventComments
              comments={comments}
              commentsMetaData={commentsMetaData}
              eventDetails={event}
              memberStatus={memberStatus}
            />
            {page.commentsHaveFailed && !commentsMetaData ? (
              <FailedNotice retry={refresh} text="The comments could not be loaded." />
            ) : null}
          </Section>
        ) : null}
      </View>
    </>
  );
}

/**
 * Used for public events only. The two sections sit in a fragment, so they line up with the other
 * sections and get the same dividers.
 */
function GroupAndAmenities({ event: { group, filters } }: { event: EventInfo }) {
  // The pills show all known amenity types and mark those of the event as selected: with two of
  // five types, five pills appear and two are selected. An empty list gives pills with none
  // selected, whereas a missing list gives no pills at all.
  const amenities = filters?.amenities;
  return (
    <>
      <Section title="Group">
        <GroupItem
          id={group.id}
          name={group.name}
          onPress={() => push('GroupPage', { groupId: group.id })}
          photo={getPhoto(group.photo)}
          rating={group.point}
          reviewsCount={group.reviewsCount}
        />
      </Section>
      <Section title="Amenities">
        {amenities ? (
          <PillContainer style={styles.pills}>
            {amenityTypes.map(({ label, value }) => (
              <OutlinePill key={value} selected={amenities.includes(value)} text={label} />
            ))}
          </PillContainer>
        ) : null}
      </Section>
    </>
  );
}

/** A section with a divider above it. */
function Section({ title, children }: { title?: string; children: ReactNode }) {
  // The title is optional because some children bring a heading of their own, such as
  // `RsvpSection` with its head count.
  return (
    <View style={styles.section}>
      {title ? (
        <TextHead accessibilityRole="header" size={3}>
          {title}
        </TextHead>
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  sections: { paddingHorizontal: SectionMargin },
  section: { gap: 12, paddingVertical: 20, borderTopWidth: 1, borderTopColor: ColorSet.gray8 },
  description: { lineHeight: 21 },
  pills: { paddingLeft: 0 },
});
