import type { ReactNode } from 'react';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { PageLoader } from '@/ui/loading/PageLoader';
import { FailedNotice } from '@/ui/page/Notice';
import { dispatchSelectGroup } from '../actions';
import type { GroupInfo } from '../records';
import { openingPhaseOf, selectedGroupOf } from '../selectors';

interface Props {
  /** While the group is read; without it the page's loader shows. */
  loading?: ReactNode;
  children: (group: GroupInfo) => ReactNode;
}

/** For a page about the selected group. The group is read anew when the user comes back from another tab. */
export function SelectedGroup({ loading = <PageLoader />, children }: Props) {
  const dispatch = useAppDispatch();
  const group = useAppSelector(selectedGroupOf);
  const requestedId = useAppSelector(({ ui }) => ui.group.requestedGroupId);
  const hasFailed = useAppSelector(openingPhaseOf) === 'failed';
  if (group) return children(group);
  return hasFailed ? <FailedNotice retry={() => dispatch(dispatchSelectGroup(requestedId))} /> : loading;
}
