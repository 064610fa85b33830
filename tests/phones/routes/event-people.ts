import { KICKERS } from '@server/world/groups';
import { EventService } from '@/events/service';
import type { Phone, RouteCases } from '../route-case';
import { press, sees } from '../steps';

const pickup = ({ world }: Phone) => world.events.findLast(({ groupId }) => groupId === KICKERS)?.id ?? 0;

export const cases: RouteCases = {
  EventComment: {
    params: (phone) => ({ eventId: pickup(phone), autoFocus: true }),
    shows: ['Is there parking close to the field?', 'Reply'],
  },
  ParticipantList: {
    params: (phone) => ({ details: { id: pickup(phone) } }),
    shows: ['Maya Torres', 'Waitlist'],
    after: async () => {
      await press('Options for Maya Torres');
      await press('Edit guests');
      await sees('Update');
    },
  },
  AddRsvp: {
    params: async (phone) => {
      const currentEvent = await EventService.getEventById(pickup(phone));
      return { eventId: currentEvent.id, currentEvent, goingIds: [], allRsvps: [] };
    },
    shows: ['Maya Torres', 'Members'],
  },
  InviteMembers: {
    params: (phone) => ({ event: { id: pickup(phone), group: { id: KICKERS } } }),
    shows: ['Maya Torres', 'Members'],
  },
};
