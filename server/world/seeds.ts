import { accountSeed } from './accounts';
import { boardSeed } from './boards';
import { bookingSeed } from './bookings';
import { cardSeed } from './cards';
import { chatSeed } from './chats';
import { coachingSeed } from './coaching';
import { deviceSeed } from './devices';
import { discussionSeed } from './discussions';
import { eventSeed } from './events';
import { groupEmailSeed } from './group-emails';
import { groupSeed } from './groups';
import { interestSeed } from './interests';
import { mailSeed } from './mails';
import { memberSeed } from './members';
import { notificationSeed } from './notifications';
import { payoutSeed } from './payouts';
import { reviewSeed } from './reviews';
import { paymentSeed } from './sample-payments';
import { userSeed } from './users';
import type { Seed } from './world';

/** The sample community. The order matters: each seed may read what the ones before it have made. */
export const seeds: Seed[] = [
  accountSeed,
  mailSeed,
  userSeed,
  deviceSeed,
  interestSeed,
  groupSeed,
  memberSeed,
  eventSeed,
  boardSeed,
  coachingSeed,
  cardSeed,
  paymentSeed,
  payoutSeed,
  bookingSeed,
  reviewSeed,
  discussionSeed,
  groupEmailSeed,
  chatSeed,
  notificationSeed,
];
