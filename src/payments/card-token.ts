import { encodeFields } from '@/foundation/http/query';
import { bodyOf } from '@/foundation/http/reply';
import { send } from '@/foundation/http/send';
import { API_URL, LOCAL_CARD_PROCESSOR_PATH, STAGE, STRIPE_PUBLISHABLE_KEY } from '@/foundation/settings';
import type { CardEntryInfo } from './records';

/** The card processor's own API. Every build reads `.env`, so only a developer's may take the local server for it. */
const PROCESSOR_API_URL =
  STAGE === 'develop' && LOCAL_CARD_PROCESSOR_PATH ? API_URL + LOCAL_CARD_PROCESSOR_PATH : 'https://api.stripe.com';

export type TypedCard = Pick<CardEntryInfo, 'cardNumber' | 'expMonth' | 'expYear' | 'cvc'>;

/**
 * Trades a typed card for a token, by which the back end saves it. The number goes to the card processor and nowhere else: so
 * the call carries no token of the user, and its failure does not tell what was sent.
 */
export async function createCardToken({ cardNumber, expMonth, expYear, cvc }: TypedCard): Promise<{ id: string }> {
  return bodyOf(
    await send<{ id: string } | null>({
      method: 'post',
      url: `${PROCESSOR_API_URL}/v1/tokens`,
      data: encodeFields({ card: { number: cardNumber, exp_month: expMonth, exp_year: expYear, cvc } }),
      headers: {
        'Content-Type': 'application/x-www-form-urlencoded',
        Authorization: `Basic ${btoa(`${STRIPE_PUBLISHABLE_KEY}:`)}`,
      },
      secret: true,
    }),
  );
}
