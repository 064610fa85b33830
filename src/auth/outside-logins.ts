/*
 * Gets the user's proof from Google or Facebook on the device and turns failures into one of three
 * fixed error texts. The Google path opens the choice of account itself and notes the original
 * error before replacing it; the Facebook path just reads the token that an earlier login left.
 */
import { noteFailure } from '@/foundation/reporting/faults';
import { GOOGLE_IOS_CLIENT_ID, GOOGLE_WEB_CLIENT_ID } from '@/foundation/settings';
import { quietly } from '@/foundation/storage/quietly';
import { facebookLogin } from '@/platform/facebook-login';
import { googleSignInFor, PlayServicesMissing } from '@/platform/google-sign-in';

const ERROR_NO_USER_INFO_PROVIDER = 'no user informaion from OAuth provider';
const ERROR_NO_GOOGLE_PLAYSERVICE = 'no google play service in device';
export const ERROR_GOOGLE_SIGN_IN_CANCEL = 'google sign in cancel';

export const googleSignIn = googleSignInFor({ iosClientId: GOOGLE_IOS_CLIENT_ID, webClientId: GOOGLE_WEB_CLIENT_ID });

/** Lets the user choose a Google account. */
export async function googleOAuthAsync() {
  try {
    const { user, accessToken } = await googleSignIn.signIn();
    return { userInfo: { user }, tokens: { accessToken } };
  } catch (error) {
    noteFailure(error);
    throw new Error(googleErrorText(error));
  }
}

function googleErrorText(error: unknown) {
  if (error instanceof PlayServicesMissing) return ERROR_NO_GOOGLE_PLAYSERVICE;
  // Told apart by the text alone: an error containing `Code=-1` becomes the cancel text, and other
  // errors count as no user information.
  return String(error).includes('Code=-1') ? ERROR_GOOGLE_SIGN_IN_CANCEL : ERROR_NO_USER_INFO_PROVIDER;
}

/** The token of the Facebook login that the screen has already run. */
export async function facebookOAuthAsync() {
  const token = await quietly(facebookLogin.currentToken());
  if (!token) throw new Error(ERROR_NO_USER_INFO_PROVIDER);
  return token;
}
