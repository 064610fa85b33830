import { useEffect } from 'react';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { pressToggle } from '@/foundation/flows/toggles';
import { useAppDispatch } from '@/foundation/store/hooks';
import { addDiscussionViewAction } from '@/groups/actions';
import { GroupService } from '@/groups/service';
import { usePageData } from '@/ui/page/use-page-data';
import { countAfterLike } from './discussion-rules';

/** Identifies a discussion and its viewer. `memberId` is missing for a non-member. */
export interface DiscussionViewing {
  groupId: number;
  discussionId: number;
  memberId?: number;
}

/** Reads the discussion and records the member's view. */
export function useDiscussion({ groupId, discussionId, memberId }: DiscussionViewing) {
  const dispatch = useAppDispatch();
  const data = usePageData({ discussionId, memberId }, () =>
    GroupService.getDiscussionById(groupId, discussionId, memberId),
  );

  useEffect(() => {
    if (memberId) dispatch(addDiscussionViewAction(groupId, discussionId, memberId));
  }, [dispatch, groupId, discussionId, memberId]);

  const showLike = (liked: boolean, write?: Promise<unknown>) =>
    data.change(
      (shown) =>
        shown.isFavorited === liked
          ? shown
          : { ...shown, isFavorited: liked, favoritesCount: countAfterLike(shown.favoritesCount ?? 0, liked) },
      write,
    );

  async function toggleLike(member: number) {
    const isOn = !data.now()?.isFavorited;
    const change = isOn ? GroupService.favoriteDiscussion : GroupService.unFavoriteDiscussion;
    const item = `discussion-${discussionId}-by-${member}`;
    const send = () => change(discussionId, member);
    const { isStored, error } = await pressToggle({ item, isOn, send, show: showLike });
    if (!isStored) dispatch(openGlobalFailModal(error));
  }

  return { data, toggleLike };
}
