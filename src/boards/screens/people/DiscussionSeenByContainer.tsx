import type { ScreenProps } from '@/foundation/navigation/screens';
import { GroupService } from '@/groups/service';
import { DiscussionPeople } from './DiscussionPeople';

export default function DiscussionSeenByContainer({ route }: ScreenProps<'DiscussionSeenBy'>) {
  const { groupId, discussionId } = route.params;
  return (
    <DiscussionPeople
      discussionId={discussionId}
      loadPage={(page) => GroupService.getDiscussionSeenBy(groupId, discussionId, page)}
    />
  );
}
