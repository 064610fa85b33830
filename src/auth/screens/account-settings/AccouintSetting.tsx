import { useEffect, useState } from 'react';
import { navigate } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppDispatch } from '@/foundation/store/hooks';
import { facebookLogin } from '@/platform/facebook-login';
import { watchReturn } from '@/platform/foreground';
import { Container, Seperator } from '@/ui/layout/grid';
import { PagePart } from '@/ui/page/PagePart';
import { useStoredData } from '@/ui/page/use-stored-data';
import { SettingsIconLinkItem } from '@/ui/rows/SettingsIconLinkItem';
import { GetExternalLoginsRequest, SendVerifyMailRequest } from '../../actions';
import { reportPress } from '../../components/report-press';
import { googleSignIn } from '../../outside-logins';
import type { AccountInfo } from '../../records';
import { LinkedLogins } from './LinkedLogins';
import { storedAccount } from './stored-account';
import { VerifyEmail } from './VerifyEmail';

/** The account behind the profile: its address, its password and the logins linked to it. */
export default function AccouintSetting() {
  const dispatch = useAppDispatch();
  const account = useStoredData(storedAccount);
  const [nextPage, setNextPage] = useState<'SetPassword'>();

  useEffect(() => {
    // Signed out, the providers ask which account to link; otherwise they would take the last one used.
    facebookLogin.logOut();
    googleSignIn.signOut().catch(noteFailure);
    return watchReturn(() => dispatch(GetExternalLoginsRequest()));
  }, [dispatch]);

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
      <PagePart data={account} what="Your account">
        {(known) => (
          <>
            <SettingsIconLinkItem
              hideArrow
              leftIcon={{ url: 'mail', width: 18.3, height: 15 }}
              rightIcon={
                known.emailConfirmed
                  ? undefined
                  : { url: 'failed', width: 32, height: 32, label: 'Verify email', onPress: () => verifyEmail(known) }
              }
              value={known.email}
            />
            <SettingsIconLinkItem
              hideBottomBorder
              onPress={() => openPassword(known)}
              value={known.hasPassword === false ? 'Set password' : 'Change password'}
            />
          </>
        )}
      </PagePart>
      <Seperator />
      <LinkedLogins />
      <VerifyEmail email={account.value?.email ?? ''} nextPage={nextPage} />
    </Container>
  );
}
