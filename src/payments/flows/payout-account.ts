import { call, put } from 'typed-redux-saga';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, TOLD } from '@/foundation/flows/outcome';
import { whilePending } from '@/foundation/flows/while-pending';
import { ERROR_NULL_RESPONSE, statusOf } from '@/foundation/http/failure';
import { navigate } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { action } from '@/foundation/store/actions';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import { getAccountStatus } from '../account-status';
import * as does from '../actions';
import { PaymentService } from '../service';
import { fail, serveUntilSignOut } from './flow-helpers';

export const getStripeDashboardURLFlow = () =>
  serveUntilSignOut([does.STRIPE_DASHBOARD_URL_REQUEST, GET_PROFILE_SUCCESS], function* () {
    try {
      const url = yield* call(PaymentService.getLoginLink);
      yield* put(does.updateStripeDashboardURL(url));
    } catch (error) {
      yield* fail(error, does.removeStripeDashboardURL());
    }
  });

/** The organiser comes back from the card processor's page with a code. */
export const authorizeStripeAccountFlow = () =>
  serveUntilSignOut(does.STRIPE_AUTHORIZE_REQUEST, function* ({ code }) {
    try {
      const grant = yield* call(PaymentService.authorize, code);
      yield* put(does.updateStripeAuthorizeResponse(grant));
      yield* put(does.getStripeDashboardURL());
      return DONE;
    } catch (error) {
      yield* fail(error, does.removeStripeStripeAuthorizeResponse());
      yield* call(handleAlert, 'Network Error', 'Please try again with good network condition', [
        { text: 'Dismiss', onPress: () => navigate('PaymentSettings') },
      ]);
      return TOLD;
    }
  });

export const deauthorizeStripeAccountFlow = () =>
  serveUntilSignOut(does.STRIPE_DEAUTHORIZE_REQUEST, () => whilePending(removeAccount()));

/** An account that is not there any more counts as removed: the response to an earlier attempt may have been lost. */
const disconnect = () =>
  PaymentService.deauthorize().catch((error) => {
    if (statusOf(error) !== 404) throw error;
  });

function* removeAccount() {
  try {
    yield* call(disconnect);
    yield* put(does.removeStripeStripeAuthorizeResponse());
    yield* put(does.removeStripeAccount());
    yield* put(does.removeStripeDashboardURL());
    yield* put(
      openGlobalConfirmModal({
        headerText: 'Deleted',
        text: 'You payout method has been successfully deleted.',
        buttonText: 'Ok',
      }),
    );
    return DONE;
  } catch (error) {
    yield* checkTimeout(error);
    yield* put(
      openGlobalConfirmModal({
        headerText: "Can't delete",
        text: isRefusal(error)
          ? 'This payout method is associated with more than one ongoing event. You will be able to delete after the event.'
          : 'The request cannot be completed at this time. Please try again later',
        buttonText: 'Ok',
      }),
    );
    return TOLD;
  }
}

/**
 * Whether the back end rejected the request (a 4xx status or an empty response), as opposed to a server or network
 * error.
 */
function isRefusal(error: unknown): boolean {
  const status = statusOf(error) ?? 0;
  return (status >= 400 && status < 500) || (error instanceof Error && error.message === ERROR_NULL_RESPONSE);
}

export const getAccountFlow = () =>
  serveUntilSignOut(
    [does.STRIPE_ACCOUNT_REQUEST, does.STRIPE_AUTHORIZE_SUCCESS, does.STRIPE_DASHBOARD_URL_SUCCESS],
    function* () {
      try {
        const account = yield* call(PaymentService.getAccount);
        // Without an account the back end may respond with a message string instead.
        if (account && typeof account !== 'string') yield* put(does.updateStripeAccount(account));
        yield* put(action(does.STRIPE_ACCOUNT_READ_ENDED, { hasFailed: false }));
      } catch (error) {
        // Keep the account after a server or network error: clearing it would invite the user to add a second one.
        yield* isRefusal(error) ? fail(error, does.removeStripeAccount()) : checkTimeout(error);
        yield* put(action(does.STRIPE_ACCOUNT_READ_ENDED, { hasFailed: !isRefusal(error) }));
      }
    },
  );

export const getAccountStatusFlow = () =>
  serveUntilSignOut(does.STRIPE_ACCOUNT_SUCCESS, function* ({ account }) {
    try {
      yield* put(action(does.STRIPE_UPDATE_ACCOUNT_STATUS, { payload: getAccountStatus(account) }));
    } catch (error) {
      yield* fail(error, action(does.STRIPE_UPDATE_ACCOUNT_STATUS, { payload: null }));
    }
  });
