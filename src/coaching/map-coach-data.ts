import type { CoachFormData, CoachInfo } from './records';

/** A published listing as the form that changes it. */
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
