import type { EventPaymentType } from '@/foundation/enums';
import type { Screen } from '@/foundation/navigation/screens';
import { headerWith } from '@/ui/header/route-header';
import type { CardInfo } from './records';

export interface ChoosePaymentParams {
  /** Gets the chosen card, or none for cash; the route then goes back by itself. */
  choosePayment?: (card: CardInfo | undefined, kind: 'card' | 'cash') => void;
  /** How the host takes the money: by card and in cash unless it says otherwise. */
  paymentType?: EventPaymentType;
  hideCash?: boolean;
  /** Opens the card form at once. */
  navigateAdd?: boolean;
}

export interface AddCardParams {
  /** Called once the card is saved. */
  onCardAdded?: (card: CardInfo) => void;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    PaymentSettings: undefined;
    AddCardForEvent: undefined;
    AddCard: AddCardParams | undefined;
    ChoosePayment: ChoosePaymentParams | undefined;
    AddPayout: undefined;
    AddPayoutForEvent: undefined;
    Payout: undefined;
    PayoutAccount: undefined;
    PayoutSchedule: undefined;
    StripeDashboard: undefined;
    Balance: undefined;
    /** Opens on the tab that `chosen` names. */
    TransactionHistory: { chosen?: 'paid' | 'received' } | undefined;
    /** An event is sold under its own id, so either names the product. */
    EventTransactions: { productId?: number; eventId?: number } | undefined;
  }
}

export const paymentScreens: Screen[] = [
  { name: 'PaymentSettings', stacks: { shared: {}, settings: { title: 'Payment settings' } } },
  { name: 'AddCardForEvent', stacks: { myGroups: {} } },
  { name: 'AddCard', stacks: { shared: headerWith({ title: 'Add card', button: 'Save' }) } },
  { name: 'ChoosePayment', stacks: { shared: {} } },
  { name: 'AddPayout', stacks: { shared: { title: 'Add payout' } } },
  { name: 'AddPayoutForEvent', stacks: { shared: {} } },
  { name: 'Payout', stacks: { settings: { title: 'Add payout' } } },
  { name: 'PayoutAccount', stacks: { shared: { title: 'Payout account' } } },
  { name: 'PayoutSchedule', stacks: { shared: { title: 'Payout schedule' } } },
  { name: 'StripeDashboard', stacks: { shared: { title: 'Stripe Dashboard' } } },
  { name: 'Balance', stacks: { settings: { title: 'Balance' }, shared: { title: 'Balance' } } },
  { name: 'TransactionHistory', stacks: { shared: { title: 'Transaction History' } } },
  { name: 'EventTransactions', stacks: { shared: {} } },
];
