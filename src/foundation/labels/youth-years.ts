import { EAgeGroup, EYouthGroup } from '@/foundation/enums';

/** "U12" are the players who turn 11 this year. */
function birthYear(band: EYouthGroup): number | undefined {
  const age = /^U(\d+)$/.exec(band)?.[1];
  return age === undefined ? undefined : new Date().getFullYear() - (Number(age) - 1);
}

const nameWithoutYear = (band: EYouthGroup) => (band === EYouthGroup.Toddler ? 'Toddler' : '-');

export function getYouthYear(bands?: readonly EYouthGroup[] | null): string[] {
  return (bands ?? []).map((band) => birthYear(band)?.toString() ?? nameWithoutYear(band));
}

export function getAgeGroupHelper(age: EAgeGroup | null | undefined, bands: readonly EYouthGroup[]): string {
  if (age === EAgeGroup.Adult) return 'Adult';
  if (age !== EAgeGroup.Youth) return '-';
  return bands
    .map((band) => {
      const year = birthYear(band);
      return year === undefined ? nameWithoutYear(band) : `${year} (${band})`;
    })
    .join(', ');
}
