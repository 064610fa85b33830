import { call, put } from 'typed-redux-saga';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { EEventType, ERSVPStatus } from '@/foundation/enums';
import { DONE, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { writeOnce } from '@/foundation/http/write-once';
import { navigate, popToTop } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { pause } from '@/foundation/time/pause';
import * as does from '../actions';
import type { EventDraft } from '../records';
import { EventService } from '../service';
import { offerToShare } from '../shared/event-sharing';
import { newEventOf } from './lost-replies';

const SETTLES_MS = 500;

/** Creates an event, opens its page and offers to tell people of it. */
export const createEvent = () =>
  oneAtATime(does.CREATE_EVENT_REQUEST, ({ event, memberId }) => whilePending(createAndSettle(event, memberId)));

function* createAndSettle(draft: EventDraft, memberId?: number) {
  const outcome = yield* create(draft, memberId);
  yield* call(pause, SETTLES_MS);
  return outcome;
}

/** `others`: a read of the group's events, which must not find the new one. */
const createOnce = (draft: EventDraft, others?: Promise<unknown>) => {
  const { before, find } = newEventOf(draft);
  return writeOnce({
    send: async () => ({ id: await EventService.createEvent(draft) }),
    before: async () => (await Promise.all([before(), others]))[0],
    find,
    whether: 'your event was created',
    what: draft,
  });
};

function* create(draft: EventDraft, memberId?: number) {
  const { groupId } = draft;
  let id: number;
  const others = groupId ? quietly(EventService.getEventsByGroupId(groupId)) : undefined;
  try {
    id = (yield* call(createOnce, draft, others)).id;
  } catch (error) {
    yield* checkTimeout(error);
    yield* put(action(does.CREATE_EVENT_FAILURE));
    yield* put(
      openGlobalFailModal(error, {
        headerText: 'Error in creating event',
        text: 'Error while creating event. Please try again later.',
        buttonText: 'Ok',
        error,
      }),
    );
    return TOLD;
  }

  const known = yield* call(async () => others);
  const existsGroupEvents = !known || Boolean(known.items?.length);
  // The event now exists. Later failures are not shown, or the organiser would create it a second time.
  const event = yield* call(() => quietly(EventService.getEventById(id)));
  const isPrivate = draft.eventType === EEventType.PrivateEvent;
  if (isPrivate && memberId) yield* call(() => quietly(EventService.postSeenBy(id, groupId, memberId)));
  yield* put(action(does.CREATE_EVENT_SUCCESS, { event }));
  yield* call(popToTop);
  yield* call(() => navigate('EventPage', { eventInfo: { id }, previousScreen: 'create', existsGroupEvents }));
  if (isPrivate && memberId)
    yield* call(() => quietly(EventService.createRsvpByAdmin(groupId, id, memberId, ERSVPStatus.Waiting)));
  if (isPrivate) yield* call(() => navigate('InviteMembers', { event: event ?? { id, group: { id: groupId } } }));
  if (event && draft.eventType === EEventType.PublicEvent) yield* put(offerToShare(event));
  return DONE;
}
