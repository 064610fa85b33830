import { signedIn } from '@server/core/guards';
import { badInput, forbidden, notFound } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import type { Account } from '@server/world/accounts';
import type { World } from '@server/world/world';
import * as z from 'zod';
import type { ExternalLoginsInfo } from '@/auth/records';
import { readExternalToken } from './external-token';

const loginsOf = (world: World, { sub }: Account) => world.externalLogins.filter((login) => login.sub === sub);

/** Whether the owner can still sign in after removing a login: by another one, or by e-mail address and password. */
const canDoWithoutOne = (world: World, account: Account) =>
  loginsOf(world, account).length > 1 || (account.passwordHash !== null && account.email !== '');

export const findLogin = (world: World, provider: string, key: string) =>
  world.externalLogins.find(({ loginProvider, providerKey }) => loginProvider === provider && providerKey === key);

const named = z.object({ loginProvider: z.string(), providerKey: z.string() });

/** The Google, Facebook and Apple logins that are linked to an account. */
export const externalLoginRoutes: Route[] = [
  route(
    'GET',
    '/identity-server/externalLogins',
    { who: signedIn },
    ({ world, account }): ExternalLoginsInfo => ({
      currentLogins: loginsOf(world, account).map(({ sub, ...login }) => login),
      canRemoveCurrentLogin: canDoWithoutOne(world, account),
    }),
  ),
  route(
    'POST',
    '/identity-server/externalLogins/linkLogin',
    { who: signedIn, body: named.extend({ externalToken: z.string().default('') }) },
    ({ world, account, body }) => {
      // Anybody can name an id; only the provider's token proves whose it is.
      const person = readExternalToken(body.externalToken);
      if (person?.provider !== body.loginProvider || person.subject !== body.providerKey) throw forbidden();
      const known = findLogin(world, person.provider, person.subject);
      if (known && known.sub !== account.sub) throw badInput('It opens another account.', 'LoginAlreadyAssociated');
      if (!known)
        world.externalLogins.push({
          sub: account.sub,
          loginProvider: person.provider,
          providerKey: person.subject,
        });
      return true;
    },
  ),
  route(
    'POST',
    '/identity-server/externalLogins/removeLogin',
    { who: signedIn, body: named },
    ({ world, account, body }) => {
      const login = findLogin(world, body.loginProvider, body.providerKey);
      if (login?.sub !== account.sub) throw notFound();
      if (!canDoWithoutOne(world, account)) throw badInput('It is the only way to sign in.', 'LastLogin');
      world.externalLogins = world.externalLogins.filter((other) => other !== login);
      return true;
    },
  ),
];
