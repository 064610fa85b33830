import type { ETransactionHistoryMenu, EventPaymentType } from '@/foundation/enums';
import type { Screen } from '@/foundation/navigation/screens';
import { headerWith } from '@/ui/header/route-header';
import type { CardInfo } from './records';

interface ChoosePaymentParams {
  /** Gets the chosen card, or none for cash; the route then goes back by itself. */
  choosePayment?: (card: CardInfo | undefined, kind: 'card' | 'cash') => void;
  /** The payment methods that the host accepts; card and cash by default. */
  paymentType?: EventPaymentType;
  hideCash?: boolean;
  /** Opens the card form at once. */
  navigateAdd?: boolean;
}

interface AddCardParams {
  /** Called once the card is saved. */
  onCardAdded?: (card: CardInfo) => void;
}

interface TransactionHistoryParams {
  /** The selected tab; "paid" by default. */
  chosen?: `${ETransactionHistoryMenu}`;
  /** Whether a payment may still be under way: the list then shows it by itself. */
  isAwaited?: boolean;
}

interface EventTransactionsParams {
  productId?: number;
  /** Notifications and links know only the event; the screen then looks up its product. */
  eventId?: number;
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
    TransactionHistory: TransactionHistoryParams | undefined;
    EventTransactions: EventTransactionsParams | undefined;
  }
}

export const paymentScreens: Screen[] = [
  {
    name: 'PaymentSettings',
    load: () => import('./screens/PaymentSettingsScreen'),
    stacks: { shared: { title: 'Payment settings' }, settings: { title: 'Payment settings' } },
  },
  {
    name: 'AddCardForEvent',
    load: () => import('./screens/PaymentSettingsScreen'),
    stacks: { myGroups: { title: 'Payment settings' } },
  },
  {
    name: 'AddCard',
    load: () => import('./screens/cards/AddCardScreen'),
    stacks: { shared: headerWith({ title: 'Add card', button: 'Save' }) },
  },
  {
    name: 'ChoosePayment',
    load: () => import('./screens/cards/ChoosePaymentScreen'),
    stacks: { shared: { title: 'Choose payment' } },
  },
  {
    name: 'AddPayout',
    load: () => import('./screens/payout/AddPayoutScreen'),
    stacks: { shared: { title: 'Add payout' } },
  },
  {
    name: 'AddPayoutForEvent',
    load: () => import('./screens/payout/AddPayoutScreen'),
    stacks: { shared: { title: 'Add payout' } },
  },
  {
    name: 'Payout',
    load: () => import('./screens/payout/PayoutScreen'),
    stacks: { settings: { title: 'Add payout' } },
  },
  {
    name: 'PayoutAccount',
    load: () => import('./screens/payout/PayoutAccountScreen'),
    stacks: { shared: { title: 'Payout account' } },
  },
  {
    name: 'PayoutSchedule',
    load: () => import('./screens/payout/PayoutScheduleScreen'),
    stacks: { shared: { title: 'Payout schedule' } },
  },
  {
    name: 'StripeDashboard',
    load: () => import('./screens/payout/StripeDashboardScreen'),
    stacks: { shared: { title: 'Stripe Dashboard' } },
  },
  {
    name: 'Balance',
    load: () => import('./screens/payout/BalanceScreen'),
    stacks: { settings: { title: 'Balance' }, shared: { title: 'Balance' } },
  },
  {
    name: 'TransactionHistory',
    load: () => import('./screens/transactions/TransactionHistoryScreen'),
    stacks: { shared: { title: 'Transaction History' } },
  },
  {
    name: 'EventTransactions',
    load: () => import('./screens/transactions/EventTransactionsScreen'),
    stacks: { shared: { title: 'Event Transactions' } },
  },
];
