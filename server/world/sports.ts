/*
 * Makes a catalogue from the names in the enum, numbered from 1 in their order, so a name inserted
 * in the middle shifts the ids after it.
 */
import type { SportInfo } from '@/events/records';
import { ESportsInterests } from '@/foundation/enums';

/**
 * Splits before a capital that follows a small letter: 'TrailRun' gives 'Trail Run'.
 */
const inWords = (name: string) => name.replaceAll(/(?<=[a-z])(?=[A-Z])/g, ' ');

/** The catalogue of sports and activities. */
export const SPORTS: SportInfo[] = Object.values(ESportsInterests)
  .filter((name) => typeof name === 'string')
  .map((name, index) => ({
    id: index + 1,
    name: inWords(name),
    slug: inWords(name).toLowerCase().replaceAll(' ', '-'),
  }));

export const sport = (slug: string): SportInfo => {
  const found = SPORTS.find((known) => known.slug === slug);
  if (!found) throw new Error(`There is no sport ${slug}.`);
  return found;
};
