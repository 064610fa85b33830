/*
 * Flattens a tree of topics into one list with ids and slugs, and finds a topic by its slug. An
 * unknown slug throws.
 */
import type { TopicInfo } from '@/user/records';
import { slugOf } from './slug';

const TREE: Record<string, string[]> = {
  Soccer: ['Pickup games', 'Tryouts', 'Adult leagues', 'Youth clubs', 'Futsal', 'Beach soccer', 'Goalkeeping'],
  Basketball: ['3-on-3', 'Open gym'],
  Running: ['Trail runs', 'Track nights'],
  Volleyball: ['Beach volleyball', 'Indoor volleyball'],
  Fitness: ['Strength', 'Yoga in the park'],
  Tennis: [],
  Cycling: [],
  'Family activities': ['Parent and toddler', 'School holidays'],
};

/** A flat list: topics have the ids 100, 200, …, each followed by its subtopics 101, 102, … */
export const TOPICS: TopicInfo[] = Object.entries(TREE).flatMap(([name, subtopics], index) => {
  // Basketball is second and gets 200; its subtopics get 201 and 202 with 200 as parent. The ids
  // depend on the order, so add new names at the end, and at most 99 subtopics fit.
  const id = (index + 1) * 100;
  return [
    { id, name, slug: slugOf(name) },
    ...subtopics.map((subtopic, place) => ({
      id: id + place + 1,
      name: subtopic,
      slug: slugOf(subtopic),
      parentId: id,
    })),
  ];
});

export const topic = (slug: string): TopicInfo => {
  const found = TOPICS.find((known) => known.slug === slug);
  if (!found) throw new Error(`There is no topic ${slug}.`);
  return found;
};
