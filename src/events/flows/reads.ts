import { call, put, select } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { EDistance } from '@/foundation/enums';
import { newestWins, oneAtATime } from '@/foundation/flows/waiting';
import { noneIfEmpty } from '@/foundation/http/failure';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { homeOf, profileOf } from '@/user/selectors';
import * as does from '../actions';
import { EventService } from '../service';

const RECOMMENDED = 5;

/** The recommended events near the user's home. */
export const getEvents = () =>
  oneAtATime(does.GET_EVENTS_REQUEST, function* () {
    const profile = yield* select(profileOf);
    if (!profile) {
      yield* put(action(does.GET_EVENTS_FAILURE));
      return;
    }
    const { latitude, longitude } = homeOf(profile) ?? DEFAULT_PLACE_DATA;
    const query = { limit: RECOMMENDED, distance: EDistance.TwentyFive, latitude, longitude, userId: profile.id };
    try {
      const events = yield* call(() => EventService.getEventsFixedList(query).catch(noneIfEmpty));
      yield* put(action(does.GET_EVENTS_SUCCESS, { events: events ?? [] }));
    } catch (error) {
      yield* checkTimeout(error);
      yield* put(action(does.GET_EVENTS_FAILURE));
    }
  });

/** This usually follows a new RSVP, so a newer request cancels the one in flight. */
export const getMyRsvps = () =>
  newestWins(does.GET_MY_RSVPS_REQUEST, function* () {
    const profile = yield* select(profileOf);
    const now = new Date();
    try {
      if (!profile) throw new Error('Nobody is signed in.');
      const { items } = yield* call(EventService.allUpcommingRsvps, profile.id, now.getFullYear(), now.getMonth() + 1);
      yield* put(items ? action(does.GET_MY_RSVPS_SUCCESS, { rsvps: items }) : action(does.GET_MY_RSVPS_FAILURE));
    } catch (error) {
      noteFailure(error);
      yield* put(action(does.GET_MY_RSVPS_FAILURE));
    }
  });
