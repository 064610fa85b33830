import type { CardInfo } from '@/payments/records';
import { COACH, ORGANISER, PARENT, PLAYER } from './people';
import { userById } from './users';
import type { Seed, World } from './world';

/** The messages of a refused charge. */
export const DECLINED = 'Your card was declined.';
export const NO_FUNDS = 'Your card has insufficient funds.';

/** A saved card. Only the last four digits of its number are stored. */
export interface StoredCard extends CardInfo {
  userId: number;
  /** The cardholder's name. */
  name: string;
  postalCode: string;
  /** Why it refuses every charge; absent for a card that pays. */
  refusal?: string;
}

/** A user as a payer. */
export interface StoredCustomer {
  userId: number;
  defaultSourceId: string;
}

/** A card that the card processor has read and nobody has saved yet. */
export interface CardToken extends Pick<StoredCard, 'id' | 'brand' | 'last4' | 'refusal'> {
  /** Whether the bank refuses the card as soon as it is saved. */
  isRefusedAtOnce?: boolean;
}

declare module './world' {
  interface World {
    /** The newest first. */
    cards: StoredCard[];
    customers: StoredCustomer[];
    cardTokens: CardToken[];
  }
}

const SAMPLE_CARDS: [userId: number, brand: string, last4: string, refusal?: string][] = [
  [ORGANISER, 'Visa', '4242'],
  [PLAYER, 'Visa', '4242'],
  [PLAYER, 'Visa', '0341', DECLINED],
  [PARENT, 'MasterCard', '4444'],
  [PARENT, 'Visa', '9995', NO_FUNDS],
  [COACH, 'American Express', '0005'],
];

export const cardSeed: Seed = {
  cards: (world) =>
    SAMPLE_CARDS.map(([userId, brand, last4, refusal]) => {
      const owner = userById(world, userId);
      const name = `${owner?.firstName} ${owner?.lastName}`.toUpperCase();
      return {
        id: `card_${userId}_${last4}`,
        userId,
        brand,
        last4,
        name,
        postalCode: '90026',
        ...(refusal && { refusal }),
      };
    }),
  cardTokens: () => [],
  customers: (world) =>
    [ORGANISER, PLAYER, PARENT, COACH].map((userId) => ({
      userId,
      defaultSourceId: cardsOf(world, userId)[0]?.id ?? '',
    })),
};

/** The newest first. */
export const cardsOf = (world: World, userId: number): StoredCard[] =>
  world.cards.filter((card) => card.userId === userId);

export function customerOf(world: World, userId: number): StoredCustomer {
  const known = world.customers.find((customer) => customer.userId === userId);
  if (known) return known;
  const customer = { userId, defaultSourceId: '' };
  world.customers.push(customer);
  return customer;
}

/** Turns a single-use token into a saved card. A user's first card becomes the default. */
export function saveCard(
  world: World,
  { id, brand, last4, refusal }: CardToken,
  owner: Omit<StoredCard, keyof CardToken>,
) {
  world.cardTokens = world.cardTokens.filter((token) => token.id !== id);
  const card: StoredCard = { id: id.replace('tok_', 'card_'), brand, last4, ...owner, ...(refusal && { refusal }) };
  world.cards.unshift(card);
  customerOf(world, card.userId).defaultSourceId ||= card.id;
  return card;
}

/** When the default card is removed, the newest remaining one becomes the default. */
export function removeCard(world: World, { id, userId }: StoredCard): void {
  world.cards = world.cards.filter((card) => card.id !== id);
  const customer = customerOf(world, userId);
  if (customer.defaultSourceId === id) customer.defaultSourceId = cardsOf(world, userId)[0]?.id ?? '';
}
