/*
 * Lays out a player's profile from a record that is already loaded: picture, name and home at the
 * top, then one action, then the birth details. The two flags choose the action, which is editing
 * one's own profile, nothing for one's own child, and a private chat for others. Details without a
 * value appear as a dash.
 */
import { StyleSheet, View } from 'react-native';
import { dispatchNavigatePrivateChat } from '@/chat/actions';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch } from '@/foundation/store/hooks';
import { birthdayOf } from '@/foundation/time/date-of-birth';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { Container } from '@/ui/layout/grid';
import { ProfilePicture } from '@/ui/rows/ProfilePicture';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';
import type { ProfileInfo } from '../../records';

/** Another way in which the back end says that no date was given. */
const EPOCH = '1970-01-01T00:00:00';

/**
 * Gives `undefined` for a missing date, which the page shows as a dash. '1983-03-05T00:00:00'
 * becomes '1983-03-05', while the epoch is sorted out before it could pass for a real birthday.
 */
const bornOn = ({ dateOfBirth }: ProfileInfo): string | undefined =>
  dateOfBirth === EPOCH ? undefined : birthdayOf(dateOfBirth)?.format('YYYY-MM-DD');

interface PlayerProfileProps {
  player: ProfileInfo;
  isOwn: boolean;
  /** Nobody writes to their own child: the message would go to themselves. */
  isOwnChild: boolean;
}

export function PlayerProfile({ player, isOwn, isOwnChild }: PlayerProfileProps) {
  const dispatch = useAppDispatch();
  // Taken by position: the home comes first, the birth place second. Without a list both are
  // undefined.
  const [home, birthPlace] = player.locations ?? [];
  return (
    <Container contentContainerStyle={styles.page}>
      <View style={styles.head}>
        <ProfilePicture uri={player.photo} />
        <TextHead size={1} style={styles.name} textAlign="center">
          {player.fullname}
        </TextHead>
        <TextBody color="gray4" size={1} textAlign="center">
          {home?.address || '-'}
        </TextBody>
      </View>
      {isOwn ? (
        <OutlineButton onPress={() => navigate('EditProfile')} size="large" text="Edit Profile" />
      ) : isOwnChild ? null : (
        <PrimaryButton
          onPress={() => dispatch(dispatchNavigatePrivateChat(player.id))}
          size="large"
          text="Send Message"
        />
      )}
      <TextHead accessibilityRole="header" size={3} style={styles.heading}>
        Player Information
      </TextHead>
      <Detail caption="Birth Place" text={birthPlace?.address} />
      <Detail caption="Born" text={bornOn(player)} />
    </Container>
  );
}

/**
 * `||` and not `??`, so that an empty text becomes a dash as well.
 */
function Detail({ caption, text }: { caption: string; text?: string }) {
  return (
    <View style={styles.detail}>
      <TextCaption>{caption}</TextCaption>
      <TextBody>{text || '-'}</TextBody>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { padding: SectionMargin },
  head: { alignItems: 'center', gap: 4, marginBottom: 24 },
  name: { marginTop: 12, maxWidth: '100%' },
  heading: { marginTop: 32 },
  detail: { gap: 6, marginTop: 20 },
});
