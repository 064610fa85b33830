import { accountParts } from './accounts';
import { boardParts } from './boards';
import { bookingParts } from './bookings';
import { cardParts } from './cards';
import { chatParts } from './chats';
import { coachingParts } from './coaching';
import { deviceParts } from './devices';
import { discussionParts } from './discussions';
import { eventParts } from './events';
import { paymentParts } from './first-payments';
import { groupEmailParts } from './group-emails';
import { groupParts } from './groups';
import { interestParts } from './interests';
import { mailParts } from './mails';
import { memberParts } from './members';
import { notificationParts } from './notifications';
import { payoutParts } from './payouts';
import { reviewParts } from './reviews';
import { userParts } from './users';
import type { Parts } from './world';

/** The community as a new world begins, in the order in which its parts lean on each other. */
export const firstDay: Parts[] = [
  accountParts,
  mailParts,
  userParts,
  deviceParts,
  interestParts,
  groupParts,
  memberParts,
  eventParts,
  boardParts,
  coachingParts,
  cardParts,
  paymentParts,
  payoutParts,
  bookingParts,
  reviewParts,
  discussionParts,
  groupEmailParts,
  chatParts,
  notificationParts,
];
