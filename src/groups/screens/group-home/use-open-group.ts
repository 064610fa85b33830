import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { profileOf } from '@/user/selectors';
import { GET_GROUP_COUNTS_REQUEST, getGroupHomeAction } from '../../actions';
import { openingPhaseOf, selectedGroupOf } from '../../selectors';

/**
 * Selects the group, and returns it only while it is the selected one. A screen above the home may select another group;
 * the home selects its own again when the user returns.
 */
export function useOpenGroup(groupId: number | undefined) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const profile = useAppSelector(profileOf);
  const selected = useAppSelector(selectedGroupOf);
  const requestedId = useAppSelector(({ ui }) => ui.group.requestedGroupId);
  const phase = useAppSelector(openingPhaseOf);
  const group = selected && selected.id === groupId ? selected : undefined;

  const isAlreadySelected = useEffectEvent(() => group !== undefined && requestedId === groupId);
  const loadedForProfile = useRef<typeof profile>(undefined);
  useEffect(() => {
    if (!isFocused || !profile || !groupId) return;
    if (loadedForProfile.current === profile && isAlreadySelected()) {
      // The user is back, perhaps from changing the members, the subgroups or a review.
      dispatch(action(GET_GROUP_COUNTS_REQUEST, { groupId }));
      return;
    }
    loadedForProfile.current = profile;
    dispatch(getGroupHomeAction(profile.id, groupId));
  }, [dispatch, isFocused, profile, groupId]);

  return {
    group,
    hasFailed: phase === 'failed' && requestedId === groupId,
    retry: () => profile && groupId && dispatch(getGroupHomeAction(profile.id, groupId)),
  };
}
