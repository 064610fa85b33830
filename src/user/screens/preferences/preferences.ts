import { ESubscriberType, ETopicType } from '@/foundation/enums';
import { statusOf } from '@/foundation/http/failure';
import { mergeList } from '@/foundation/merge';
import { SubscriptionService } from '../../service';

/** What a switch stands for: an audience that the user belongs to, or a topic. */
export type Preference = ESubscriberType | ETopicType;

// Those that have a switch, in the order in which they are sent.
const SUBSCRIBERS = [
  ESubscriberType.Player,
  ESubscriberType.ParentAndGuardian,
  ESubscriberType.LeagueOrTournamentOrganizer,
  ESubscriberType.CoachingStaffAndClubManager,
];
const TOPICS = Object.values(ETopicType).sort();

/** A 404 is retried once before it is taken to mean that the user has chosen nothing yet. */
export async function loadPreferences(triesLeft = 2): Promise<Preference[]> {
  try {
    const stored = await SubscriptionService.getSubscription();
    return stored ? [...stored.subscribers, ...stored.topics] : [];
  } catch (error) {
    if (statusOf(error) !== 404) throw error;
    return triesLeft > 1 ? loadPreferences(triesLeft - 1) : [];
  }
}

/**
 * Saves what the user has changed of the preferences that were `found`. That also switches recommendations on. Resolves to all
 * that are now stored.
 */
export async function savePreferences(edited: Preference[], found: Preference[]): Promise<Preference[]> {
  const chosen = mergeList({ found, edited, current: await loadPreferences() });
  await SubscriptionService.putSubscription({
    subscribers: SUBSCRIBERS.filter((subscriber) => chosen.includes(subscriber)),
    topics: TOPICS.filter((topic) => chosen.includes(topic)),
    state: true,
  });
  return chosen;
}
