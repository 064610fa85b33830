import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { useAsk } from '@/foundation/flows/ask';
import { useAppSelector } from '@/foundation/store/hooks';
import { usePageData } from '@/ui/page/use-page-data';
import { getMorePostCommentsAction } from '../../actions';
import { commentsOf } from '../../selectors';

/**
 * A comment with its replies, from the store. Newer comments can push it off the pages that the store holds: then it is looked
 * for on the further ones, and stays on show meanwhile.
 */
export function useThread(postId: number, commentId: number) {
  const ask = useAsk();
  const stored = useAppSelector(commentsOf(postId))?.find(({ id }) => id === commentId);
  const [thread, setThread] = useState(stored);
  if (stored && stored !== thread) setThread(stored);

  // A user who deletes the comment leaves the screen at once.
  const isMissing = useIsFocused() && !stored;
  const search = usePageData(isMissing ? { postId, commentId } : undefined, async () => {
    await ask(getMorePostCommentsAction(postId, commentId));
    return { isOver: true };
  });
  return { thread, search, isGone: isMissing && search.value !== undefined };
}
