/*
 * Draws the user's settings as one column of rows, where pressing a row usually navigates to
 * another screen by its route name. Two rows act on the spot instead: feedback opens a sheet whose
 * visibility is local state, and logging out asks first and then dispatches a request to the
 * store. The update row reads the store by itself and draws nothing while there is no update.
 */
import { useState } from 'react';
import { SignOutRequest } from '@/auth/actions';
import { navigate } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppDispatch } from '@/foundation/store/hooks';
import { Container } from '@/ui/layout/grid';
import { SettingsLinkItem } from '@/ui/rows/SettingsLinkItem';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { FeedbackSheet } from './FeedbackSheet';
import { ProfileRow } from './ProfileRow';
import { UpdateRow } from './UpdateRow';
import { VersionFooter } from './VersionFooter';

/** Everything that belongs to the user rather than to a group. */
export default function SettingsScreen() {
  const dispatch = useAppDispatch();
  // The sheet receives this setter too, so it can close itself without a handler here.
  const [isFeedbackOpen, setFeedbackOpen] = useState(false);

  // Only "Ok" dispatches. "Cancel" has no handler, so it leaves the session as it is.
  const askToLogOut = () =>
    handleAlert('Are you sure you want to log out?', '', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Ok', onPress: () => dispatch(SignOutRequest()) },
    ]);

  // The content fills at least the height of the container, so the footer, which grows as well,
  // takes up the space left below the rows.
  return (
    <Container contentContainerStyle={{ flexGrow: 1 }}>
      <ProfileRow />
      <SettingsSeperator />
      <UpdateRow />
      <SettingsLinkItem onPress={() => navigate('AccountSetting')} value="Account settings" />
      <SettingsLinkItem hideBottomBorder onPress={() => navigate('PlayerBio')} value="Interests" />
      <SettingsSeperator />
      <SettingsLinkItem
        hideBottomBorder
        hideIcon
        onPress={() => navigate('ReviewsHome')}
        textColor="primary8"
        value="Write a review"
      />
      <SettingsSeperator />
      <SettingsLinkItem onPress={() => navigate('PaymentSettings')} value="Payment" />
      <SettingsLinkItem onPress={() => navigate('HelpCenter')} value="Help center" />
      <SettingsLinkItem onPress={() => navigate('Invite')} value="Invite Friends" />
      <SettingsLinkItem onPress={() => setFeedbackOpen(true)} value="Give feedback" />
      <SettingsLinkItem onPress={() => navigate('TermsAndPrivacy')} value="Terms and privacy policy" />
      <SettingsLinkItem hideBottomBorder onPress={askToLogOut} value="Log out" />
      <VersionFooter />
      <FeedbackSheet setModalVisible={setFeedbackOpen} visible={isFeedbackOpen} />
    </Container>
  );
}
