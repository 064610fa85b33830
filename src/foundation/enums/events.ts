export enum ERSVPStatus {
  None = 'None',
  Waiting = 'Waiting',
  Going = 'Going',
  NotGoing = 'NotGoing',
  Invited = 'Invited',
}

export enum EMyRSVPStatus {
  None = 'None',
  Waiting = 'Waiting',
  Going = 'Going',
  NotGoing = 'NotGoing',
}

/** How an event is paid. */
export enum EventPaymentType {
  None = 'None',
  Free = 'Free',
  CashOnly = 'CashOnly',
  CardOnly = 'CardOnly',
  CardAndCash = 'CardAndCash',
}

/** What a payment buys. Each kind has its row in the fee table, and its own look in `src/payments/screens/transactions/`. */
export enum EPaymentProductType {
  Event = 'Event',
  Course = 'Course',
  Registration = 'Registration',
}

/** State of a payment order. */
export enum EOrderStatus {
  Pending = 'Pending',
  Succeeded = 'Succeeded',
  Failed = 'Failed',
  Canceled = 'Canceled',
  Refunded = 'Refunded',
}

/** Payment state of a transaction or of a participant. */
export enum EPaymentStatus {
  Unpaid = 'Unpaid',
  Paid = 'Paid',
  RefundRequested = 'RefundRequested',
  Refunded = 'Refunded',
}

export enum EOrderPaymentStatus {
  Unpaid = 'Unpaid',
  Paid = 'Paid',
  RefundRequested = 'RefundRequested',
  Refunded = 'Refunded',
}

export enum EChargeStatus {
  Pending = 0,
  Succeeded = 1,
  Failed = 2,
}

export enum ERefundStatus {
  NotRequested = 0,
  Pending = 1,
  Succeeded = 2,
  Failed = 3,
}

/** Card processor, sent to the payment endpoints. */
export enum EVendor {
  Stripe = 0,
}

/** Tabs of the transaction history. */
export enum ETransactionHistoryMenu {
  Paid = 'paid',
  Received = 'received',
}
