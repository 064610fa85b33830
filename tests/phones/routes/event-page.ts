import { EASTSIDE_U12, KICKERS } from '@server/world/groups';
import { ORGANISER, PARENT, PLAYER } from '@server/world/people';
import { EventService } from '@/events/service';
import { GroupService } from '@/groups/service';
import type { Phone, RouteCases } from '../route-case';
import { press, sees } from '../steps';

const nextWeeks = ({ world }: Phone, group: number) =>
  world.events.findLast(({ groupId }) => groupId === group)?.id ?? 0;

export const cases: RouteCases = {
  EventPage: [
    {
      as: 'player',
      before: ({ world }) => {
        world.rsvps = world.rsvps.filter(({ userId }) => userId !== PLAYER);
      },
      params: (phone) => ({ eventInfo: { id: nextWeeks(phone, KICKERS) } }),
      shows: ['After-work pickup', 'Directions', 'looking forward to it!'],
      after: async () => {
        await press('Going?');
        await sees('****4242');
        await press('Confirm');
        await sees('You are going.');
      },
    },
    {
      params: (phone) => ({ eventInfo: { id: nextWeeks(phone, EASTSIDE_U12) } }),
      shows: ['Alhambra Rangers', 'You are going.'],
      after: async () => {
        await press('More');
        await sees('Update Score');
      },
    },
  ],
  UpdateScores: {
    params: async (phone) => {
      const id = nextWeeks(phone, EASTSIDE_U12);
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
    params: async () => ({
      myMemberItems: (await GroupService.getMembersByUserId(EASTSIDE_U12, PARENT)).items,
      selectedEventMemberItem: null,
    }),
    shows: 'Ada',
  },
};
