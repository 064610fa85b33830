import { call, delay, put, race, select, spawn } from 'typed-redux-saga';
import { DEHYDRATE_BOARD_STORE } from '@/boards/actions';
import { DEHYDRATE_CHAT_STORE } from '@/chat/actions';
import type { ChatClient } from '@/chat/client/chat-client';
import { forgetUnsent } from '@/chat/client/unsent-store';
import { DEHYDRATE_EVENT_STORE } from '@/events/actions';
import { DEHYDRATE_COMMON_STORE } from '@/foundation/common/actions';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { forgetOpenWrites } from '@/foundation/http/open-writes';
import { forgetPages } from '@/foundation/http/remembered-pages';
import { renewIfExpired } from '@/foundation/http/token-refresh';
import { navigate } from '@/foundation/navigation/service';
import { clearExpandedShown } from '@/foundation/storage/hints';
import { orElse, quietly } from '@/foundation/storage/quietly';
import { setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { clearApiPushNotificationAsyncStorage } from '@/foundation/storage/switches';
import { clearAuthTokens, getTokens, removeAccessToken, type Tokens } from '@/foundation/storage/tokens';
import { removeUnsentComments } from '@/foundation/storage/unsent-comments';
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
import type { ProfileInfo } from '@/user/records';
import { DEHYDRATE_AUTH_STORE, SIGN_OUT, SIGN_OUT_REQUEST } from '../actions';
import { addLastCalls } from '../last-calls';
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

/**
 * How long the spinner keeps the user from closing the app before the servers are told. On a bad line that takes a minute,
 * and goes on behind the intro.
 */
const USER_WAITS_MS = 5000;

/** Each step ignores network and storage errors, so that the sign-out always completes. */
function* leave(navigateTo?: 'SignIn') {
  // From now on only the last calls to the servers have these tokens.
  const tokens = yield* call(getTokens);
  const { chat, user } = yield* select((state: RootState) => state);
  // Every flow ends with the session. The store is emptied in the same moment, or new ones could begin for its user.
  const removal = quietly(clearAuthTokens());
  for (const reset of RESETS) yield* put(action(reset));
  yield* put(action(SIGN_OUT));
  const lastCalls = (yield* spawn(tellServers, tokens, user.profile, chat.chatClient)).toPromise();
  addLastCalls(lastCalls);
  yield* call(() => removal);
  yield* call(forgetOnPhone, chat.chatClient);
  yield* race([call(() => lastCalls), delay(USER_WAITS_MS)]);
  yield* call(init);
  if (navigateTo) yield* call(() => navigate(navigateTo));
}

/** What the phone keeps for the user, besides the tokens. `chat` is the connected client, if any. It never fails. */
export async function forgetOnPhone(chat: ChatClient | null): Promise<void> {
  await setCurrentSignupStage(null);
  await quietly(keyValueStore.remove(STRIPE_STATE));
  await quietly(removeAccessToken());
  await quietly(clearExpandedShown());
  await quietly(clearApiPushNotificationAsyncStorage());
  await forgetOpenWrites();
  forgetPages();
  await forgetUnsent(chat);
  await removeUnsentComments();
  setBadge(0);
  facebookLogin.logOut();
}

/**
 * Turns push messages off and revokes the tokens; if the identity server cannot be reached, they stay valid until they
 * expire. Somebody else may sign in meanwhile, so this uses nothing of the store or the phone.
 */
function* tellServers(taken: Tokens, profile: ProfileInfo | null, chat: ChatClient | null) {
  const tokens = yield* call(() => orElse(renewIfExpired(taken), taken));
  if (profile) yield* turnPushOff(profile, chat, tokens);
  const { refresh } = tokens;
  if (refresh) yield* call(() => quietly(AuthService.signOutAsync(refresh)));
}
