import { useEffect } from 'react';
import { quietly } from '@/foundation/storage/quietly';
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
  const data = usePageData(
    { discussionId, memberId },
    () => GroupService.getDiscussionById(groupId, discussionId, memberId),
    { reloadOn: ['network'] },
  );

  useEffect(() => {
    if (memberId) dispatch(addDiscussionViewAction(groupId, discussionId, memberId));
  }, [dispatch, groupId, discussionId, memberId]);

  const showLike = (liked: boolean) =>
    data.change((shown) =>
      shown.isFavorited === liked
        ? shown
        : { ...shown, isFavorited: liked, favoritesCount: countAfterLike(shown.favoritesCount ?? 0, liked) },
    );

  /** Optimistic: rolled back if the request fails. */
  async function toggleLike(member: number) {
    const liked = !data.now()?.isFavorited;
    const send = liked ? GroupService.favoriteDiscussion : GroupService.unFavoriteDiscussion;
    showLike(liked);
    if (!(await quietly(send(discussionId, member).then(() => true)))) showLike(!liked);
  }

  return { data, toggleLike };
}
