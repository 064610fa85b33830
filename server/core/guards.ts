import type { Account } from '@server/world/accounts';
import { type StoredUser, userOfAccount } from '@server/world/users';
import { forbidden, unauthorized } from './refusal';
import type { Guard } from './route';

export const anyone: Guard<object> = () => ({});

/** Somebody who has signed in, with or without a profile. */
export const signedIn: Guard<{ account: Account }> = ({ account }) => {
  if (!account) throw unauthorized();
  return { account };
};

/** Somebody with a profile. */
export const withProfile: Guard<{ account: Account; user: StoredUser }> = (caller) => {
  const { account } = signedIn(caller);
  const user = userOfAccount(caller.world, account.sub);
  if (!user) throw forbidden();
  return { account, user };
};

/** The user whose id the path names, and nobody else. */
export const self: Guard<{ account: Account; user: StoredUser }, { userId: number }> = (caller) => {
  const who = withProfile(caller);
  if (who.user.id !== caller.params.userId) throw forbidden();
  return who;
};
