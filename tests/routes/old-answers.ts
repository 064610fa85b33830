type Fields = Record<string, unknown>;

/** What a record may lack, wherever it has a field of this name. */
const OPTIONAL = new Set(
  `photo image userPhoto extension description details phone relation number position dateOfBirth
  zipcode state county city placeName locationDetails groupRouteName representative discussionPinId channelId parentId
  memberUser memberUsers groups comments parentAuthorName youthGroup visitCount onJoined unpaidPlaces unusedPlaces child
  refundCount rsvpsSummary linkUrl canRemoveCurrentLogin reviewId onUpdated specialRequest
  command quoted_message mentioned_users updated_at deleted_at latest_reactions own_reactions reaction_counts
  thumb_url mime_type file_size title_link og_scrape_url actions pageCount isLastPage`.split(/\s+/),
);

/** What a later release of the back end may say where the app knows a fixed set of words. */
const UNKNOWN: Record<string, unknown> = {
  skillLevel: 'Legend',
  genderGroup: 'Open',
  ageGroup: 'Senior',
  experience: 'Decades',
  priority: 'Muted',
  container: 'Archive',
};
const LISTS = new Set(['amenities', 'roles', 'specialItems', 'youthGroups', 'coachingPositions', 'preferredDays']);

function oldField(name: string, value: unknown, { reviewsCount }: Fields): unknown {
  // A setting's `state` is no place's.
  if ((OPTIONAL.has(name) && typeof value !== 'boolean') || (name === 'point' && reviewsCount === 0)) return null;
  if (name in UNKNOWN) return UNKNOWN[name];
  if (LISTS.has(name) && Array.isArray(value)) return [...value, 'Newer'];
  return oldRecord(value);
}

function oldRecord(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(oldRecord);
  if (typeof value !== 'object' || value === null) return value;
  const fields = value as Fields;
  return Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, oldField(name, field, fields)]));
}

/**
 * An answer as a back end with years of data gives it: all that may be null is so, an empty list comes as an empty body, and some
 * values are unknown to the app.
 */
export const oldAnswer = (body: unknown) => (Array.isArray(body) && body.length === 0 ? undefined : oldRecord(body));
