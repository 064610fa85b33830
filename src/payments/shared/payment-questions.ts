import { dollarText } from '@/foundation/money';
import { navigate } from '@/foundation/navigation/service';

/** Asks before a card pays a total that its user has not seen yet. */
export const totalQuestion = (cents: number) => ({
  headerText: 'Total(USD)',
  text: `$${dollarText(cents)}`,
  buttonText: 'Confirm and Pay',
});

/** Says what is known of a payment that nobody could check, and leads to the history, which will tell. */
export const paymentInDoubt = (
  headerText: string,
  known = 'We got no answer, and your card may have been charged.',
) => ({
  headerText,
  text: `${known} Please check your transaction history before you pay again.`,
  buttonText: 'View history',
  onPress: () => navigate('TransactionHistory', { chosen: 'paid' }),
  cancel: true,
  cancelButtonText: 'Close',
});
