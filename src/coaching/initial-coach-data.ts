import type { CoachFormData } from './records';

/** The form of a new listing. Its first place is there from the start, still empty. */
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
