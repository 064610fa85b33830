import type { Sample } from '@/ui/gallery/sample';
import { DiscussionItem } from './screens/discussion/DiscussionItem';

const nothing = () => undefined;

const discussion = {
  id: 1,
  authorId: 1,
  authorName: 'Maya Torres',
  authorPhoto: '',
  body: 'The field is closed in June. Other places: https://example.com/fields',
  defaultPhoto: '',
  onCreated: '2026-01-05T10:00:00',
  favoritesCount: 2,
  viewCount: 9,
  isFavorited: true,
};

export const samples: Sample[] = [
  {
    title: 'DiscussionItem, pressed as a whole',
    draw: () => (
      <DiscussionItem
        commentCount={1}
        disableHyperLink
        discussion={discussion}
        onCommentClick={nothing}
        onFavoritesCountPress={nothing}
        onLike={nothing}
        onMenuPress={nothing}
        onPress={nothing}
        onSeenByCountPress={nothing}
      />
    ),
  },
];
