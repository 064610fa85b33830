import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppSelector } from '@/foundation/store/hooks';
import { isGroupAdmin, selectedGroupOf } from '@/groups/selectors';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { BoardFeed, NoPosts } from '../components/BoardFeed';
import { mayPostFromBoard } from '../posting';
import { PostPlaceholders } from '../shared/PostPlaceholders';

/** The board of the selected group. */
export default function DiscussionsScreen({ navigation }: ScreenProps<'Discussions'>) {
  const group = useAppSelector(selectedGroupOf);
  const isAdmin = useAppSelector(isGroupAdmin);

  useHeaderButton(navigation, () => {
    if (group && mayPostFromBoard(group, isAdmin)) navigate('CreatePost', { toGroup: group });
    else handleAlert('No Authority', 'You do not have permission to create a post in this group.');
  });

  // The group is selected anew when the user comes back from another tab.
  if (!group) return <PostPlaceholders />;
  return group.slug ? <BoardFeed showsBoard slug={group.slug} /> : <NoPosts />;
}
