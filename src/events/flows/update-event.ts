import { call, put } from 'typed-redux-saga';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { keepSaved } from '@/foundation/http/remembered-pages';
import { doOnce } from '@/foundation/http/write-once';
import { navigate } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import * as does from '../actions';
import type { EventDraft } from '../records';
import { EventService, REMEMBERED_AS } from '../service';
import { isSaved } from './lost-replies';

/** Saves an edited event and returns to its page. */
export const updateEvent = () =>
  oneAtATime(does.UPDATE_EVENT_REQUEST, ({ eventId, event }) => whilePending(save(eventId, event)));

function* save(eventId: number, draft: EventDraft) {
  try {
    yield* call(doOnce, {
      send: () => EventService.updateEvent(eventId, draft),
      isDone: () => isSaved(eventId, draft),
      whether: 'your changes were saved',
      what: { eventId, draft },
    });
  } catch (error) {
    yield* checkTimeout(error);
    yield* put(action(does.UPDATE_EVENT_FAILURE));
    yield* put(openGlobalFailModal(error, { error }));
    return TOLD;
  }
  // The event is saved, so a failure here is ignored: the event page fetches it again anyway.
  const event = yield* call(() => quietly(EventService.getEventById(eventId)));
  if (event) keepSaved(REMEMBERED_AS.event, eventId, event);
  yield* put(action(does.UPDATE_EVENT_SUCCESS, { event }));
  yield* call(() => navigate('EventPage', { eventInfo: { id: eventId }, previousScreen: 'create', isUpdated: true }));
  return DONE;
}
