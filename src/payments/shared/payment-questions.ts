import { dollarText } from '@/foundation/money';
import { navigate } from '@/foundation/navigation/service';

/** Asks before a card pays a total that its user has not seen yet. */
export const totalQuestion = (cents: number) => ({
  headerText: 'Total(USD)',
  text: `$${dollarText(cents)}`,
  buttonText: 'Confirm and Pay',
});

/** Asks once more where the user has seen another total before. */
export const newTotalQuestion = (why: string, cents: number) => {
  const { headerText, text, buttonText } = totalQuestion(cents);
  return { headerText: why, text: `${headerText} ${text}`, buttonText };
};

/** Opens the history where the payment will show as soon as it is there. */
export const AWAITED_PAYMENT = { chosen: 'paid', isAwaited: true } as const;

/** Says what is known of a payment that nobody could check, and leads to the history, which will tell. */
export const paymentInDoubt = (
  headerText: string,
  facts = 'We got no answer, and your card may have been charged.',
  advice = 'Please check your transaction history before you pay again.',
) => ({
  headerText,
  text: `${facts} ${advice}`,
  buttonText: 'View history',
  onPress: () => navigate('TransactionHistory', AWAITED_PAYMENT),
  cancel: true,
  cancelButtonText: 'Close',
});
