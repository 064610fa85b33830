import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { navigate } from '@/foundation/navigation/service';
import { getUserExpandedShown, setUserExpandedShown } from '@/foundation/storage/hints';
import { quietly } from '@/foundation/storage/quietly';
import { useAppSelector } from '@/foundation/store/hooks';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import { UserService } from '@/user/service';

async function isAnnouncementDue(userId: number): Promise<boolean> {
  if (await getUserExpandedShown()) return false;
  return (await UserService.getUserTopics(userId)).length === 0;
}

/** Tells a user without topics, once, that the app serves more sports than one. */
export function useAnnouncement(): void {
  const userId = useAppSelector((state) => profileOf(state)?.id);
  const { value: isDue, change } = usePageData(userId, isAnnouncementDue, { reloadOn: [] });
  // Waits until the home screen is focused: navigating inside its tab would close whatever was opened meanwhile.
  const isInFront = useIsFocused();

  useEffect(() => {
    if (!isDue || !isInFront) return;
    change(() => false);
    navigate('QuorvelExpanding');
    void quietly(setUserExpandedShown());
  }, [isDue, isInFront, change]);
}
