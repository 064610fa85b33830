import { anyone } from '@server/core/guards';
import { Refusal } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import { type Account, findAccount } from '@server/world/accounts';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { checkBasicClient, checkClient } from './client';
import { isPassword } from './passwords';
import { closeSession, openSession, refreshSession } from './tokens';

const refused = (description?: string) =>
  new Refusal(400, { error: 'invalid_grant', ...(description && { error_description: description }) });

type Form = Partial<Record<string, string>>;
type Grant = (world: World, form: Form) => Promise<Account>;

/** Who signs in, by the word in `grant_type`; a way to sign in is added here. */
const grants = new Map<string, Grant>([['password', byPassword]]);

async function byPassword(world: World, { username = '', password = '' }: Form): Promise<Account> {
  const account = findAccount(world, username);
  if (!account?.passwordHash || !(await isPassword(password, account.passwordHash)))
    throw refused('invalid_username_or_password');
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
