import { randomBytes } from 'node:crypto';
import { anyone } from '@server/core/guards';
import { type Route, route } from '@server/core/route';
import { NOTHING_DUE, type PayoutCode } from '@server/world/payouts';
import { html } from 'hono/html';
import * as z from 'zod';
import { processorPage } from './page';

const ADDRESS = '/card-processor/express/oauth/authorize';

/** The choices on the sign-up page, each with the details that are still due after it. */
const ANSWERS: Record<'everything' | 'enough' | 'little', PayoutCode['requirements']> = {
  everything: NOTHING_DUE,
  enough: { disabled_reason: null, currently_due: ['individual.id_number'] },
  little: { disabled_reason: 'requirements.past_due', currently_due: ['individual.verification.document'] },
};

const query = z.object({
  client_id: z.string().optional(),
  state: z.string().optional(),
  redirect_uri: z.string().optional(),
  stripe_user: z.object({ first_name: z.string().optional() }).optional(),
});

/** The redirect address, if it is the app's registered one. Accepting any other would be an open redirect. */
function redirectAddress(request: Request, { client_id, redirect_uri }: z.infer<typeof query>): URL | undefined {
  const registered =
    process.env.EXPO_PUBLIC_STRIPE_REDIRECT_URL || `${new URL(request.url).origin}/payment/add-payout/return`;
  const isApp = client_id === process.env.EXPO_PUBLIC_STRIPE_CLIENT_ID;
  return isApp && redirect_uri === registered ? new URL(registered) : undefined;
}

const unknownApp = () =>
  processorPage('This link does not work', html`<p>It does not come from an app that we know.</p>`, 400);

/** The pages on which an organiser sets up a payout account. */
export const signUpRoutes: Route[] = [
  route('GET', ADDRESS, { who: anyone, query }, ({ request, query }) => {
    if (!redirectAddress(request, query)) return unknownApp();
    return processorPage(
      'Get paid by Quorvel',
      html`<p>
          Welcome${query.stripe_user?.first_name && `, ${query.stripe_user.first_name}`}. This page stands in for the card
          processor's: nothing leaves this machine, and your bank account is made up.
        </p>
        <form method="post">
          <button name="told" value="everything">Give all details</button>
          <button name="told" value="enough">Leave the tax number for later</button>
          <button name="told" value="little">Go on without proof of identity</button>
        </form>`,
    );
  }),
  route(
    'POST',
    ADDRESS,
    { who: anyone, query, body: z.object({ told: z.enum(['everything', 'enough', 'little']) }) },
    ({ world, request, query, body }) => {
      const back = redirectAddress(request, query);
      if (!back) return unknownApp();
      const code = `ac_${randomBytes(16).toString('hex')}`;
      world.payoutCodes.push({ code, requirements: ANSWERS[body.told] });
      // The app expects `code` before `state`.
      back.search = new URLSearchParams({ code, state: query.state ?? '' }).toString();
      return new Response(null, { status: 303, headers: { Location: back.href } });
    },
  ),
  route('GET', '/payment/add-payout/return', { who: anyone }, () =>
    processorPage('One moment', html`<p>Your payout account is being connected.</p>`),
  ),
  route('GET', '/payment/add-payout/success', { who: anyone }, () =>
    processorPage('All set', html`<p>Your payout account is connected. You can go back to the app.</p>`),
  ),
];
