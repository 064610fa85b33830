import { KICKERS } from '@server/world/groups';
import { EventService } from '@/events/service';
import type { RouteCases, RunningApp } from '../route-case';
import { press, sees } from '../steps';

const pickup = ({ world }: RunningApp) => world.events.findLast(({ groupId }) => groupId === KICKERS)?.id ?? 0;

export const cases: RouteCases = {
  EventComment: {
    params: (app) => ({ eventId: pickup(app), autoFocus: true }),
    shows: ['Is there parking close to the field?', 'Reply'],
  },
  ParticipantList: {
    params: (app) => ({ details: { id: pickup(app) } }),
    shows: ['Maya Torres', 'Waitlist'],
    after: async () => {
      await press('Options for Maya Torres');
      await press('Edit guests');
      await sees('Update');
    },
  },
  AddRsvp: {
    params: async (app) => {
      const currentEvent = await EventService.getEventById(pickup(app));
      return { eventId: currentEvent.id, currentEvent, goingIds: [], allRsvps: [] };
    },
    shows: ['Maya Torres', 'Members'],
  },
  InviteMembers: {
    params: (app) => ({ event: { id: pickup(app), group: { id: KICKERS } } }),
    shows: ['Maya Torres', 'Members'],
  },
};
