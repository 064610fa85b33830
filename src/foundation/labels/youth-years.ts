import { EAgeGroup, EEventAgeGroup, EYouthGroup } from '@/foundation/enums';
import { getEventAge } from './option-labels';

/** "U12" are the players who turn 11 this year. */
function birthYear(band: EYouthGroup, thisYear: number): number | undefined {
  const age = /^U(\d+)$/.exec(band)?.[1];
  return age === undefined ? undefined : thisYear - (Number(age) - 1);
}

const nameWithoutYear = (band: EYouthGroup) => (band === EYouthGroup.Toddler ? 'Toddler' : '-');

/** @unused */
export function getYouthYear(bands: readonly EYouthGroup[] | null | undefined, thisYear: number): string[] {
  return (bands ?? []).map((band) => birthYear(band, thisYear)?.toString() ?? nameWithoutYear(band));
}

/** "2016 (U10)", or "Toddler". */
export function getYouthLabel(band: EYouthGroup, thisYear: number): string {
  const year = birthYear(band, thisYear);
  return year === undefined ? nameWithoutYear(band) : `${year} (${band})`;
}

/** The bands that can be chosen, the oldest first. */
export const OFFERED_YOUTH_GROUPS: readonly EYouthGroup[] = [
  EYouthGroup.U18,
  EYouthGroup.U17,
  EYouthGroup.U16,
  EYouthGroup.U15,
  EYouthGroup.U14,
  EYouthGroup.U13,
  EYouthGroup.U12,
  EYouthGroup.U11,
  EYouthGroup.U10,
  EYouthGroup.U9,
  EYouthGroup.U8,
  EYouthGroup.U7,
  EYouthGroup.U6,
  EYouthGroup.U5,
  EYouthGroup.Toddler,
];

export function getAgeGroupHelper(
  age: EAgeGroup | null | undefined,
  bands: readonly EYouthGroup[],
  thisYear: number,
): string {
  if (age === EAgeGroup.Adult) return 'Adult';
  if (age !== EAgeGroup.Youth) return '-';
  return bands.map((band) => getYouthLabel(band, thisYear)).join(', ');
}

/** For whom an event is, in one line. */
export function getEventAgeHelper(
  age: EEventAgeGroup | null | undefined,
  bands: readonly EYouthGroup[],
  thisYear: number,
): string {
  // "None" may stand in an event's list.
  const named = age === EEventAgeGroup.Youth ? bands.filter((band) => band !== EYouthGroup.None) : [];
  return named.map((band) => getYouthLabel(band, thisYear)).join(', ') || getEventAge(age).label;
}
