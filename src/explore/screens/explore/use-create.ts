import { useNewListing } from '@/coaching/shared/use-new-listing';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { managesGroups } from '@/groups/selectors';
import { createEvent, createTraining } from '../../components/create';
import type { ExploreTab } from '../../tabs';

const createGroup = () => navigate('CreateGroupStepOne');

/** What "Create" does on each tab. A user who is not a group admin is offered to create a group first. */
export function useCreate(): Record<ExploreTab, () => void> {
  const dispatch = useAppDispatch();
  // As long as that is not known, the page on which a group is chosen finds it out.
  const mayBeAdmin = useAppSelector(managesGroups) !== false;
  const listTraining = useNewListing({ begin: createTraining, isOutsideGroup: true });
  const offerGroup = (headerText: string, what: string) => () => {
    const text = `Only group admins can create ${what}. Do you want to create a group?`;
    dispatch(
      openGlobalConfirmModal({ headerText, text, cancel: true, buttonText: 'Create Group', onPress: createGroup }),
    );
  };

  return {
    events: mayBeAdmin ? createEvent : offerGroup('Create Group', 'events'),
    groups: createGroup,
    coaches: mayBeAdmin ? listTraining : offerGroup('Create Coach', 'a coach listing'),
    community: () => navigate('RequestBoard'),
  };
}
