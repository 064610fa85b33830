/*
 * Lists the choices for age, gender and skill, each pairing a label with a member of an enum. The
 * lists are plain constants without logic, and each is tied to its own enum, so lists with the
 * same labels can't stand in for one another. The compiler doesn't notice when an enum member has
 * no entry here.
 */
import {
  EAge,
  EAgeGroup,
  EBoardPostAgeGroup,
  EEventAgeGroup,
  EGenderComposition,
  EGenderV510,
  ESkillLevel,
} from '@/foundation/enums';
import type { OptionItem } from './option';

/**
 * Both groups together are `Mixed` here; the event and board lists have `AllAges` instead.
 */
export const ageTypes: readonly OptionItem<EAgeGroup>[] = [
  { label: 'Adult', value: EAgeGroup.Adult },
  { label: 'Youth', value: EAgeGroup.Youth },
  { label: 'Adult & Youth', value: EAgeGroup.Mixed },
];

export const eventAgeTypes: readonly OptionItem<EEventAgeGroup>[] = [
  { label: 'All Ages', value: EEventAgeGroup.AllAges },
  { label: 'Adult', value: EEventAgeGroup.Adult },
  { label: 'Youth', value: EEventAgeGroup.Youth },
];

/**
 * Divides youth further, into U12, U13-U18 and College, and has no entry for all ages.
 */
export const postAgeTypes: readonly OptionItem<EAge>[] = [
  { label: 'Adult', value: EAge.Adult },
  { label: 'College', value: EAge.College },
  { label: 'U13-U18', value: EAge.U13_U18 },
  { label: 'U12', value: EAge.U12 },
];

/**
 * The same labels as `eventAgeTypes`, but from another enum and with All Ages last.
 */
export const boardPostAgeTypes: readonly OptionItem<EBoardPostAgeGroup>[] = [
  { label: 'Adult', value: EBoardPostAgeGroup.Adult },
  { label: 'Youth', value: EBoardPostAgeGroup.Youth },
  { label: 'All Ages', value: EBoardPostAgeGroup.AllAges },
];

/**
 * Labels and members differ in wording: Men is `Male` and Women is `Female`. Boys & Girls and
 * Co-ed are separate values.
 */
export const genderTypes: readonly OptionItem<EGenderComposition>[] = [
  { label: 'Boys & Girls', value: EGenderComposition.BoysNGirls },
  { label: 'Boys', value: EGenderComposition.Boys },
  { label: 'Girls', value: EGenderComposition.Girls },
  { label: 'Co-ed', value: EGenderComposition.Co },
  { label: 'Men', value: EGenderComposition.Male },
  { label: 'Women', value: EGenderComposition.Female },
];

export const genderV510Types: readonly OptionItem<EGenderV510>[] = [
  { label: 'Male', value: EGenderV510.Male },
  { label: 'Female', value: EGenderV510.Female },
];

/**
 * `Any` is a member of the enum like the others, not an empty choice.
 */
export const skillTypes: readonly OptionItem<ESkillLevel>[] = [
  { label: 'Any', value: ESkillLevel.Any },
  { label: 'Beginner', value: ESkillLevel.Beginner },
  { label: 'Intermediate', value: ESkillLevel.Intermediate },
  { label: 'Competitive', value: ESkillLevel.Competitive },
];
