import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { useAct } from '@/ui/form/use-act';
import type { PageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import type { ReviewInfo } from '../../records';
import { readOwnReviews } from './reviews';

/**
 * Opens the editor with the user's review of a group, as a page has found it. A page that is still reading may lack the last
 * save, which the editor would then write over: the review is read first.
 */
export function useReviewEditor(navigation: { isFocused: () => boolean }, { phase }: Pick<PageData<unknown>, 'phase'>) {
  const act = useAct();
  const userId = useAppSelector(profileOf)?.id;
  return (groupId: number, found?: ReviewInfo, navMyReviews?: boolean) => {
    const edit = (review?: ReviewInfo) =>
      navigate('CreateReview', { groupId, review, edit: Boolean(review), navMyReviews });
    if (!userId || phase === 'ready') return edit(found);
    void act(async () => {
      const review = (await readOwnReviews(userId)).find(({ group }) => group?.id === groupId);
      if (navigation.isFocused()) edit(review);
    });
  };
}
