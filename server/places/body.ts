import * as z from 'zod';

const known = z.string().nullable().default(null);

/** A place in the body of a call. */
export const placeBody = z.object({
  country: z.string(),
  address: z.string(),
  latitude: z.number(),
  longitude: z.number(),
  zipcode: known,
  state: known,
  county: known,
  city: known,
  placeId: z.string(),
});
