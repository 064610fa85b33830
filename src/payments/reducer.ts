import { reducerOf } from '@/foundation/store/reducer';
import type { ReadPhase } from '@/foundation/store/stored';
import type { EAccountStatus } from './account-status';
import * as does from './actions';
import type { CardInfo, ConnectedAccountInfo, ConnectGrantInfo, CustomerInfo } from './records';

/** Holds the card processor's tokens: it belongs in no log, report or storage. */
export interface StripeState extends ConnectGrantInfo {
  /** A link to the payout account's page at the card processor; empty when there is none. Screens ask for their own. */
  dashboardURL: string;
  /** The user's payout account; null for none, and undefined until that is known. */
  account?: ConnectedAccountInfo | null;
  accountStatus: EAccountStatus | null;
  accountPhase?: ReadPhase;
  /** Undefined until it is known. */
  customer?: CustomerInfo;
  customerPhase?: ReadPhase;
  /** In the order in which the back end lists them; undefined until they are known. */
  cards?: CardInfo[];
  cardsPhase?: ReadPhase;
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
  accountStatus: null,
};

export const stripe = reducerOf(initial, (on) => {
  on(does.STRIPE_AUTHORIZE_SUCCESS, (state, { result }) => {
    // Copy only the grant's fields: other fields of the response could overwrite unrelated state.
    Object.assign(state, Object.fromEntries(GRANT_FIELDS.map((name) => [name, result[name]])));
    // There is one now, and it is being read.
    state.account ??= undefined;
    state.accountPhase = 'loading';
  });
  on(does.STRIPE_AUTHORIZE_FAILURE, noGrant);
  on(does.STRIPE_DASHBOARD_URL_SUCCESS, (state, { url }) => {
    state.dashboardURL = url;
  });
  on(does.STRIPE_DASHBOARD_URL_FAILURE, { dashboardURL: '' });

  on(does.STRIPE_ACCOUNT_REQUEST, { accountPhase: 'loading' });
  on(does.STRIPE_ACCOUNT_SUCCESS, (state, { account }) => {
    state.account = account;
    state.accountPhase = 'ready';
  });
  on(does.STRIPE_ACCOUNT_FAILURE, { account: null, accountStatus: null, accountPhase: 'ready' });
  on(does.STRIPE_ACCOUNT_READ_ENDED, (state, { hasFailed }) => {
    state.accountPhase = hasFailed ? 'failed' : 'ready';
    // The user may have connected one since it was known that there is none.
    state.account ??= hasFailed ? undefined : null;
  });
  on(does.STRIPE_UPDATE_ACCOUNT_STATUS, (state, { payload }) => {
    state.accountStatus = payload;
  });

  on(does.STRIPE_CUSTOMER_ID_REQUEST, { customerPhase: 'loading' });
  on(does.STRIPE_CUSTOMER_ID_SUCCESS, (state, { customer }) => {
    state.customer = customer;
    state.customerPhase = 'ready';
  });
  on(does.STRIPE_CUSTOMER_ID_FAILURE, { customerPhase: 'failed' });
  on(does.STRIPE_GET_CARD_REQUEST, { cardsPhase: 'loading' });
  on(does.STRIPE_GET_CARD_SUCCESS, (state, { cards }) => {
    state.cards = cards;
    state.cardsPhase = 'ready';
  });
  on(does.STRIPE_GET_CARD_FAILURE, { cardsPhase: 'failed' });
  on(does.DEHYDRATE_STRIPE_STORE, () => initial);
});
