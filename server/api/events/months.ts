import type { StoredEvent } from '@server/world/events';
import * as z from 'zod';

/** The first month of a list; January is 1. */
export const monthQuery = z.object({
  startYear: z.coerce.number().int().min(1).max(9999),
  startMonth: z.coerce.number().int().min(1).max(12),
});

/** Whether an event takes place from that month on. */
export function isFrom({ startYear, startMonth }: z.infer<typeof monthQuery>): (event: StoredEvent) => boolean {
  const seeds = new Date(Date.UTC(startYear, startMonth - 1)).toISOString().slice(0, 10);
  return ({ schedule }) => schedule.onStart >= seeds;
}
