/*
 * Names the member a payment was made for, unless that member is the payer in person. Without a
 * member id, or when member or payer is not found, the result is undefined.
 */
import { isInPerson } from '@server/world/club-people';
import { clubPerson } from '@server/world/members';
import type { StoredPayment } from '@server/world/payments';
import { fullName, userById } from '@server/world/users';
import type { World } from '@server/world/world';
import type { PaymentInfo } from '@/payments/records';

/** The child for whom a parent has paid. */
export function childOf(world: World, { userId, memberId }: StoredPayment): PaymentInfo['child'] {
  const member = memberId ? clubPerson(world, memberId) : undefined;
  const payer = userById(world, userId);
  return member && payer && !isInPerson(member, payer) ? fullName(member) : undefined;
}
