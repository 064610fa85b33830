import { useEffect, useEffectEvent } from 'react';
import { useAsk } from '@/foundation/flows/ask';
import { useAppSelector } from '@/foundation/store/hooks';
import { usePageData } from '@/ui/page/use-page-data';
import { getSinglePostAction } from '../../actions';
import { isPostDeleted, listKeyOfPost, postListOf } from '../../selectors';

/**
 * A post from the store, with the key of the list that holds it. The copy that a list holds is shown while the post itself
 * is read.
 */
export function usePost(boardId: number, postId: number) {
  const ask = useAsk();
  const listKey = useAppSelector(listKeyOfPost(boardId, postId)) ?? boardId;
  const post = useAppSelector((state) => postListOf(listKey)(state)?.items.find(({ id }) => id === postId));
  const isDeleted = useAppSelector(isPostDeleted(postId));

  const { phase, isGone, reload } = usePageData({ boardId, postId }, () => ask(getSinglePostAction(boardId, postId)));

  // A refreshed list may no longer hold the post; it is then loaded by itself.
  const isMissing = !post && !isDeleted;
  const readAgain = useEffectEvent(() => phase === 'ready' && reload());
  useEffect(() => {
    if (isMissing) void readAgain();
  }, [isMissing]);

  return {
    post,
    listKey,
    hasFailed: phase === 'failed',
    isGone,
    reload,
  };
}
