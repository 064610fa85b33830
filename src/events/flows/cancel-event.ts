import { call, put } from 'typed-redux-saga';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { wasDeleted } from '@/foundation/http/failure';
import { doOnce } from '@/foundation/http/write-once';
import { goBack } from '@/foundation/navigation/service';
import { setDeletedEventId } from '@/foundation/storage/deleted-event';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import * as does from '../actions';
import { beginSingle, singleReadsOf } from '../later-reads';
import { EventService } from '../service';

const OPERATIONS = {
  cancel: {
    send: EventService.cancelEvent,
    isDone: async (eventId: number) => (await EventService.getEventById(eventId)).isCanceled,
    whether: 'the event was cancelled',
    success: does.CANCEL_EVENT_SUCCESS,
    failure: does.CANCEL_EVENT_FAILURE,
  },
  delete: {
    send: EventService.deleteEvent,
    isDone: (eventId: number) => wasDeleted(EventService.getEventById(eventId)),
    whether: 'the event was deleted',
    success: does.DELETE_EVENT_SUCCESS,
    failure: does.DELETE_EVENT_FAILURE,
  },
};

/** Cancels an event or deletes it, then leaves its page. */
export const deleteEvent = () =>
  oneAtATime(does.CANCEL_EVENT_REQUEST, (request) => whilePending(cancelOrDelete(request)));

function* cancelOrDelete({ eventId, cancelType, groupId, memberId }: ReturnType<typeof does.dispatchCancelEvent>) {
  const { send, isDone, whether, success, failure } = OPERATIONS[cancelType];
  try {
    yield* call(doOnce, {
      send: () => send(eventId, groupId, memberId),
      isDone: () => isDone(eventId),
      whether,
      what: { eventId, memberId },
      isRefund: true,
    });
  } catch (error) {
    yield* checkTimeout(error);
    yield* put(action(failure));
    yield* put(openGlobalFailModal(error));
    return TOLD;
  }
  yield* put(action(success));
  const { event } = singleReadsOf(eventId) ?? {};
  if (cancelType === 'cancel' && event) beginSingle(eventId, 'event')({ ...event.value, isCanceled: true });
  if (cancelType === 'delete') yield* call(() => quietly(setDeletedEventId(eventId)));
  yield* call(goBack);
  return DONE;
}
