import { action, actionType, requestType } from '@/foundation/store/actions';
import type { EAccountStatus } from './account-status';
import type { CardEntryInfo, CardInfo, ConnectedAccountInfo, ConnectGrantInfo, CustomerInfo } from './records';
import type { CardPage } from './service';

// The organiser's payout account
export const STRIPE_AUTHORIZE_REQUEST = requestType<{ code: string }>('STRIPE_AUTHORIZE_REQUEST');
export const STRIPE_AUTHORIZE_SUCCESS = actionType<{ result: ConnectGrantInfo }>('STRIPE_AUTHORIZE_SUCCESS');
export const STRIPE_AUTHORIZE_FAILURE = actionType('STRIPE_AUTHORIZE_FAILURE');
export const STRIPE_DEAUTHORIZE_REQUEST = requestType('STRIPE_DEAUTHORIZE_REQUEST');
export const STRIPE_ACCOUNT_REQUEST = actionType('STRIPE_ACCOUNT_REQUEST');
export const STRIPE_ACCOUNT_SUCCESS = actionType<{ account: ConnectedAccountInfo }>('STRIPE_ACCOUNT_SUCCESS');
export const STRIPE_ACCOUNT_FAILURE = actionType('STRIPE_ACCOUNT_FAILURE');
/** `hasFailed`: a server or network error left it unknown whether the user has an account. */
export const STRIPE_ACCOUNT_READ_ENDED = actionType<{ hasFailed: boolean }>('STRIPE_ACCOUNT_READ_ENDED');
export const STRIPE_UPDATE_ACCOUNT_STATUS = actionType<{ payload: EAccountStatus | null }>(
  'STRIPE_UPDATE_ACCOUNT_STATUS',
);
/** The link to the account's page at the card processor. */
export const STRIPE_DASHBOARD_URL_REQUEST = actionType('STRIPE_DASHBOARD_URL_REQUEST');
export const STRIPE_DASHBOARD_URL_SUCCESS = actionType<{ url: string }>('STRIPE_DASHBOARD_URL_SUCCESS');
export const STRIPE_DASHBOARD_URL_FAILURE = actionType('STRIPE_DASHBOARD_URL_FAILURE');

export const authorizeStripeAccount = (code: string) => action(STRIPE_AUTHORIZE_REQUEST, { code });
export const updateStripeAuthorizeResponse = (result: ConnectGrantInfo) => action(STRIPE_AUTHORIZE_SUCCESS, { result });
export const removeStripeStripeAuthorizeResponse = () => action(STRIPE_AUTHORIZE_FAILURE);
export const getStripeAccount = () => action(STRIPE_ACCOUNT_REQUEST);
export const updateStripeAccount = (account: ConnectedAccountInfo) => action(STRIPE_ACCOUNT_SUCCESS, { account });
export const removeStripeAccount = () => action(STRIPE_ACCOUNT_FAILURE);
export const getStripeDashboardURL = () => action(STRIPE_DASHBOARD_URL_REQUEST);
export const updateStripeDashboardURL = (url: string) => action(STRIPE_DASHBOARD_URL_SUCCESS, { url });
export const removeStripeDashboardURL = () => action(STRIPE_DASHBOARD_URL_FAILURE);

// The user as a payer
export const STRIPE_CUSTOMER_ID_REQUEST = actionType('STRIPE_CUSTOMER_ID_REQUEST');
export const STRIPE_CUSTOMER_ID_SUCCESS = actionType<{ customer: CustomerInfo }>('STRIPE_CUSTOMER_ID_SUCCESS');
export const STRIPE_CUSTOMER_ID_FAILURE = actionType('STRIPE_CUSTOMER_ID_FAILURE');
/** `onAdded` is called with the saved card. */
export const STRIPE_ADD_CARD_REQUEST = requestType<{ cardInfo: CardEntryInfo; onAdded?: (card: CardInfo) => void }>(
  'STRIPE_ADD_CARD_REQUEST',
);
export const STRIPE_ADD_CARD_FAILURE = actionType('STRIPE_ADD_CARD_FAILURE');
export const STRIPE_GET_CARD_REQUEST = actionType<CardPage>('STRIPE_GET_CARD_REQUEST');
export const STRIPE_GET_CARD_SUCCESS = actionType<{ cards: CardInfo[] }>('STRIPE_GET_CARD_SUCCESS');
export const STRIPE_GET_CARD_FAILURE = actionType('STRIPE_GET_CARD_FAILURE');
export const STRIPE_REMOVE_CARD_REQUEST = requestType<{ cardId: string }>('STRIPE_REMOVE_CARD_REQUEST');
export const STRIPE_REMOVE_CARD_SUCCESS = actionType('STRIPE_REMOVE_CARD_SUCCESS');
export const STRIPE_REMOVE_CARD_FAILURE = actionType('STRIPE_REMOVE_CARD_FAILURE');
export const STRIPE_CHANGE_DEFAULT_CARD_REQUEST = requestType<{ cardId: string }>('STRIPE_CHANGE_DEFAULT_CARD_REQUEST');
export const STRIPE_CHANGE_DEFAULT_CARD_SUCCESS = actionType('STRIPE_CHANGE_DEFAULT_CARD_SUCCESS');
export const STRIPE_CHANGE_DEFAULT_CARD_FAILURE = actionType('STRIPE_CHANGE_DEFAULT_CARD_FAILURE');

export const getOrCreateCustomerIdAction = () => action(STRIPE_CUSTOMER_ID_REQUEST);
export const addCardAction = (cardInfo: CardEntryInfo, onAdded?: (card: CardInfo) => void) =>
  action(STRIPE_ADD_CARD_REQUEST, { cardInfo, onAdded });
export const getCardsAction = (page?: CardPage) => action(STRIPE_GET_CARD_REQUEST, page);
export const dispatchRemoveCard = (cardId: string) => action(STRIPE_REMOVE_CARD_REQUEST, { cardId });
export const dispatchChangeDefaultCard = (cardId: string) => action(STRIPE_CHANGE_DEFAULT_CARD_REQUEST, { cardId });

export const DEHYDRATE_STRIPE_STORE = actionType('DEHYDRATE_STRIPE_STORE');
