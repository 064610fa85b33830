/*
 * Serves the calling user's saved cards and the customer record that holds their default card. A
 * card id sent by the app is looked up among that user's cards alone. Stored objects pass through
 * a record function on the way out, which limits the answer to the fields listed there.
 */
import { withProfile } from '@server/core/guards';
import { badInput, notFound, Refusal } from '@server/core/refusal';
import { get, post, put, type Route, remove } from '@server/core/route';
import { cardsOf, customerOf, removeCard, type StoredCard, saveCard } from '@server/world/cards';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { EVendor } from '@/foundation/enums';
import type { CardInfo, CustomerInfo } from '@/payments/records';

/**
 * A query string carries the vendor as text, so it is turned into a number before it is compared;
 * a number in a body passes unchanged.
 */
const vendor = z.coerce.number().pipe(z.literal(EVendor.Stripe));

const cardRecord = ({ id, brand, last4 }: StoredCard): CardInfo => ({ id, brand, last4 });

const customerRecord = ({ defaultSourceId }: CustomerInfo): CustomerInfo => ({ defaultSourceId });

/**
 * Someone else's card and an unknown id end in the same 404, so the answer does not tell whether
 * the card exists.
 */
function ownCard(world: World, userId: number, cardId: string): StoredCard {
  const card = cardsOf(world, userId).find(({ id }) => id === cardId);
  if (!card) throw notFound();
  return card;
}

const pageQuery = z.object({
  limit: z.coerce.number().int().min(1).max(100).default(10),
  startingAfter: z.string().optional(),
  vendorType: vendor,
});

const isCustomer = z.object({ customerType: vendor });

export const cardRoutes: Route[] = [
  // A user who has never paid gets 404, after which the app creates the customer.
  get('5.2', '/customers', { who: withProfile, query: isCustomer }, ({ world, user }) => {
    const customer = world.customers.find(({ userId }) => userId === user.id);
    if (!customer) throw notFound();
    return customerRecord(customer);
  }),
  post('5.2', '/customers', { who: withProfile, body: isCustomer }, ({ world, user }) =>
    customerRecord(customerOf(world, user.id)),
  ),
  put(
    '5.2',
    '/customers',
    { who: withProfile, body: isCustomer.extend({ source: z.string() }) },
    ({ world, user, body }) => {
      const customer = customerOf(world, user.id);
      // ownCard throws before the assignment, so a foreign card id leaves the default as it was.
      customer.defaultSourceId = ownCard(world, user.id, body.source).id;
      return customerRecord(customer);
    },
  ),
  get('5.2', '/cards', { who: withProfile, query: pageQuery }, ({ world, user, query }) => {
    const cards = cardsOf(world, user.id);
    // Without startingAfter, or with an id that is not found, findIndex gives -1 and the page
    // starts at 0. With the id at index 0 it starts at 1, just after that card.
    const from = cards.findIndex(({ id }) => id === query.startingAfter) + 1;
    return cards.slice(from, from + query.limit).map(cardRecord);
  }),
  post(
    '5.2',
    '/cards',
    {
      who: withProfile,
      body: z.object({ source: z.string(), name: z.string(), postalCode: z.string(), vendorType: vendor }),
    },
    ({ world, user, body: { source, name, postalCode } }) => {
      const token = world.cardTokens.find(({ id }) => id === source);
      if (!token) throw badInput('The token is not valid, or was used before.', 'InvalidToken');
      // This check comes before saveCard, so a token refused here leaves no card behind.
      if (token.isRefusedAtOnce) throw new Refusal(402, [{ code: 'CardDeclined', description: token.refusal }]);
      return cardRecord(saveCard(world, token, { userId: user.id, name, postalCode }));
    },
  ),
  remove(
    '5.2',
    '/cards',
    { who: withProfile, query: z.object({ CardId: z.string(), vendorType: vendor }) },
    ({ world, user, query }) => {
      removeCard(world, ownCard(world, user.id, query.CardId));
      return true;
    },
  ),
];
