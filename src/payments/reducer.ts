import { reducerOf } from '@/foundation/store/reducer';
import type { EAccountStatus } from './account-status';
import * as does from './actions';
import type { CardInfo, ConnectedAccountInfo, ConnectGrantInfo, CustomerInfo } from './records';

/** Holds the card processor's tokens: it belongs in no log, report or storage. */
export interface StripeState extends ConnectGrantInfo {
  /** A link to the payout account's page at the card processor; empty when there is none. Screens ask for their own. */
  dashboardURL: string;
  /** The user's payout account. */
  account: ConnectedAccountInfo | null;
  accountStatus: EAccountStatus | null;
  hasAccountReadFailed: boolean;
  customer: CustomerInfo | null;
  /** In the order in which the back end lists them. */
  cards: CardInfo[];
  hasCardsReadFailed: boolean;
}

declare module '@/foundation/store/state' {
  interface RootState {
    stripe: StripeState;
  }
}

const noGrant: ConnectGrantInfo = {
  access_token: '',
  livemode: false,
  refresh_token: '',
  token_type: '',
  stripe_publishable_key: '',
  stripe_user_id: '',
  scope: '',
};

const GRANT_FIELDS = Object.keys(noGrant) as (keyof ConnectGrantInfo)[];

const initial: StripeState = {
  ...noGrant,
  dashboardURL: '',
  account: null,
  accountStatus: null,
  hasAccountReadFailed: false,
  customer: null,
  cards: [],
  hasCardsReadFailed: false,
};

export const stripe = reducerOf(initial, (on) => {
  on(does.STRIPE_AUTHORIZE_SUCCESS, (state, { result }) => {
    // Copy only the grant's fields: other fields of the response could overwrite unrelated state.
    Object.assign(state, Object.fromEntries(GRANT_FIELDS.map((name) => [name, result[name]])));
  });
  on(does.STRIPE_AUTHORIZE_FAILURE, noGrant);
  on(does.STRIPE_DASHBOARD_URL_SUCCESS, (state, { url }) => {
    state.dashboardURL = url;
  });
  on(does.STRIPE_DASHBOARD_URL_FAILURE, { dashboardURL: '' });
  on(does.STRIPE_ACCOUNT_SUCCESS, (state, { account }) => {
    state.account = account;
  });
  on(does.STRIPE_ACCOUNT_FAILURE, { account: null, accountStatus: null, hasAccountReadFailed: false });
  on(does.STRIPE_ACCOUNT_READ_ENDED, (state, { hasFailed }) => {
    state.hasAccountReadFailed = hasFailed;
  });
  on(does.STRIPE_UPDATE_ACCOUNT_STATUS, (state, { payload }) => {
    state.accountStatus = payload;
  });
  on(does.STRIPE_CUSTOMER_ID_SUCCESS, (state, { customer }) => {
    state.customer = customer;
  });
  on(does.STRIPE_GET_CARD_SUCCESS, (state, { cards }) => {
    state.cards = cards;
    state.hasCardsReadFailed = false;
  });
  on(does.STRIPE_GET_CARD_FAILURE, { hasCardsReadFailed: true });
  on(does.DEHYDRATE_STRIPE_STORE, () => initial);
});
