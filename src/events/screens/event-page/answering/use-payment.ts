import { useState } from 'react';
import { EventPaymentType } from '@/foundation/enums';
import { navigate } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import { useAppSelector } from '@/foundation/store/hooks';
import { savedCards, usualCard } from '@/payments/selectors';
import { useStoredData } from '@/ui/page/use-stored-data';
import type { Payment } from './answer-request';

/** How the user pays for an event: with the default card, as soon as the cards are read, until the user chooses otherwise. */
export function usePayment(paymentType: EventPaymentType) {
  const { reload, readIfMissing } = useStoredData(savedCards);
  const card = useAppSelector(usualCard.valueOf);
  const [chosen, setChosen] = useState<Payment>();

  function current(): Payment {
    if (paymentType === EventPaymentType.CashOnly) return { type: 'cash' };
    // The host may have stopped taking cash since it was chosen.
    if (chosen && (chosen.type === 'card' || paymentType !== EventPaymentType.CardOnly)) return chosen;
    if (card) return { type: 'card', card };
    // While the cards are not known, the user may well have one: the chooser waits for them, and offers a retry.
    return { type: undefined, hasChoice: card === undefined || paymentType === EventPaymentType.CardAndCash };
  }
  const payment = current();

  const openChoice = () => {
    if (payment.type === undefined && !payment.hasChoice)
      navigate('AddCard', { onCardAdded: (card) => setChosen({ type: 'card', card }) });
    else
      navigate('ChoosePayment', {
        paymentType,
        choosePayment: (card, type) => setChosen(card && type === 'card' ? { type, card } : { type: 'cash' }),
      });
  };

  /** After a refusal: the card may have been replaced on another device. */
  async function readCardsAgain() {
    await reload();
    const saved = await quietly(readIfMissing());
    const isGone = (one?: Payment) => one?.type === 'card' && saved?.every(({ id }) => id !== one.card.id);
    setChosen((one) => (isGone(one) ? undefined : one));
  }

  return { payment, openChoice, readCardsAgain };
}
