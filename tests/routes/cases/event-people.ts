/*
 * Opens the routes about an event's comments, participants and invitations, all for the same event
 * of the same group.
 */
import { KICKERS } from '@server/world/groups';
import { EventService } from '@/events/service';
import { lastEventOf } from '../events';
import type { RouteCases } from '../route-case';
import { press, sees } from '../steps';

export const cases: RouteCases = {
  EventComment: {
    params: (app) => ({ eventId: lastEventOf(app, KICKERS), autoFocus: true }),
    shows: ['Is there parking close to the field?', 'Reply'],
  },
  ParticipantList: {
    params: (app) => ({ details: { id: lastEventOf(app, KICKERS) } }),
    shows: ['Maya Torres', 'Waitlist'],
    // The guest editor is reached through the options of one participant, so the menu must be
    // opened first.
    after: async () => {
      await press('Options for Maya Torres');
      await press('Edit guests');
      await sees('Update');
    },
  },
  AddRsvp: {
    params: async (app) => {
      const currentEvent = await EventService.getEventById(lastEventOf(app, KICKERS));
      // With no ids in `goingIds`, nobody is passed as already going.
      return { currentEvent, goingIds: [] };
    },
    shows: ['Maya Torres', 'Members'],
  },
  InviteMembers: {
    // Here the ids of event and group are enough, whereas `AddRsvp` gets the loaded event.
    params: (app) => ({ event: { id: lastEventOf(app, KICKERS), group: { id: KICKERS } } }),
    shows: ['Maya Torres', 'Members'],
  },
};
