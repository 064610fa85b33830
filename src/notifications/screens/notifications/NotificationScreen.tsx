import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { Icon } from '@/ui/icons/Icon';
import { TopSpace } from '@/ui/layout/TopSpace';
import { PagedList } from '@/ui/lists/PagedList';
import { NotiSkeleton } from '@/ui/loading/skeletons';
import { FailedNotice } from '@/ui/page/Notice';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';
import { profileOf } from '@/user/selectors';
import { NotificationRow } from './NotificationRow';
import { NotificationsHeader } from './NotificationsHeader';
import { useNotifications } from './use-notifications';

const PLACEHOLDERS = ['1', '2', '3', '4', '5', '6'];

const Placeholders = () => (
  <View accessibilityLabel="Loading" role="progressbar">
    {PLACEHOLDERS.map((key) => (
      <NotiSkeleton key={key} />
    ))}
  </View>
);

const Empty = () => (
  <View style={styles.empty}>
    <TextBody textAlign="center" weight={1}>
      You have no notifications.
    </TextBody>
    <PrimaryButton onPress={() => navigate('Explore')} size="large" text="Explore QUORVEL" />
  </View>
);

const ReviewPrompt = () => (
  <Pressable
    accessibilityRole="button"
    onPress={() => navigate('ReviewsHome')}
    style={({ pressed }) => [styles.prompt, pressed && { backgroundColor: ColorSet.gray8 }]}
  >
    <View style={styles.promptIcon}>
      <Icon name="gr-Review" size={32} />
    </View>
    <View style={styles.promptTexts}>
      <TextHead size={4}>Write a review</TextHead>
      <TextCaption size={1} style={{ lineHeight: 16 }}>
        Leave your reviews about your groups to make things better for everyone.
      </TextCaption>
    </View>
  </Pressable>
);

/** What has happened around the user: in their groups, at their events, to their posts. */
export default function NotificationScreen() {
  const photo = useAppSelector((state) => profileOf(state)?.photo);
  const { list, open, markAllRead } = useNotifications();
  const isMissing = list.phase === 'failed' && list.items.length === 0;
  return (
    <View style={styles.screen}>
      <TopSpace />
      <NotificationsHeader
        onPressMarkRead={markAllRead}
        onPressPhoto={() => navigate('Settings')}
        onPressSettings={() => navigate('NotificationSettings')}
        photo={photo}
      />
      <ReviewPrompt />
      <SettingsSeperator />
      <PagedList
        empty={<Empty />}
        header={
          isMissing ? <FailedNotice isRow retry={list.refresh} text="The list could not be loaded." /> : undefined
        }
        // After a failed first load the placeholders stay, below the failure notice.
        list={isMissing ? { ...list, phase: 'loading' } : list}
        loading={<Placeholders />}
        onEndReachedThreshold={1}
        renderItem={(notification) => (
          <NotificationRow notification={notification} onPress={() => open(notification)} />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'white' },
  prompt: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: SectionMargin,
    paddingVertical: 12,
  },
  promptIcon: { alignItems: 'center', width: 44 },
  promptTexts: { flex: 1, gap: 2 },
  empty: { gap: 24, paddingHorizontal: SectionMargin, paddingTop: 48 },
});
