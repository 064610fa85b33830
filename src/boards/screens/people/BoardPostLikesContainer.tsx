import type { ScreenProps } from '@/foundation/navigation/screens';
import { push } from '@/foundation/navigation/service';
import { PagedList } from '@/ui/lists/PagedList';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { BoardService } from '../../service';
import { LikeItem } from './LikeItem';

export default function BoardPostLikesContainer({ route }: ScreenProps<'BoardPostLikes'>) {
  const { boardId, postId } = route.params;
  const likers = usePagedList(
    { boardId, postId },
    (_, next) => BoardService.getBoardPostLikes(boardId, postId, next?.page, next?.recordCount),
    byId,
  );
  return (
    <PagedList
      empty="Nobody to show"
      list={likers}
      onEndReachedThreshold={1}
      renderItem={({ id, name, photo }) => (
        <LikeItem name={name} onPress={() => push('ViewPlayerInfo', { userId: id })} photo={photo} />
      )}
    />
  );
}
