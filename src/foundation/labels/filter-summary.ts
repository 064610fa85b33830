import {
  EAgeGroup,
  EDistance,
  EEvent,
  EEventAgeGroup,
  EField,
  EGenderComposition,
  EGroup,
  EPostEvent,
  EPostGroup,
  ESkillLevel,
} from '@/foundation/enums';

/** Makes the function that names a chosen filter, ready to stand behind a title (" ∙ Clubs"). */
function summary<Value extends string | number>(names: Partial<Record<Value, string>>, otherwise: 'All' | '' = 'All') {
  return (value: Value | null | undefined): string => {
    const name = (value == null ? undefined : names[value]) ?? otherwise;
    return name && ` ∙ ${name}`;
  };
}

/** @unused */
export const displayEventType = summary<EEvent>({
  [EEvent.Event]: 'Events',
  [EEvent.Pickup]: 'Pickups',
  [EEvent.Tryout]: 'Tryouts',
  [EEvent.Clinic]: 'Clinics',
  [EEvent.Camp]: 'Camps',
});
/** @unused */
export const displayGroupType = summary<EGroup>({ [EGroup.Club]: 'Clubs', [EGroup.Team]: 'Teams' });
/** @unused */
export const displayGroupPostType = summary<EPostGroup>({ [EPostGroup.Club]: 'Clubs', [EPostGroup.Team]: 'Teams' });
/** @unused */
export const displayEventPostType = summary<EPostEvent>({
  [EPostEvent.Tournament]: 'Tournament',
  [EPostEvent.League]: 'League',
});
/** @unused */
export const displayDistance = summary<EDistance>(
  {
    [EDistance.Five]: '5 miles',
    [EDistance.Ten]: '10 miles',
    [EDistance.Fifteen]: '15 miles',
    [EDistance.Twenty]: '20 miles',
    [EDistance.TwentyFive]: '25 miles',
  },
  '',
);
/** @unused */
export const displayAge = summary<EAgeGroup>(
  { [EAgeGroup.Adult]: 'Adult', [EAgeGroup.Youth]: 'Youth', [EAgeGroup.Mixed]: 'Adult & Youth' },
  '',
);
/** @unused */
export const displayEventAge = summary<EEventAgeGroup>({
  [EEventAgeGroup.Adult]: 'Adult',
  [EEventAgeGroup.Youth]: 'Youth',
  [EEventAgeGroup.AllAges]: 'All Ages',
});
/** @unused */
export const displayGender = summary<EGenderComposition>({
  [EGenderComposition.Female]: 'Women',
  [EGenderComposition.Male]: 'Men',
  [EGenderComposition.Boys]: 'Boys',
  [EGenderComposition.Girls]: 'Girls',
  [EGenderComposition.BoysNGirls]: 'Boys and Girls',
  [EGenderComposition.Co]: 'Co-ed',
});
/** @unused */
export const displaySkillLevel = summary<ESkillLevel>({
  [ESkillLevel.Any]: 'Any',
  [ESkillLevel.Beginner]: 'Beginner',
  [ESkillLevel.Intermediate]: 'Intermediate',
  [ESkillLevel.Competitive]: 'Competitive',
});
/** @unused */
export const displayFieldType = summary<EField>({
  [EField.SyntheticGrass]: 'Synthetic Grass',
  [EField.NaturalGrass]: 'Natural Grass',
  [EField.HardGround]: 'Hard Ground',
  [EField.Sand]: 'Sand',
});
