import type { ParamsToCome } from '@/foundation/navigation/routes';
import type { Screen } from '@/foundation/navigation/screens';
import { headerWith } from '@/ui/header/route-header';

declare module '@/foundation/navigation/routes' {
  interface Routes {
    PaymentSettings: undefined;
    AddCardForEvent: undefined;
    AddCard: ParamsToCome;
    ChoosePayment: ParamsToCome;
    AddPayout: ParamsToCome;
    AddPayoutForEvent: ParamsToCome;
    Payout: undefined;
    PayoutAccount: undefined;
    PayoutSchedule: ParamsToCome;
    StripeDashboard: ParamsToCome;
    Balance: undefined;
    /** Opens on the tab that `chosen` names. */
    TransactionHistory: { chosen?: 'paid' | 'received' } | undefined;
    EventTransactions: { productId?: string; eventId?: number } | undefined;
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
