import { signedIn } from '@server/core/guards';
import { notFound } from '@server/core/refusal';
import { get, type Route } from '@server/core/route';
import { profileOf, userOfAccount } from '@server/world/users';

export const userRoutes: Route[] = [
  // A new account has no profile yet: the app tells that by the 404.
  get('5.4', '/users/current', { who: signedIn }, ({ world, account }) => {
    const user = userOfAccount(world, account.sub);
    if (!user) throw notFound();
    return profileOf(world, user);
  }),
  get('1.1', '/identity', { who: signedIn }, ({ account }) => [
    { type: 'sub', value: account.sub },
    { type: 'name', value: account.email },
  ]),
];
