import {
  EClientAgeGroups,
  ECoachGender,
  ECoachingExperience,
  ECoachingPosition,
  ESpecialItems,
} from '@/foundation/enums';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import type { CoachFormData } from './records';

/** The empty form of a new listing, with one empty location slot. */
export const INITIAL_COACH_DATA: CoachFormData = {
  memberId: null,
  name: '',
  title: '',
  gender: null,
  experience: null,
  introduction: '',
  photo: null,
  clientAgeGroups: [],
  coachingPositions: [],
  specialItems: [],
  locations: [null],
  album: [],
};

/** @unused A completed form, for trying out the screens. */
export const INITIAL_COACH_TEST_DATA: CoachFormData = {
  ...INITIAL_COACH_DATA,
  name: 'Sam Rivera',
  title: 'Soccer basics',
  gender: ECoachGender.Female,
  experience: ECoachingExperience.FiveYears,
  introduction: 'First touch, passing and a lot of fun.',
  clientAgeGroups: [EClientAgeGroups.BetweenSixAndTen],
  coachingPositions: [ECoachingPosition.Midfield],
  specialItems: [ESpecialItems.FirstTouch, ESpecialItems.Passing],
  locations: [{ ...DEFAULT_PLACE_DATA, placeName: 'Los Angeles' }],
};
