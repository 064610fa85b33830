import { useState } from 'react';
import { EventPaymentType } from '@/foundation/enums';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { cardsOf, defaultCardOf, hasCardsReadFailed } from '@/payments/selectors';
import type { Payment } from './answer-request';

/** How the user pays for an event: with the default card, as soon as the cards are read, until the user chooses otherwise. */
export function usePayment(paymentType: EventPaymentType) {
  const cards = useAppSelector(cardsOf);
  const defaultId = useAppSelector(defaultCardOf);
  const hasReadFailed = useAppSelector(hasCardsReadFailed);
  const [chosen, setChosen] = useState<Payment>();

  function current(): Payment {
    if (paymentType === EventPaymentType.CashOnly) return { type: 'cash' };
    // The host may have stopped taking cash since it was chosen.
    if (chosen && (chosen.type === 'card' || paymentType !== EventPaymentType.CardOnly)) return chosen;
    const card = cards.find(({ id }) => id === defaultId) ?? cards[0];
    if (card) return { type: 'card', card };
    // If the cards failed to load, the user may well have one: the chooser says so and offers a retry.
    return { type: undefined, hasChoice: hasReadFailed || paymentType === EventPaymentType.CardAndCash };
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

  return { payment, openChoice };
}
