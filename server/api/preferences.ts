/*
 * Reads and writes what a user wants to see and be told: sports and topics, settings for a device,
 * the email opt-out and subscriptions. Device settings are found by user and token, while the
 * email opt-out and the subscription belong to the user as a whole. The setting routes join device
 * and opt-out into one record for the app and split it again on saving.
 */
import { self, withProfile } from '@server/core/guards';
import { notFound } from '@server/core/refusal';
import { get, post, put, type Route } from '@server/core/route';
import { deviceOf, saveDevice } from '@server/world/devices';
import { interestsOf, setInterests } from '@server/world/interests';
import { SPORTS } from '@server/world/sports';
import { TOPICS } from '@server/world/topics';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { EPlatformRevised, ESubscriberType, ETopicType, EUserSetting } from '@/foundation/enums';
import type { SubscriptionInfo, UserSettingInfo } from '@/user/records';

const device = z.object({ token: z.string().min(1), platform: z.enum(EPlatformRevised), version: z.string() });
const setting = z.object({
  token: z.string().min(1),
  state: z.boolean(),
  settings: z.array(z.enum(EUserSetting)),
  isEmailUnsubscribed: z.boolean(),
});
const subscription = z.object({
  subscribers: z.array(z.enum(ESubscriberType)),
  topics: z.array(z.enum(ETopicType)),
  state: z.boolean(),
});

/**
 * Replaces the user's former entry instead of merging with it, so a user has at most one and
 * anything missing from the new lists is gone. Creating and updating can therefore share it.
 */
function subscribe(world: World, userId: number, wanted: SubscriptionInfo): SubscriptionInfo {
  world.subscriptions = [...world.subscriptions.filter((other) => other.userId !== userId), { userId, ...wanted }];
  return wanted;
}

/** A user's interests, and notification settings for each device. */
export const preferenceRoutes: Route[] = [
  get('6', '/users/#userId/sports', { who: self }, ({ world, user }) => {
    const { sports } = interestsOf(world, user.id);
    // Filtering the full list gives whole records in the order of SPORTS, not in the order chosen,
    // and drops stored ids that it does not contain.
    return SPORTS.filter(({ id }) => sports.includes(id));
  }),
  put('6', '/users/#userId/sports', { who: self, body: z.object({ sports: z.array(z.int()) }) }, (call) => {
    setInterests(call.world, call.user.id, call.body);
    return true;
  }),
  get('6', '/users/#userId/topics', { who: self }, ({ world, user }) => {
    const { topics } = interestsOf(world, user.id);
    return TOPICS.filter(({ id }) => topics.includes(id));
  }),
  put('6', '/users/#userId/topics', { who: self, body: z.object({ topics: z.array(z.int()) }) }, (call) => {
    // The same function saves sports and topics; the key in the body tells which list is meant.
    setInterests(call.world, call.user.id, call.body);
    return true;
  }),

  put('5.4', '/users/#userId/device', { who: self, body: device }, ({ world, user, body }) => {
    saveDevice(world, user.id, body);
    return true;
  }),
  // An unknown device has no setting: the answer is empty.
  get('5.4', '/users/#userId/setting/:token', { who: self }, ({ world, user, params }): UserSettingInfo | undefined => {
    const known = deviceOf(world, user.id, params.token);
    if (!known) return undefined;
    const { token, state, settings } = known;
    // The opt-out is kept by user id, so it reads the same for all of a user's devices.
    return { token, state, settings, isEmailUnsubscribed: world.emailOptOuts.includes(user.id) };
  }),
  put('5.4', '/users/#userId/setting', { who: self, body: setting }, ({ world, user, body }) => {
    // Taken out of the body because it is not a setting of the device: the rest is saved under the
    // token, the flag in the list of opt-outs.
    const { isEmailUnsubscribed, ...rest } = body;
    saveDevice(world, user.id, rest);
    // Removing the id first keeps it from appearing twice. With [4, 7] and user 7 opting out again
    // the list stays [4, 7]; opting back in leaves [4].
    const others = world.emailOptOuts.filter((id) => id !== user.id);
    world.emailOptOuts = isEmailUnsubscribed ? [...others, user.id] : others;
    return true;
  }),

  get('5.4', '/subscriptions', { who: withProfile }, ({ world, user }): SubscriptionInfo => {
    const known = world.subscriptions.find(({ userId }) => userId === user.id);
    // Someone who has not subscribed yet gets 404, unlike an unknown device above, which gives an
    // empty answer.
    if (!known) throw notFound();
    // Leaves out the user id, so the answer has the same shape as the one from saving.
    const { userId, ...sent } = known;
    return sent;
  }),
  post('5.4', '/subscriptions', { who: withProfile, body: subscription }, ({ world, user, body }) =>
    subscribe(world, user.id, body),
  ),
  put('5.4', '/subscriptions', { who: withProfile, body: subscription }, ({ world, user, body }) =>
    subscribe(world, user.id, body),
  ),
];
