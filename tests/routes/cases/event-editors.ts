/*
 * Opens the routes for creating and editing an event, and the smaller ones for its fee, host and
 * age groups. The creation steps work on plain params and local drafts, while `EditEvent` first
 * needs an event that the server knows.
 */
import { KICKERS } from '@server/world/groups';
import { EventService } from '@/events/service';
import { draft, limitedTo } from '@/events/testing/draft';
import { EEventType, EventPaymentType, EYouthGroup } from '@/foundation/enums';
import type { RouteCases } from '../route-case';
import { press, sees } from '../steps';

const feeInfo = {
  paymentType: EventPaymentType.CardAndCash,
  fee: 1000,
  isApplicationFeeAddedToFee: true,
  isCashAccepted: true,
  cash: 900,
};

export const cases: RouteCases = {
  ChooseEventType: { params: { groupId: KICKERS }, shows: 'Copy Event' },
  CopyEventList: { params: { groupId: KICKERS }, shows: 'Sunday 7-a-side' },
  CreateEventStepOne: {
    params: { groupId: KICKERS, eventType: EEventType.PublicEvent },
    shows: ['Upload Photo', 'Maya Torres'],
    // The star is escaped because it is part of the label: the pattern finds a button whose name
    // begins with `Start*`.
    after: () => press(/^Start\*/),
  },
  CreateEventStepTwo: {
    params: { data: draft(), groupDetails: null },
    shows: 'Bleachers',
    after: () => press(/^Age\*/),
  },
  EditEvent: {
    params: async () => {
      // Makes an event of its own for this case, with a known title, date and limit on
      // participants to check.
      const eventId = await EventService.createEvent(draft({ options: limitedTo(12) }));
      // `createEvent` gives only the id, so the event is read back to pass the screen its full
      // data.
      return { eventId, currentEvent: await EventService.getEventById(eventId) };
    },
    shows: ['Night game', 'Sat, 6 Jul 6:00 PM'],
    after: async () => {
      await press(/^Max Participants/);
      await sees('Done');
    },
  },
  Fee: { params: { feeInfo }, shows: ['**6789', 'Total Price'] },
  ChangeHost: { params: { groupId: KICKERS }, shows: 'Maya Torres' },
  YouthSelect: { params: { youthGroups: [EYouthGroup.U9], setYouthGroups() {}, setAgeGroup() {} }, shows: '(U9)' },
};
