import { EClientAgeGroups } from '@/foundation/enums';
import { clientAgeGroups } from '@/foundation/options/coaching';
import { noEmojiValidation } from '@/foundation/text/validators';
import { toggled } from '../../components/toggled';
import type { CoachFormData } from '../../records';

interface Step {
  /** The part of the form that the step fills in. */
  fields: (keyof CoachFormData)[];
  isComplete: (form: CoachFormData) => boolean;
}

/** The hint under the field asks for more, but only this length is enforced. */
const SHORTEST_INTRODUCTION = 6;

export const FORM_STEPS = {
  1: {
    fields: ['title', 'name', 'memberId', 'gender', 'photo', 'locations'],
    isComplete: ({ title, memberId, name, gender, photo, locations }) =>
      noEmojiValidation(title) && Boolean(memberId && name && gender && photo) && locations.some(Boolean),
  },
  2: {
    fields: ['experience', 'clientAgeGroups', 'coachingPositions', 'specialItems'],
    isComplete: (form) =>
      Boolean(form.experience) &&
      [form.clientAgeGroups, form.coachingPositions, form.specialItems].every(({ length }) => length > 0),
  },
  3: { fields: ['introduction'], isComplete: ({ introduction }) => introduction.length >= SHORTEST_INTRODUCTION },
  4: { fields: ['album'], isComplete: ({ album }) => album.length > 0 },
  5: { fields: [], isComplete: () => true },
} satisfies Record<number, Step>;

/** Toggling "All ages" selects or clears every age group. Clearing any other age group also clears "All ages". */
export function toggledAge(chosen: EClientAgeGroups[], age: EClientAgeGroups): EClientAgeGroups[] {
  const isChosen = chosen.includes(age);
  if (age === EClientAgeGroups.AllAges) return isChosen ? [] : clientAgeGroups.map(({ value }) => value);
  return toggled(chosen, age).filter((other) => !isChosen || other !== EClientAgeGroups.AllAges);
}

const MOST_PHOTOS = 3;

/** How many more photos may be picked. Photos that are still uploading count against the limit. */
export const roomInAlbum = (stored: number, uploading: number) => Math.max(0, MOST_PHOTOS - stored - uploading);
