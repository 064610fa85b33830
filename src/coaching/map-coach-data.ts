import type { CoachFormData, CoachInfo } from './records';

/** Converts a published listing to the data of its edit form. */
export const mapCoachData = (coach: CoachInfo): CoachFormData => ({
  title: coach.title,
  memberId: coach.memberId,
  name: `${coach.user.firstName} ${coach.user.lastName}`,
  gender: coach.user.gender,
  experience: coach.experience,
  introduction: coach.introduction,
  photo: coach.photo ?? null,
  clientAgeGroups: coach.clientAgeGroups,
  coachingPositions: coach.coachingPositions,
  specialItems: coach.specialItems,
  locations: coach.locations,
  album: coach.album,
});
