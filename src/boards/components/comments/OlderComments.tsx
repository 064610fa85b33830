import { useState } from 'react';
import { useAsk } from '@/foundation/flows/ask';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppSelector } from '@/foundation/store/hooks';
import { NextPageRow } from '@/ui/lists/list-frame';
import type { ListOnShow } from '@/ui/lists/use-paged-list';
import { MoreCommentsLink } from '@/ui/rows/CommentRow';
import { getMorePostCommentsAction } from '../../actions';
import { commentListOf } from '../../selectors';

/** Stands below a post's comments, and reads the next page of them. */
export function OlderComments({ postId }: { postId: number }) {
  const ask = useAsk();
  const hasMore = useAppSelector((state) => commentListOf(postId)(state)?.metaData?.hasNextPage);
  const [more, setMore] = useState<ListOnShow<unknown>['more']>('idle');
  if (!hasMore) return null;

  const loadMore = async () => {
    setMore('loading');
    try {
      await ask(getMorePostCommentsAction(postId));
      setMore('idle');
    } catch (error) {
      noteFailure(error);
      setMore('failed');
    }
  };
  return more === 'idle' ? <MoreCommentsLink onPress={loadMore} /> : <NextPageRow loadMore={loadMore} more={more} />;
}
