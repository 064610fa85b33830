/*
 * Gives a screen one handler per outside provider. Apple's and Facebook's dialogs are run here and
 * a request is dispatched once they succeed, whereas for Google the request is dispatched at once,
 * with no dialog opened here. From there on the flows that listen for these actions take over.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppDispatch } from '@/foundation/store/hooks';
import { appleSignIn } from '@/platform/apple-sign-in';
import { facebookLogin } from '@/platform/facebook-login';
import { SignInFacebookRequest, SignInGoogleRequest, signInAppleRequestAction } from '../actions';
import { googleSignIn } from '../outside-logins';
import { getEmailFromApple } from './apple-email';
import { reportPress } from './report-press';

/**
 * If the Facebook call throws, the async function turns that into a rejection, which the caller's
 * `catch` notes; Google's sign-out is then skipped.
 */
async function signOutOfProviders() {
  facebookLogin.logOut();
  await googleSignIn.signOut();
}

/**
 * Apple, Facebook and Google sign-in. Each focus signs out of Facebook and Google, so that they ask for an account
 * again.
 */
export function useProviderSignIn() {
  const dispatch = useAppDispatch();
  useFocusEffect(
    useCallback(() => {
      signOutOfProviders().catch(noteFailure);
    }, []),
  );

  return {
    signInWithApple: async () => {
      // A cancelled or failed attempt leaves the user where they were.
      const identity = await appleSignIn.signIn().catch(noteFailure);
      if (!identity?.identityToken) return;
      const { identityToken, givenName, familyName } = identity;
      // Apple gives the name at the first authorisation only, so at later sign-ins these names are
      // empty strings.
      const userInfo = {
        email: getEmailFromApple(identityToken),
        firstName: givenName ?? '',
        lastName: familyName ?? '',
      };
      dispatch(signInAppleRequestAction({ idToken: identityToken, userInfo }));
    },
    signInWithFacebook: async () => {
      reportPress('Sign in Facebook');
      // A closed dialog still resolves, with `isCancelled` set, so it has to be told apart from a
      // failure, which rejects.
      const answer = await facebookLogin.logIn(['public_profile', 'email']).catch(noteFailure);
      if (answer && !answer.isCancelled) dispatch(SignInFacebookRequest());
    },
    signInWithGoogle: () => {
      reportPress('Sign in Google');
      dispatch(SignInGoogleRequest());
    },
  };
}
