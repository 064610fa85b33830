/*
 * Lays out the start page: header, tip, tab bar, three lists and the sheet for creating.
 * useHomeTabs supplies the tabs, the active one and the function that changes it, and the active
 * key decides which list is visible. The page's own state is just whether the sheet is open, set
 * by the plus button and cleared by the sheet.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { SwitchNav } from '@/ui/header/SwitchNav';
import { Icon } from '@/ui/icons/Icon';
import { TopSpace } from '@/ui/layout/TopSpace';
import { profileOf } from '@/user/selectors';
import { CreateSheet } from './CreateSheet';
import { CreateTip } from './CreateTip';
import { EventList } from './events/EventList';
import { HomeHeader } from './HomeHeader';
import { PostList } from './posts/PostList';
import { TrainingList } from './training/TrainingList';
import { useAnnouncement } from './use-announcement';
import { useHomeTabs } from './use-home-tabs';
import { usePushRegistration } from './use-push-registration';

const NewMark = () => <Icon name="newSmallIcon" size={16} style={styles.mark} testID="new-mark" />;

/** The start page of a signed-in user: what goes on in their groups, and the way to create something. */
export default function HomeScreenContainer(props: ScreenProps<'HomeScreen'>) {
  const photo = useAppSelector((state) => profileOf(state)?.photo);
  const { tabs, active, choose } = useHomeTabs(props);
  const [isCreating, setCreating] = useState(false);
  // These two hooks return nothing that is used here. They belong to the page as a whole and run
  // whichever tab is active.
  useAnnouncement();
  usePushRegistration();

  // hasNews is taken off each tab before it reaches SwitchNav; when true it becomes the mark and a
  // label, which makes the tab's name "Posts, new", for example. The lists stay mounted when
  // hidden, so switching tabs does not lose their state.
  return (
    <View style={styles.screen}>
      <TopSpace />
      <HomeHeader onPressPhoto={() => navigate('Settings')} onPressPlus={() => setCreating(true)} photo={photo} />
      <CreateTip />
      <SwitchNav
        active={active}
        color="gray2"
        fullWidth
        items={tabs.map(({ hasNews, ...tab }) => (hasNews ? { ...tab, icon: <NewMark />, iconLabel: 'new' } : tab))}
        onChange={choose}
        withBorder
        withShadow={false}
      />
      <View style={styles.lists}>
        <EventList visible={active === 'events'} />
        <PostList visible={active === 'posts'} />
        <TrainingList visible={active === 'training'} />
      </View>
      <CreateSheet close={() => setCreating(false)} visible={isCreating} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorSet.white },
  mark: { marginLeft: 4 },
  lists: { flex: 1, backgroundColor: ColorSet.gray9 },
});
