import { useState } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppSelector } from '@/foundation/store/hooks';
import type { GroupInfo } from '@/groups/records';
import { selectedGroupOf } from '@/groups/selectors';
import { useAsAdminOrNot } from '@/groups/shared/use-standing';
import { useWantedGroup } from '@/groups/shared/use-wanted-group';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { FailedNotice } from '@/ui/page/Notice';
import { BoardFeed, NoPosts } from '../components/BoardFeed';
import { mayPostFromBoard } from '../posting';
import { PostPlaceholders } from '../shared/PostPlaceholders';

/** The board of the selected group. */
export default function DiscussionsScreen({ navigation }: ScreenProps<'Discussions'>) {
  const selected = useAppSelector(selectedGroupOf);
  // The group that the board was opened for. A page on top, such as from a link, may select another one.
  const [ownGroupId] = useState(selected?.id);
  const { groupId, hasFailed, retry } = useWantedGroup(ownGroupId);
  const group = groupId ? selected : undefined;
  const asAdminOrNot = useAsAdminOrNot();

  const post = (toGroup: GroupInfo) =>
    asAdminOrNot((isAdmin) => {
      if (mayPostFromBoard(toGroup, isAdmin)) navigate('CreatePost', { toGroup });
      else handleAlert('No Authority', 'You do not have permission to create a post in this group.');
    });
  useHeaderButton(navigation, () => group && post(group), { disabled: !group });

  if (!group) return hasFailed ? <FailedNotice retry={retry} /> : <PostPlaceholders />;
  return group.slug ? <BoardFeed showsBoard slug={group.slug} /> : <NoPosts />;
}
