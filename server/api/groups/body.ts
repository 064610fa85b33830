/*
 * Describes what a client may send to create a group, change one or add subgroups, and turns the
 * ids of sports and topics into catalogue records. Creating and changing share one base schema,
 * which creation tightens. The schemas check only the shape of the ids; whether they exist shows
 * in `withCatalogue`, which a route calls afterwards.
 */
import { badInput } from '@server/core/refusal';
import { optionalPhotoBody } from '@server/pictures/body';
import { placeBody } from '@server/places/body';
import { SPORTS } from '@server/world/sports';
import { TOPICS } from '@server/world/topics';
import * as z from 'zod';
import {
  EAgeGroup,
  EAmenity,
  EBoardPrivacy,
  EGenderComposition,
  EGroupPrivacy,
  EGroupType,
  ESkillLevel,
  EYouthGroup,
} from '@/foundation/enums';

const FEWEST_CHARACTERS = 20;
const FEWEST_TOPICS = 3;
const MOST_TOPICS = 15;

const filters = z.object({
  groupType: z.enum(EGroupType),
  ageGroup: z.enum(EAgeGroup),
  youthGroup: z.enum(EYouthGroup).default(EYouthGroup.None),
  genderGroup: z.enum(EGenderComposition),
  sports: z.array(z.int()),
  topics: z.array(z.int()),
});

/** A field that is missing here is dropped before it is stored. */
const group = z.object({
  name: z.string().trim().min(1),
  description: z.string(),
  photo: optionalPhotoBody,
  location: placeBody,
  groupPrivacy: z.enum(EGroupPrivacy),
  boardPrivacy: z.enum(EBoardPrivacy),
  filters,
});

/**
 * The length is counted without outer spaces, so 20 blanks fail, yet the text is passed on
 * untrimmed. Changing a group has no such minimum, nor limits on the number of topics.
 */
export const newGroupBody = group.extend({
  description: z.string().refine((text) => text.trim().length >= FEWEST_CHARACTERS, 'The description is too short.'),
  filters: filters.extend({
    topics: z.array(z.int()).min(FEWEST_TOPICS).max(MOST_TOPICS),
    skillLevel: z.enum(ESkillLevel),
    amenities: z.array(z.enum(EAmenity)),
  }),
});

/**
 * Skill level and amenities are not part of this body, so whoever stores it must keep the old
 * ones.
 */
export const changedGroupBody = group.extend({ representativeId: z.int().nullish() });

export const newSubgroupsBody = z.object({
  memberId: z.int(),
  groups: z
    .array(
      z.object({
        name: z.string().trim().min(1),
        youthGroup: z.enum(EYouthGroup).default(EYouthGroup.None),
        groupPrivacy: z.enum(EGroupPrivacy).optional(),
      }),
    )
    .min(1),
});

/**
 * Keeps the order of the ids and any repeats. One unknown id refuses the whole list, and an empty
 * list gives an empty one.
 */
function chosen<Item extends { id: number }>(catalogue: Item[], ids: number[]): Item[] {
  return ids.map((wanted) => {
    const item = catalogue.find(({ id }) => id === wanted);
    if (!item) throw badInput(`There is nothing under ${wanted} to choose.`);
    return item;
  });
}

/** Replaces the ids of sports and topics in a body with their records. */
export const withCatalogue = <Filters extends { sports: number[]; topics: number[] }>(sent: Filters) => ({
  ...sent,
  sports: chosen(SPORTS, sent.sports),
  topics: chosen(TOPICS, sent.topics),
});
