import type { StoredEvent } from '@server/world/events';
import { membersOf } from '@server/world/members';
import type { World } from '@server/world/world';
import type { AnswerCounts, EventInfo } from '@/events/records';
import { ERSVPStatus } from '@/foundation/enums';
import { ratingOf } from './group';

function countAnswers(world: World, { id, groupId }: StoredEvent): AnswerCounts {
  const answers = world.rsvps.filter(({ eventId }) => eventId === id);
  const people = (status: ERSVPStatus) =>
    answers.filter(({ rsvpStatus }) => rsvpStatus === status).reduce((sum, { guests }) => sum + 1 + guests, 0);
  const answered = new Set(answers.map(({ memberId }) => memberId));
  return {
    going: people(ERSVPStatus.Going),
    notGoing: people(ERSVPStatus.NotGoing),
    waiting: people(ERSVPStatus.Waiting),
    none: membersOf(world, groupId).filter((member) => !answered.has(member.id)).length,
  };
}

/** An event as one user reads it, in a list or alone. */
export function eventRecord(world: World, event: StoredEvent, userId: number): EventInfo {
  const { groupId, hostId, onCreated, seenBy, ...own } = event;
  const group = world.groups.find(({ id }) => id === groupId);
  const host = world.users.find(({ id }) => id === hostId);
  const summary = countAnswers(world, event);
  return {
    ...own,
    type: event.eventType,
    hasParticipantLimit: event.options.hasParticipantLimit,
    host: { id: hostId, firstName: host?.firstName ?? '', lastName: host?.lastName ?? '' },
    group: {
      id: groupId,
      slug: group?.slug ?? '',
      name: group?.name ?? '',
      photo: group?.photo,
      ...ratingOf(world, groupId),
    },
    groupRouteName: group?.routeName,
    summary,
    rsvpsSummary: summary,
    rsvpStatus: world.rsvps.find((answer) => answer.eventId === event.id && answer.userId === userId)?.rsvpStatus,
    seenByCount: seenBy.length,
    rsvpCount: world.rsvps.filter(({ eventId }) => eventId === event.id).length,
  };
}
