import { EDistance, EEvent, EGenderComposition, EGroup, EPostEvent, EPostGroup } from '@/foundation/enums';
import { ageTypes, eventAgeTypes, skillTypes } from '@/foundation/options/audience';
import { fieldTypes } from '@/foundation/options/events';
import type { OptionItem } from '@/foundation/options/option';

/** Makes the function that names a chosen filter, ready to stand behind a title (" ∙ Clubs"). */
function summary<Value extends string | number>(names: Partial<Record<Value, string>>, otherwise: 'All' | '' = 'All') {
  return (value: Value | null | undefined): string => {
    const name = (value == null ? undefined : names[value]) ?? otherwise;
    return name && ` ∙ ${name}`;
  };
}

/** For a filter that is named as its options are. */
const namesOf = <Value extends string | number>(options: readonly OptionItem<Value>[]) =>
  Object.fromEntries(options.map(({ label, value }) => [value, label])) as Partial<Record<Value, string>>;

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
export const displayAge = summary(namesOf(ageTypes), '');
/** @unused */
export const displayEventAge = summary(namesOf(eventAgeTypes));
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
export const displaySkillLevel = summary(namesOf(skillTypes));
/** @unused */
export const displayFieldType = summary(namesOf(fieldTypes));
