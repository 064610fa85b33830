import { signedIn } from '@server/core/guards';
import { badInput, Refusal } from '@server/core/refusal';
import { get, post, type Route } from '@server/core/route';
import { placeBody } from '@server/places/body';
import { findAccount } from '@server/world/accounts';
import { now } from '@server/world/clock';
import { userOfAccount } from '@server/world/users';
import * as z from 'zod';
import { EPlatform } from '@/foundation/enums';
import { emailAddressValidation } from '@/foundation/text/validators';
import type { ClaimInfo } from '@/user/records';

const loginBody = z.object({
  location: placeBody.omit({ zipcode: true }).extend({
    zipCode: z.string(),
    state: z.string(),
    county: z.string(),
    city: z.string(),
  }),
  platform: z.enum(EPlatform),
  application: z.literal('App'),
  version: z.string(),
});

/** What the REST API knows of the account behind a profile. */
export const restAccountRoutes: Route[] = [
  get('1.1', '/identity', { who: signedIn }, ({ account }): ClaimInfo[] => [
    { type: 'sub', value: account.sub },
    { type: 'name', value: account.email },
  ]),
  post(
    '1.1',
    '/profile/changeEmail',
    { who: signedIn, body: z.object({ email: z.string() }) },
    ({ world, account, body }) => {
      const email = body.email.trim();
      // Status 400 is kept for an address that somebody else has.
      if (!emailAddressValidation(email))
        throw new Refusal(422, [{ code: 'InvalidEmail', description: 'This is no email address.' }]);
      const owner = findAccount(world, email);
      if (owner && owner !== account) throw badInput('The email address is already registered.', 'DuplicateEmail');
      account.emailConfirmed &&= email === account.email;
      account.email = email;
      // Admins can't correct the address of a contact that has an account.
      const user = userOfAccount(world, account.sub);
      for (const contact of world.members.flatMap(({ memberUsers }) => memberUsers))
        if (user && contact.userId === user.id) contact.email = email;
      return true;
    },
  ),
  post('1.1', '/users/login', { who: signedIn, body: loginBody }, ({ world, account: { sub }, body }) => {
    world.logins.push({ sub, onCreated: now(), ...body });
    return true;
  }),
];
