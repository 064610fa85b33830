import type { BoardPostInfo } from '@/boards/records';
import { navigate } from '@/foundation/navigation/service';
import { DiscussionCard } from './DiscussionCard';

/** @unused The first two posts of a group's board. */
export const DiscussionList = ({ discussions }: { discussions?: BoardPostInfo[] | null }) =>
  discussions
    ?.slice(0, 2)
    .map((post, itemIndex) => (
      <DiscussionCard
        {...post}
        itemIndex={itemIndex}
        key={post.id}
        onPress={() => navigate('PostDetail', { boardId: post.board.id, postId: post.id })}
      />
    ));
