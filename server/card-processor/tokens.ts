import { randomBytes } from 'node:crypto';
import { Refusal } from '@server/core/refusal';
import type { Guard } from '@server/core/route';
import { type Route, route } from '@server/core/route';
import * as z from 'zod';
import { readCard } from './typed-card';

/** HTTP Basic, with the publishable key as the user name and no password. */
const app: Guard<object> = ({ request }) => {
  const expected = btoa(`${process.env.EXPO_PUBLIC_STRIPE_PUBLISHABLE_KEY}:`);
  if (request.headers.get('Authorization') !== `Basic ${expected}`)
    throw new Refusal(401, { error: { type: 'invalid_request_error', message: 'The API key is not valid.' } });
  return {};
};

const typedCard = z.object({
  'card[number]': z.string(),
  'card[exp_month]': z.coerce.number(),
  'card[exp_year]': z.coerce.number(),
  'card[cvc]': z.string(),
});

/** The only place that ever sees a card's number. */
export const cardTokenRoutes: Route[] = [
  route('POST', '/card-processor/v1/tokens', { who: app, body: typedCard }, ({ world, body }) => {
    const card = readCard({
      number: body['card[number]'],
      month: body['card[exp_month]'],
      year: body['card[exp_year]'],
      cvc: body['card[cvc]'],
    });
    if ('fault' in card) throw new Refusal(402, { error: { type: 'card_error', ...card.fault } });
    const token = { id: `tok_${randomBytes(12).toString('hex')}`, ...card };
    world.cardTokens.push(token);
    return { id: token.id, object: 'token', card: { brand: card.brand, last4: card.last4 } };
  }),
];
