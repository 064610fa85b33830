import { useEffect, useState } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { setUserPostTime, setUserTrainingTime } from '@/foundation/storage/last-checks';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useLater } from '@/ui/page/use-later';
import { GET_USER_UNREAD_POSTS_SUCCESS, GET_USER_UNREAD_TRAINING_SUCCESS } from '@/user/actions';
import { unreadMarksOf } from '@/user/selectors';
import type { HomeTab } from '../../tabs';

const COUNTS_AS_SEEN_MS = 1000;

/** The tabs that are marked while they hold something newer than the user's last visit. */
const MARKED = {
  posts: { mark: 'newPosts', setMark: GET_USER_UNREAD_POSTS_SUCCESS, noteVisit: setUserPostTime },
  training: { mark: 'newTrainings', setMark: GET_USER_UNREAD_TRAINING_SUCCESS, noteVisit: setUserTrainingTime },
} as const;

/**
 * The tabs of the home screen. A tab requested by route params is shown, but only a press by the user counts as a
 * visit.
 */
export function useHomeTabs({ navigation, route }: ScreenProps<'HomeScreen'>) {
  const dispatch = useAppDispatch();
  const later = useLater();
  const marks = useAppSelector(unreadMarksOf);
  const asked = route.params?.activeTab;
  const [active, setActive] = useState<HomeTab>(asked || 'events');

  useEffect(() => {
    if (!asked) return;
    setActive(asked);
    // So that the same tab can be asked for again.
    navigation.setParams({ activeTab: null });
  }, [asked, navigation]);

  const choose = (tab: HomeTab) => {
    setActive(tab);
    if (tab === 'events') return;
    const { mark, setMark, noteVisit } = MARKED[tab];
    later(() => {
      // biome-ignore lint/plugin: what is stored is the moment of the visit
      void quietly(noteVisit(new Date().toISOString()));
      if (marks[mark]) dispatch(action(setMark, { exists: false }));
    }, COUNTS_AS_SEEN_MS);
  };

  const tabs: { value: HomeTab; label: string; hasNews: boolean }[] = [
    { value: 'events', label: 'Events', hasNews: false },
    { value: 'posts', label: 'Posts', hasNews: marks.newPosts },
    { value: 'training', label: 'Training', hasNews: marks.newTrainings },
  ];
  return { tabs, active, choose };
}
