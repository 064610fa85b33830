import { useEffect, useState } from 'react';
import { navigate } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { facebookLogin } from '@/platform/facebook-login';
import { watchReturn } from '@/platform/foreground';
import { googleSignIn } from '@/platform/google-sign-in';
import { Container, Seperator } from '@/ui/layout/grid';
import { SettingsIconLinkItem } from '@/ui/rows/SettingsIconLinkItem';
import { GetAccountRequest, GetExternalLoginsRequest, SendVerifyMailRequest } from '../../actions';
import { reportPress } from '../../components/report-press';
import type { AccountInfo } from '../../records';
import { LinkedLogins } from './LinkedLogins';
import { Unknown } from './Unknown';
import { VerifyEmail } from './VerifyEmail';

/** The account behind the profile: its address, its password and the logins linked to it. */
export default function AccouintSetting() {
  const dispatch = useAppDispatch();
  const account = useAppSelector((state) => state.auth.account);
  const hasFailed = useAppSelector((state) => state.auth.hasAccountReadFailed);
  const [nextPage, setNextPage] = useState<'SetPassword'>();

  useEffect(() => {
    const readLogins = () => dispatch(GetExternalLoginsRequest());
    readLogins();
    // Signed out, the providers ask which account to link; otherwise they would take the last one used.
    facebookLogin.logOut();
    googleSignIn.signOut().catch(noteFailure);
    return watchReturn(readLogins);
  }, [dispatch]);

  // It may have failed to load at the start.
  useEffect(() => {
    if (!account) dispatch(GetAccountRequest());
  }, [account, dispatch]);

  const verifyEmail = ({ email }: AccountInfo) => {
    if (!email) return;
    reportPress('Verify email');
    dispatch(SendVerifyMailRequest(email));
  };
  const openPassword = ({ email, emailConfirmed, hasPassword }: AccountInfo) => {
    const needsPassword = hasPassword === false;
    reportPress(needsPassword ? 'Set password' : 'Change password');
    if (!needsPassword) navigate('CurrentChangePassword');
    else if (emailConfirmed) navigate('SetPassword');
    else {
      setNextPage('SetPassword');
      dispatch(SendVerifyMailRequest(email));
    }
  };

  return (
    <Container>
      {account ? (
        <>
          <SettingsIconLinkItem
            hideArrow
            leftIcon={{ url: 'mail', width: 18.3, height: 15 }}
            rightIcon={
              account.emailConfirmed
                ? undefined
                : { url: 'failed', width: 32, height: 32, label: 'Verify email', onPress: () => verifyEmail(account) }
            }
            value={account.email}
          />
          <SettingsIconLinkItem
            hideBottomBorder
            onPress={() => openPassword(account)}
            value={account.hasPassword === false ? 'Set password' : 'Change password'}
          />
        </>
      ) : (
        <Unknown hasFailed={hasFailed} retry={() => dispatch(GetAccountRequest())} what="account" />
      )}
      <Seperator />
      <LinkedLogins />
      <VerifyEmail email={account?.email ?? ''} nextPage={nextPage} />
    </Container>
  );
}
