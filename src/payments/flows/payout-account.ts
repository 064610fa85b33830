import { call, put } from 'typed-redux-saga';
import { openGlobalConfirmModal, openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { doubtAbout } from '@/foundation/http/failure';
import { doOnce, writeOnce } from '@/foundation/http/write-once';
import { navigate } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { action } from '@/foundation/store/actions';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import { getAccountStatus } from '../account-status';
import * as does from '../actions';
import { findAccount, isRefusal } from '../find-account';
import type { ConnectGrantInfo } from '../records';
import { payoutAccountOf } from '../selectors';
import { PaymentService } from '../service';
import { fail, readLatest } from './flow-helpers';

export const getStripeDashboardURLFlow = () =>
  oneAtATime([does.STRIPE_DASHBOARD_URL_REQUEST, GET_PROFILE_SUCCESS], function* () {
    try {
      const url = yield* call(PaymentService.getLoginLink);
      yield* put(does.updateStripeDashboardURL(url));
    } catch (error) {
      yield* fail(error, does.removeStripeDashboardURL());
    }
  });

/** Null for an account that is connected, but whose grant was lost with the answer. */
const connect = (code: string) =>
  writeOnce<ConnectGrantInfo | null>({
    send: () => PaymentService.authorize(code),
    find: async () => ((await findAccount()) ? null : undefined),
    whether: 'your payout account was connected',
    what: code,
  });

/** The organiser comes back from the card processor's page with a code. */
export const authorizeStripeAccountFlow = () =>
  oneAtATime(does.STRIPE_AUTHORIZE_REQUEST, function* ({ code }) {
    try {
      const grant = yield* call(connect, code);
      yield* put(grant ? does.updateStripeAuthorizeResponse(grant) : does.getStripeAccount());
      yield* put(does.getStripeDashboardURL());
      return DONE;
    } catch (error) {
      yield* fail(error, does.removeStripeStripeAuthorizeResponse());
      const reason = doubtAbout(error) ?? 'Please try again with good network condition';
      yield* call(handleAlert, 'Network Error', reason, [
        { text: 'Dismiss', onPress: () => navigate('PaymentSettings') },
      ]);
      return TOLD;
    }
  });

export const deauthorizeStripeAccountFlow = () =>
  oneAtATime(does.STRIPE_DEAUTHORIZE_REQUEST, () => whilePending(removeAccount()));

/** An account that is not there any more counts as removed. */
const disconnect = () =>
  doOnce({
    send: PaymentService.deauthorize,
    isDone: async () => !(await findAccount()),
    whether: 'your payout method was deleted',
    what: null,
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
    const isRefused = isRefusal(error);
    yield* put(
      openGlobalFailModal(isRefused ? undefined : error, {
        headerText: "Can't delete",
        text: isRefused
          ? 'This payout method is associated with an ongoing event or an active training. You will be able to delete after the event, or once the training is no longer active.'
          : 'The request cannot be completed at this time. Please try again later',
        buttonText: 'Ok',
      }),
    );
    return TOLD;
  }
}

export const getAccountFlow = () =>
  oneAtATime(
    [does.STRIPE_ACCOUNT_REQUEST, does.STRIPE_AUTHORIZE_SUCCESS, does.STRIPE_DASHBOARD_URL_SUCCESS],
    function* () {
      try {
        const account = yield* readLatest(PaymentService.getAccount, payoutAccountOf);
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
  oneAtATime(does.STRIPE_ACCOUNT_SUCCESS, function* ({ account }) {
    try {
      yield* put(action(does.STRIPE_UPDATE_ACCOUNT_STATUS, { payload: getAccountStatus(account) }));
    } catch (error) {
      yield* fail(error, action(does.STRIPE_UPDATE_ACCOUNT_STATUS, { payload: null }));
    }
  });
