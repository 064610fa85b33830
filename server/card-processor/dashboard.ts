import { anyone } from '@server/core/guards';
import { notFound } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import { balanceOf, NOTHING_DUE, payoutsOf, type StoredPayoutAccount } from '@server/world/payouts';
import type { World } from '@server/world/world';
import { html } from 'hono/html';
import { dollarText } from '@/foundation/money';
import { openLoginLink } from './login-links';
import { processorPage } from './page';

const ADDRESS = '/card-processor/express/:key';

function accountOf(world: World, key: string): StoredPayoutAccount {
  const account = world.payoutAccounts.find((known) => known.key === key);
  if (!account) throw notFound();
  return account;
}

const dateText = (time: string) =>
  new Date(`${time}Z`).toLocaleDateString('en-US', { dateStyle: 'medium', timeZone: 'UTC' });

const seeOther = (address: string) => new Response(null, { status: 303, headers: { Location: address } });

/** The payout account's page, which the app opens by a login link. */
export const dashboardRoutes: Route[] = [
  // The app must ask for a new link each time it opens the page.
  route('GET', '/card-processor/express/login/:link', { who: anyone }, ({ world, params }) => {
    const key = openLoginLink(world, params.link);
    if (key) return seeOther(`../${key}`);
    return processorPage('This link has ended', html`<p>It was opened before. Please go back and try again.</p>`, 410);
  }),
  route('GET', ADDRESS, { who: anyone }, ({ world, params }) => {
    const account = accountOf(world, params.key);
    const { currently_due, disabled_reason } = account.requirements;
    const payouts = payoutsOf(world, account);
    return processorPage(
      'Your payouts',
      html`<dl>
          <dt>Balance</dt>
          <dd>$${balanceOf(world, account).available.map(({ amount }) => dollarText(amount))}</dd>
          ${account.externalAccounts.data.map(
            ({ last4 }) => html`<dt>Bank account</dt>
              <dd>•••• ${last4}</dd>`,
          )}
        </dl>
        ${
          currently_due.length > 0 &&
          html`<p>${disabled_reason ? 'Payouts are stopped until you' : 'Please'} give the details that are missing.</p>
            <form method="post"><button>Give the missing details</button></form>`
        }
        <h2>Payouts</h2>
        ${
          payouts.length > 0
            ? html`<dl>
                ${payouts.map(
                  ({ arrivalDate, amount }) => html`<dt>${dateText(arrivalDate)}</dt>
                    <dd>$${dollarText(amount)}</dd>`,
                )}
              </dl>`
            : html`<p>None yet.</p>`
        }`,
    );
  }),
  route('POST', ADDRESS, { who: anyone }, ({ world, params }) => {
    accountOf(world, params.key).requirements = NOTHING_DUE;
    return seeOther(params.key);
  }),
];
