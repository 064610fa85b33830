import { ERSVPStatus } from '@/foundation/enums';
import { doOnce, writeOnce } from '@/foundation/http/write-once';
import type { EventInfo, RsvpInfo } from '../records';
import { EventService } from '../service';
import { NoPlaceLeft } from './no-place-left';

const { Going, Waiting } = ERSVPStatus;

/** What an admin does with other people's answers. After a lost reply, the list of answers tells whether it was done. */

type At = Pick<EventInfo, 'id'> & { group: Pick<EventInfo['group'], 'id'> };

export const readAnswers = async (eventId: number): Promise<RsvpInfo[]> =>
  (await EventService.getRsvpsForEvent(eventId)).items;

/** Rejects with `NoPlaceLeft` where there is no room for a "Going": the back end then replies "Waiting". */
export async function changeAnswer({ id: eventId, group }: At, rsvpId: number, guests: number, status: ERSVPStatus) {
  const reply = await writeOnce<unknown>({
    send: () => EventService.updateRsvpByAdmin(group.id, eventId, rsvpId, guests, status),
    find: async () => {
      const now = (await readAnswers(eventId)).find(({ id }) => id === rsvpId);
      return now?.rsvpStatus === status && now.guests === guests ? status : undefined;
    },
    whether: 'the answer was changed',
    what: [eventId, rsvpId, guests, status],
  });
  if (status === Going && reply === Waiting) throw new NoPlaceLeft();
}

/** Gives the new answer's id. "Waiting" invites to a private event. */
export const answerForMember = ({ id: eventId, group }: At, memberId: number, status: ERSVPStatus = Going) =>
  writeOnce({
    send: () => EventService.createRsvpByAdmin(group.id, eventId, memberId, status),
    find: async () =>
      (await readAnswers(eventId)).find(
        // An invitation may have been answered already.
        (answer) => answer.memberId === memberId && (status === Waiting || answer.rsvpStatus === status),
      )?.id,
    whether: 'the answer was saved',
    what: [eventId, memberId, status],
  });

export const removeAnswer = ({ id: eventId, group }: At, rsvpId: number) =>
  doOnce({
    send: async () => (await EventService.deleteRsvp(group.id, eventId, rsvpId)) ?? true,
    isDone: async () => (await readAnswers(eventId)).every(({ id }) => id !== rsvpId),
    whether: 'the answer was removed',
    what: [eventId, rsvpId],
  });
