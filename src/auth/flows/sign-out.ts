import { call, put, select } from 'typed-redux-saga';
import { DEHYDRATE_BOARD_STORE } from '@/boards/actions';
import { DEHYDRATE_CHAT_STORE } from '@/chat/actions';
import { forgetUnsent } from '@/chat/client/unsent-store';
import { DEHYDRATE_EVENT_STORE } from '@/events/actions';
import { DEHYDRATE_COMMON_STORE } from '@/foundation/common/actions';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { forgetOpenWrites } from '@/foundation/http/open-writes';
import { navigate } from '@/foundation/navigation/service';
import { clearExpandedShown } from '@/foundation/storage/hints';
import { quietly } from '@/foundation/storage/quietly';
import { setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { clearAuthTokens, takeTokensOffPhone } from '@/foundation/storage/tokens';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import { DEHYDRATE_GROUP_STORE } from '@/groups/actions';
import { setBadge } from '@/notifications/badge';
import { DEHYDRATE_STRIPE_STORE } from '@/payments/actions';
import { STRIPE_STATE } from '@/payments/stripe-state';
import { facebookLogin } from '@/platform/facebook-login';
import { keyValueStore } from '@/platform/key-value-store';
import { init } from '@/startup/init';
import { DEHYDRATE_USER_ENTITY_STORE, DEHYDRATE_USER_STORE } from '@/user/actions';
import { DEHYDRATE_AUTH_STORE, SIGN_OUT, SIGN_OUT_REQUEST } from '../actions';
import { AuthService } from '../service';
import { turnPushOff } from './push-messages';

/** Together these clear all user data from the store. The first one switches to the signed-out screens. */
const RESETS = [
  DEHYDRATE_USER_STORE,
  DEHYDRATE_CHAT_STORE,
  DEHYDRATE_COMMON_STORE,
  DEHYDRATE_EVENT_STORE,
  DEHYDRATE_GROUP_STORE,
  DEHYDRATE_STRIPE_STORE,
  DEHYDRATE_AUTH_STORE,
  DEHYDRATE_BOARD_STORE,
  DEHYDRATE_USER_ENTITY_STORE,
];

export const signOutFlow = () =>
  oneAtATime(SIGN_OUT_REQUEST, ({ payload }) => whilePending(leave(payload?.navigateTo)));

/** Each step ignores network and storage errors, so that the sign-out always completes. */
function* leave(navigateTo?: 'SignIn') {
  const { chat, user } = yield* select((state: RootState) => state);
  // The servers come last: on a bad line they take a minute, and the user may close the app meanwhile.
  yield* call(() => quietly(takeTokensOffPhone()));
  yield* call(setCurrentSignupStage, null);
  yield* call(() => quietly(keyValueStore.remove(STRIPE_STATE)));
  yield* call(() => quietly(clearExpandedShown()));
  yield* call(forgetOpenWrites);
  yield* call(forgetUnsent, chat.chatClient, user.profile?.id);
  yield* turnPushOff(user.profile, chat.chatClient);
  for (const reset of RESETS) yield* put(action(reset));
  yield* signOut();
  yield* put(action(SIGN_OUT));
  yield* call(() => quietly(clearAuthTokens()));
  yield* call(setBadge, 0);
  yield* call(init);
  yield* call(facebookLogin.logOut);
  if (navigateTo) yield* call(() => navigate(navigateTo));
}

/** Revokes the tokens at the identity server. If it cannot be reached, they stay valid until they expire. */
function* signOut() {
  yield* call(() => quietly(AuthService.signOutAsync()));
}
