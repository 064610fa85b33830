import type { CardInfo } from '@/payments/records';
import { COACH, ORGANISER, PARENT, PLAYER } from './people';
import type { Parts, World } from './world';

/** What a card answers to a charge that it refuses. */
export const DECLINED = 'Your card was declined.';
export const NO_FUNDS = 'Your card has insufficient funds.';

/** A saved card. Of its number only the end is known. */
export interface StoredCard extends CardInfo {
  userId: number;
  /** The cardholder's. */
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

declare module './world' {
  interface World {
    cards: StoredCard[];
    customers: StoredCustomer[];
  }
}

const FIRST_CARDS: [userId: number, brand: string, last4: string, refusal?: string][] = [
  [ORGANISER, 'Visa', '4242'],
  [PLAYER, 'Visa', '4242'],
  [PLAYER, 'Visa', '0341', DECLINED],
  [PARENT, 'MasterCard', '4444'],
  [PARENT, 'Visa', '9995', NO_FUNDS],
  [COACH, 'American Express', '0005'],
];

export const cardParts: Parts = {
  cards: (world) =>
    FIRST_CARDS.map(([userId, brand, last4, refusal]) => {
      const owner = world.users.find(({ id }) => id === userId);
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
  customers: (world) =>
    [ORGANISER, PLAYER, PARENT, COACH].map((userId) => ({
      userId,
      defaultSourceId: cardsOf(world, userId)[0]?.id ?? '',
    })),
};

/** In the order in which they were saved. */
export const cardsOf = (world: World, userId: number): StoredCard[] =>
  world.cards.filter((card) => card.userId === userId);
