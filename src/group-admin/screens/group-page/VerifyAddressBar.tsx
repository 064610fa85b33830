/*
 * Points a viewer whose email address is unconfirmed to the settings, and renders nothing for
 * everybody else.
 */
import { StyleSheet } from 'react-native';
import { AuthService } from '@/auth/service';
import { navigate } from '@/foundation/navigation/service';
import { SecondaryButton } from '@/ui/buttons/SecondaryButton';
import { BottomBar } from '@/ui/layout/BottomBar';
import { usePageData } from '@/ui/page/use-page-data';
import { TextBody } from '@/ui/text/texts';

const readAccount = async () => (await AuthService.getAsyncAccount()).data;

/** An invitation to a closed group holds once the address is verified. */
export function VerifyAddressBar() {
  const account = usePageData('account', readAccount).value;
  // An account that is not read yet, or has no email, counts like a confirmed one. The hint
  // therefore never flashes up before it is known to apply.
  if (!account?.email || account.emailConfirmed) return null;
  return (
    <BottomBar spaceBelow={20} style={styles.bar}>
      <TextBody color="gray4" size={1} textAlign="center">
        If you were invited, verify your email address in your account settings.
      </TextBody>
      <SecondaryButton onPress={() => navigate('Settings')} size="large" text="Settings" />
    </BottomBar>
  );
}

const styles = StyleSheet.create({ bar: { gap: 12, paddingTop: 16 } });
