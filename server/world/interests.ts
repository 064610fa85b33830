/*
 * Keeps which sports and topics each user likes, at most one record per user as `setInterests`
 * writes them, and starts a new world with four users' choices and no subscriptions.
 */
import type { SubscriptionInfo } from '@/user/records';
import { COACH, ORGANISER, PARENT, PLAYER } from './people';
import { sport } from './sports';
import { topic } from './topics';
import type { Seed, World } from './world';

/** What a user likes, as ids of the catalogues. */
export interface StoredInterests {
  userId: number;
  sports: number[];
  topics: number[];
}

interface StoredSubscription extends SubscriptionInfo {
  userId: number;
}

declare module './world' {
  interface World {
    interests: StoredInterests[];
    subscriptions: StoredSubscription[];
  }
}

/**
 * Slugs keep the samples readable; only the catalogue ids are stored.
 */
const interested = (userId: number, sports: string[], topics: string[]): StoredInterests => ({
  userId,
  sports: sports.map((slug) => sport(slug).id),
  topics: topics.map((slug) => topic(slug).id),
});

export const interestSeed: Seed = {
  interests: () => [
    interested(ORGANISER, ['soccer', 'running'], ['soccer', 'pickup-games', 'youth-clubs', 'trail-runs']),
    interested(PLAYER, ['soccer', 'basketball'], ['soccer', 'pickup-games', 'futsal']),
    interested(PARENT, ['soccer'], ['soccer', 'youth-clubs', 'family-activities']),
    interested(COACH, ['soccer'], ['soccer', 'youth-clubs', 'goalkeeping']),
  ],
  subscriptions: () => [],
};

/**
 * A user without a record gets a fresh, empty one that is not in the world, so changes made to it
 * are lost. Store choices through `setInterests`.
 */
export const interestsOf = (world: World, userId: number): StoredInterests =>
  world.interests.find((interests) => interests.userId === userId) ?? { userId, sports: [], topics: [] };

export function setInterests(world: World, userId: number, chosen: Partial<StoredInterests>): void {
  const others = world.interests.filter((interests) => interests.userId !== userId);
  // Choices replace whole lists, and what is left out stays: passing only `topics` keeps the
  // user's sports. `chosen` is spread last, so a `userId` in it would win over the argument.
  world.interests = [...others, { ...interestsOf(world, userId), ...chosen }];
}
