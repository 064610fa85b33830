import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { LoadingMoreIndicator } from '@/ui/loading/LoadingMoreIndicator';
import { FailedNotice } from '@/ui/page/Notice';
import { dispatchSelectGroup } from '../../actions';
import { groupEventsOf, groupEventsPhaseOf, selectedMemberOf } from '../../selectors';
import { Events } from './Events';

interface Props {
  groupId: number;
  visible: boolean;
  showUpcoming: boolean;
  /** Reads the first page of upcoming or of past events. */
  loadEvents: (upcoming: boolean) => void;
}

/** The selected group's events. An empty list counts as "no events" only once it has been read. */
export function EventsTab({ groupId, visible, showUpcoming, loadEvents }: Props) {
  const dispatch = useAppDispatch();
  const phase = useAppSelector(groupEventsPhaseOf);
  const isEmpty = useAppSelector(groupEventsOf).length === 0;
  const hasMember = Boolean(useAppSelector(selectedMemberOf));
  const retry = () => (hasMember ? loadEvents(showUpcoming) : dispatch(dispatchSelectGroup(groupId)));

  if (visible && isEmpty && phase === 'loading') return <LoadingMoreIndicator />;
  if (visible && isEmpty && phase === 'failed') return <FailedNotice retry={retry} />;
  return <Events setShowUpcoming={loadEvents} showUpcoming={showUpcoming} visible={visible} />;
}
