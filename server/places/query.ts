import { nearest, type Position } from '@server/core/distance';
import * as z from 'zod';

/** The place around which a list is asked for, and how many miles away its items may lie; both may be left out. */
export const nearQuery = z.object({
  latitude: z.coerce.number().min(-90).max(90).optional(),
  longitude: z.coerce.number().min(-180).max(180).optional(),
  distance: z.coerce.number().positive().optional(),
});

/** What lies there, nearest first; without a place everything, in its order. */
export const near = <Item>(
  items: readonly Item[],
  { latitude, longitude, distance = Number.POSITIVE_INFINITY }: z.infer<typeof nearQuery>,
  placeOf: (item: Item) => Position,
): Item[] =>
  latitude === undefined || longitude === undefined
    ? [...items]
    : nearest(items, { latitude, longitude }, distance, placeOf);
