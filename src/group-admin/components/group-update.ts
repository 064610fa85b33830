import type { GroupInfo, GroupUpdateInfo } from '@/groups/records';

/** An update replaces the whole group: what the user has not edited is sent as it stands. */
export function updateOf(group: GroupInfo): GroupUpdateInfo {
  const { name, description, photo, location, groupPrivacy, boardPrivacy, representative } = group;
  const { groupType, ageGroup, youthGroup, genderGroup, sports, topics } = group.filters;
  return {
    name,
    description,
    photo,
    location,
    groupPrivacy,
    boardPrivacy,
    representativeId: representative?.id,
    filters: {
      groupType,
      ageGroup,
      youthGroup,
      genderGroup,
      sports: sports.map(({ id }) => id),
      topics: topics.map(({ id }) => id),
    },
  };
}
