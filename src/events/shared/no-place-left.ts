import { errorItemsIn } from '@/auth/error-items';

/** The last place has been taken, and the back end has left the answer as it was, or has put it on the waitlist. */
export class NoPlaceLeft extends Error {}

/** Whether a "Going" has failed because the event is full, so that another try changes nothing. */
export const lacksPlace = (error: unknown): boolean =>
  error instanceof NoPlaceLeft || errorItemsIn(error)[0]?.code === 'Full';

/** To an admin who wants to add somebody. */
export const NO_PLACE_TO_ADD =
  "You have reached the max number of participants limit. You can't add any more members to Going.";
