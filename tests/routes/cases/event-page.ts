/*
 * Opens an event's page as different people, and the routes for scores and for choosing who
 * attends. Event ids come from `lastEventOf` when the case opens, so none is written down here.
 * The page itself needs only an id, while the score route gets event, competition and membership
 * already loaded.
 */
import { EASTSIDE_U12, KICKERS } from '@server/world/groups';
import { ORGANISER, PARENT } from '@server/world/people';
import { EventService } from '@/events/service';
import { GroupService } from '@/groups/service';
import { lastEventOf } from '../events';
import type { RouteCases } from '../route-case';
import { press, sees } from '../steps';

export const cases: RouteCases = {
  EventPage: [
    {
      as: 'coach',
      params: (app) => ({ eventInfo: { id: lastEventOf(app, KICKERS) } }),
      shows: ['After-work pickup', 'Directions', 'looking forward to it!'],
      // Goes through the whole way of joining. The card has to show before the press on Confirm,
      // and the last text proves that the answer was taken.
      after: async () => {
        await press('Going?');
        await press('Join and Next');
        await sees('****0005');
        await press('Confirm');
        await sees('You are going.');
      },
    },
    {
      params: (app) => ({ eventInfo: { id: lastEventOf(app, EASTSIDE_U12) } }),
      shows: ['Alhambra Rangers', 'You are going.'],
      after: async () => {
        await press('More');
        await sees('Update Score');
      },
    },
  ],
  UpdateScores: {
    params: async (app) => {
      const id = lastEventOf(app, EASTSIDE_U12);
      // The organiser's first membership in the group becomes the selected one.
      const { items } = await GroupService.getMembersByUserId(EASTSIDE_U12, ORGANISER);
      return {
        event: await EventService.getEventById(id),
        competition: await EventService.getCompetition(id),
        memberStatus: { selectedItem: items[0] },
      };
    },
    shows: ['Alhambra Rangers', 'Overtime'],
  },
  ChooseRsvpMember: {
    as: 'parent',
    // No answer is selected beforehand, so the parent's members are all still open to choose.
    params: async () => ({
      myMemberItems: (await GroupService.getMembersByUserId(EASTSIDE_U12, PARENT)).items,
      selectedEventMemberItem: null,
    }),
    shows: 'Ada',
  },
};
