import { anyone } from '@server/core/guards';
import { Refusal } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import { type Account, addAccount, findAccount } from '@server/world/accounts';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { emailAddressValidation } from '@/foundation/text/validators';
import { checkBasicClient, checkClient } from './client';
import { findLogin } from './external-logins';
import { readExternalToken } from './external-token';
import { isPassword } from './passwords';
import { closeSession, openSession, refreshSession } from './tokens';

const refused = (description?: string) =>
  new Refusal(400, { error: 'invalid_grant', ...(description && { error_description: description }) });

type Form = Partial<Record<string, string>>;
type Grant = (world: World, form: Form) => Promise<Account>;

/** The ways to sign in, by `grant_type`. */
const grants = new Map<string, Grant>([
  ['password', byPassword],
  ['external', byProvider],
]);

async function byPassword(world: World, { username = '', password = '' }: Form): Promise<Account> {
  const account = findAccount(world, username);
  if (!account || !(await isPassword(account, password))) throw refused('invalid_username_or_password');
  return account;
}

/** Signs in the person that the provider's token names, and creates an account on the first sign-in. */
async function byProvider(world: World, form: Form): Promise<Account> {
  const person = readExternalToken(form.external_token ?? '');
  if (!person || person.provider !== form.provider) throw refused();
  const login = findLogin(world, person.provider, person.subject);
  const known = world.accounts.find(({ sub }) => sub === login?.sub);
  if (known) return known;

  // An address outside the token is unverified: it may name a new account, but never signs in to an existing one.
  const told = form.email && emailAddressValidation(form.email) ? form.email : '';
  const email = person.email ?? told;
  if (findAccount(world, email)) throw refused('User with specified email already exists');
  const account = addAccount(world, { email, emailConfirmed: person.email !== undefined, passwordHash: null });
  world.externalLogins.push({ sub: account.sub, loginProvider: person.provider, providerKey: person.subject });
  return account;
}

export const connectRoutes: Route[] = [
  route(
    'POST',
    '/identity-server/connect/token',
    { who: anyone, body: z.record(z.string(), z.string()) },
    async ({ world, body }) => {
      checkClient(body.client_id, body.client_secret);
      if (body.grant_type === 'refresh_token') {
        const tokens = refreshSession(world, body.refresh_token ?? '');
        if (!tokens) throw refused();
        return tokens;
      }
      const grant = grants.get(body.grant_type ?? '');
      if (!grant) throw new Refusal(400, { error: 'unsupported_grant_type' });
      return openSession(world, await grant(world, body));
    },
  ),
  route(
    'POST',
    '/identity-server/connect/revocation',
    { who: anyone, body: z.object({ token: z.string() }) },
    ({ world, body, request }) => {
      checkBasicClient(request);
      closeSession(world, body.token);
      return new Response(null, { status: 200 });
    },
  ),
];
