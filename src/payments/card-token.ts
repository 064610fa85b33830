import { encodeFields } from '@/foundation/http/query';
import { bodyOf } from '@/foundation/http/reply';
import { send } from '@/foundation/http/send';
import { API_URL, LOCAL_CARD_PROCESSOR_PATH, STAGE, STRIPE_PUBLISHABLE_KEY } from '@/foundation/settings';
import type { CardEntryInfo } from './records';

/**
 * The card processor's API. `.env` is read by every build, so only the develop stage may use the local server instead.
 */
const PROCESSOR_API_URL =
  STAGE === 'develop' && LOCAL_CARD_PROCESSOR_PATH ? API_URL + LOCAL_CARD_PROCESSOR_PATH : 'https://api.stripe.com';

/** The app's spinner covers everything meanwhile, and Android never gives up by itself. */
const TIMEOUT_MS = 20_000;

export type TypedCard = Pick<CardEntryInfo, 'cardNumber' | 'expMonth' | 'expYear' | 'cvc'>;

/**
 * Exchanges the card details for a token that the back end can save. The number must only reach the card processor, so
 * the request carries no access token and its body is left out of any error.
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
      timeout: TIMEOUT_MS,
      secret: true,
    }),
  );
}
