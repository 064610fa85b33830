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

/** The listing as it stands once this form has been saved. A newly chosen coach shows when the listing is read again. */
export function withCoachData(coach: CoachInfo, data: CoachFormData & { isActive: boolean }): CoachInfo {
  const { name: _name, memberId, gender, experience, photo, ...rest } = data;
  return {
    ...coach,
    ...rest,
    memberId: memberId ?? coach.memberId,
    experience: experience ?? coach.experience,
    photo: photo ?? undefined,
    user: { ...coach.user, gender: gender ?? coach.user.gender },
  };
}
