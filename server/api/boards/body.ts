import { badInput } from '@server/core/refusal';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { EBoardPostTagType } from '@/foundation/enums';
import { mayOpen } from '../events/rights';

const tag = z.discriminatedUnion('type', [
  z.object({ type: z.literal(EBoardPostTagType.Group), groupId: z.int() }),
  z.object({ type: z.literal(EBoardPostTagType.Event), eventId: z.int() }),
]);

export const postBody = z.object({
  subject: z.string().min(1).max(120),
  message: z.string().min(1).max(2000),
  // The file name under which the picture was stored before.
  photo: z
    .string()
    .regex(/^[\w-]+\.\w+$/)
    .nullable(),
  tags: z.array(tag),
});

export const commentBody = z.object({
  message: z.string().min(1).max(1000),
  tags: z.array(tag),
  threadId: z.int().optional(),
  parentId: z.int().optional(),
});

export function checkTags(world: World, user: StoredUser, tags: z.infer<typeof tag>[]): void {
  for (const one of tags) {
    const isKnown =
      one.type === EBoardPostTagType.Group
        ? world.groups.some(({ id }) => id === one.groupId)
        : world.events.some((event) => event.id === one.eventId && mayOpen(world, user, event));
    if (!isKnown) throw badInput('A tag points to nothing.');
  }
}
