/*
 * Lists the choices that describe a coach and a course: experience, clients' ages, positions,
 * skills taught and the form of the course. Each list is a constant that pairs labels with the
 * members of one enum. A new enum member needs its entry added by hand, since an array type
 * doesn't demand that all members occur.
 */
import {
  EClientAgeGroups,
  ECoachingExperience,
  ECoachingPosition,
  ECourseType,
  ESpecialItems,
} from '@/foundation/enums';
import type { OptionItem } from './option';

/**
 * Single years run from 1 to 10, then come open-ended steps. These overlap as worded: 17 years
 * fits both 10+ and 15+, and nothing in the list decides between them.
 */
export const coachingExperienceTypes: readonly OptionItem<ECoachingExperience>[] = [
  { label: '1 year', value: ECoachingExperience.OneYears },
  { label: '2 years', value: ECoachingExperience.TwoYears },
  { label: '3 years', value: ECoachingExperience.ThreeYears },
  { label: '4 years', value: ECoachingExperience.FourYears },
  { label: '5 years', value: ECoachingExperience.FiveYears },
  { label: '6 years', value: ECoachingExperience.SixYears },
  { label: '7 years', value: ECoachingExperience.SevenYears },
  { label: '8 years', value: ECoachingExperience.EightYears },
  { label: '9 years', value: ECoachingExperience.NineYears },
  { label: '10 years', value: ECoachingExperience.TenYears },
  { label: '10+ years', value: ECoachingExperience.OverTenYears },
  { label: '15+ years', value: ECoachingExperience.OverFifteenYears },
  { label: '20+ years', value: ECoachingExperience.OverTwentyYears },
];

/**
 * The bands adjoin without overlap: age 10 ends one and 11 begins the next. By its label,
 * `OverTwentyThree` includes 23 itself. An age below 3 is covered only by All ages.
 */
export const clientAgeGroups: readonly OptionItem<EClientAgeGroups>[] = [
  { label: 'All ages', value: EClientAgeGroups.AllAges },
  { label: '3-5 years old', value: EClientAgeGroups.BetweenThreeAndFive },
  { label: '6-10 years old', value: EClientAgeGroups.BetweenSixAndTen },
  { label: '11-14 years old', value: EClientAgeGroups.BetweenElevenAndFourteen },
  { label: '15-18 years old', value: EClientAgeGroups.BetweenFifteenAndEighteen },
  { label: '19-22 years old', value: EClientAgeGroups.BetweenNineteenAndTwentyTwo },
  { label: '23+ years old', value: EClientAgeGroups.OverTwentyThree },
];

/**
 * Unlike the age groups, this list has no entry that stands for all positions.
 */
export const coachingPositions: readonly OptionItem<ECoachingPosition>[] = [
  { label: 'Forward', value: ECoachingPosition.Forward },
  { label: 'Midfield', value: ECoachingPosition.Midfield },
  { label: 'Defense', value: ECoachingPosition.Defense },
  { label: 'Goalkeeper', value: ECoachingPosition.Goalkeeper },
];

/**
 * Sorted by label, so a new entry has its place in the alphabet. Kicks is a value of its own
 * beside the corner, free, goal and penalty kicks, and doesn't include them.
 */
export const specialItems: readonly OptionItem<ESpecialItems>[] = [
  { label: 'Agility', value: ESpecialItems.Agility },
  { label: 'Corner Kicks', value: ESpecialItems.CornerKicks },
  { label: 'Crossing', value: ESpecialItems.Crossing },
  { label: 'Dribbling', value: ESpecialItems.Dribbling },
  { label: 'First Touch', value: ESpecialItems.FirstTouch },
  { label: 'Free Kicks', value: ESpecialItems.FreeKicks },
  { label: 'Goal Kicks', value: ESpecialItems.GoalKicks },
  { label: 'Heading', value: ESpecialItems.Heading },
  { label: 'Kicks', value: ESpecialItems.Kicks },
  { label: 'One On Ones', value: ESpecialItems.OneOnOnes },
  { label: 'One Touch', value: ESpecialItems.OneTouch },
  { label: 'Passing', value: ESpecialItems.Passing },
  { label: 'Penalty Kicks', value: ESpecialItems.PenaltyKicks },
  { label: 'Shooting', value: ESpecialItems.Shooting },
  { label: 'Throwins', value: ESpecialItems.Throwins },
];

/**
 * There is no entry for a course that is held both ways.
 */
export const courseTypes: readonly OptionItem<ECourseType>[] = [
  { label: 'In-Person', value: ECourseType.InPerson },
  { label: 'Online', value: ECourseType.Online },
];
