import { childNameOf } from '@server/world/club-people';
import type { StoredPayment } from '@server/world/payments';
import { fullName, userById } from '@server/world/users';
import type { World } from '@server/world/world';
import { hasSameName } from '@/foundation/text/same-name';

/** For whom a payment was made, by full name. Undefined if only for the payer. */
export function childOf(world: World, { userId, memberId, trainees = [] }: StoredPayment): string | undefined {
  const payer = userById(world, userId);
  if (payer && trainees.some((trainee) => fullName(trainee) && !hasSameName(trainee, payer)))
    return trainees.map(fullName).filter(Boolean).join(' and ');
  return childNameOf(world, userId, memberId);
}
