import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppSelector } from '@/foundation/store/hooks';
import type { GroupInfo } from '@/groups/records';
import { selectedGroupOf } from '@/groups/selectors';
import { useAsAdminOrNot } from '@/groups/shared/use-standing';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { BoardFeed, NoPosts } from '../components/BoardFeed';
import { mayPostFromBoard } from '../posting';
import { PostPlaceholders } from '../shared/PostPlaceholders';

/** The board of the selected group. */
export default function DiscussionsScreen({ navigation }: ScreenProps<'Discussions'>) {
  const group = useAppSelector(selectedGroupOf);
  const asAdminOrNot = useAsAdminOrNot();

  const post = (toGroup: GroupInfo) =>
    asAdminOrNot((isAdmin) => {
      if (mayPostFromBoard(toGroup, isAdmin)) navigate('CreatePost', { toGroup });
      else handleAlert('No Authority', 'You do not have permission to create a post in this group.');
    });
  useHeaderButton(navigation, () => group && post(group), { disabled: !group });

  // The group is selected anew when the user comes back from another tab.
  if (!group) return <PostPlaceholders />;
  return group.slug ? <BoardFeed showsBoard slug={group.slug} /> : <NoPosts />;
}
