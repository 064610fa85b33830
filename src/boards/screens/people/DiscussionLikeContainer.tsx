import type { ScreenProps } from '@/foundation/navigation/screens';
import { GroupService } from '@/groups/service';
import { DiscussionPeople } from './DiscussionPeople';

export default function DiscussionLikeContainer({ route }: ScreenProps<'DiscussionLikes'>) {
  const { discussionId } = route.params;
  return (
    <DiscussionPeople
      discussionId={discussionId}
      loadPage={(page) => GroupService.getDiscussionLikes(discussionId, page)}
    />
  );
}
