import { answersTo, peopleGoing, type StoredEvent } from '@server/world/events';
import { groupById } from '@server/world/groups';
import { allMembersOf, BELONGING, type GroupMember } from '@server/world/members';
import { userById } from '@server/world/users';
import type { World } from '@server/world/world';
import { answerInRow } from '@/events/answer-in-row';
import type { AnswerCounts, EventInfo } from '@/events/records';
import { EEventType, ERSVPStatus } from '@/foundation/enums';
import { ratingOf } from './group';

const { NotGoing, Waiting } = ERSVPStatus;

/** The members of an event's group from whom no answer has come. */
export function membersWithoutAnswer(world: World, { id, groupId }: StoredEvent): GroupMember[] {
  const answered = new Set(answersTo(world, id).map(({ memberId }) => memberId));
  return allMembersOf(world, groupId).filter((member) => BELONGING.includes(member.status) && !answered.has(member.id));
}

function countAnswers(world: World, event: StoredEvent): AnswerCounts {
  const answers = answersTo(world, event.id);
  const count = (status: ERSVPStatus) => answers.filter(({ rsvpStatus }) => rsvpStatus === status).length;
  const isPrivate = event.eventType === EEventType.PrivateEvent;
  return {
    going: peopleGoing(answers),
    notGoing: count(NotGoing),
    waiting: count(Waiting),
    // Only those who are invited to a private event can leave it without an answer.
    none: isPrivate ? count(Waiting) : membersWithoutAnswer(world, event).length,
  };
}

/** An event as one user reads it, in a list or alone; with a member named, it carries that member's answer. */
export function eventRecord(world: World, event: StoredEvent, userId: number, memberId?: number): EventInfo {
  const { groupId, hostId, onCreated, seenBy, score, ...own } = event;
  const group = groupById(world, groupId);
  const host = userById(world, hostId);
  const summary = countAnswers(world, event);
  const answers = answersTo(world, event.id);
  const ownAnswers = answers
    .filter((answer) => answer.userId === userId)
    .map((answer) => ({ memberId: answer.memberId, status: answer.rsvpStatus }));
  return {
    ...own,
    // An event is sold under its own id.
    product: event.product && { ...event.product, id: event.id },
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
    rsvpStatus: answerInRow(event.eventType, ownAnswers, memberId),
    seenByCount: seenBy.length,
    rsvpCount: answers.length,
  };
}
