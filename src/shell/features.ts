import { authFeature } from '@/auth/feature';
import { boardsFeature } from '@/boards/feature';
import { chatFeature } from '@/chat/feature';
import { coachingFeature } from '@/coaching/feature';
import { eventsFeature } from '@/events/feature';
import { exploreFeature } from '@/explore/feature';
import { commonFeature } from '@/foundation/common/feature';
import { groupAdminFeature } from '@/group-admin/feature';
import { groupsFeature } from '@/groups/feature';
import { membersFeature } from '@/members/feature';
import { notificationsFeature } from '@/notifications/feature';
import { paymentsFeature } from '@/payments/feature';
import { userFeature } from '@/user/feature';
import { shellFeature } from './feature';

/** Everything that the store and the navigators know of the features. Their flows start in this order. */
export const features = [
  commonFeature,
  authFeature,
  userFeature,
  groupsFeature,
  eventsFeature,
  chatFeature,
  paymentsFeature,
  boardsFeature,
  coachingFeature,
  membersFeature,
  groupAdminFeature,
  exploreFeature,
  notificationsFeature,
  shellFeature,
] as const;
