import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { profileOf } from '@/user/selectors';
import {
  dispatchSelectGroup,
  GET_GROUP_COUNTS_REQUEST,
  GET_MY_MEMBERS_REQUEST,
  getGroupHomeAction,
} from '../../actions';
import { openingPhaseOf, selectedGroupOf } from '../../selectors';

/**
 * Selects the group, and returns it only while it is the selected one. A screen above the home may select another group;
 * the home selects its own again when the user returns.
 */
export function useOpenGroup(groupId: number | undefined, navigation: ScreenProps<'GroupHome'>['navigation']) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const profile = useAppSelector(profileOf);
  const selected = useAppSelector(selectedGroupOf);
  const requestedId = useAppSelector(({ ui }) => ui.group.requestedGroupId);
  const phase = useAppSelector(openingPhaseOf);
  const group = selected && selected.id === groupId ? selected : undefined;

  const isAlreadySelected = useEffectEvent(() => group !== undefined && requestedId === groupId);
  const lacksMembers = useEffectEvent(() => phase === 'failed');
  const loadedForProfile = useRef<typeof profile>(undefined);
  useEffect(() => {
    if (!isFocused || !profile || !groupId) return;
    if (loadedForProfile.current === profile && isAlreadySelected() && !lacksMembers()) {
      // The user is back, perhaps from changing the members, the subgroups or a review. Meanwhile another admin may have
      // changed the user's rights.
      dispatch(action(GET_GROUP_COUNTS_REQUEST, { groupId }));
      dispatch(action(GET_MY_MEMBERS_REQUEST, { groupId }));
      return;
    }
    loadedForProfile.current = profile;
    dispatch(getGroupHomeAction(profile.id, groupId));
  }, [dispatch, isFocused, profile, groupId]);

  const takeBack = useEffectEvent(() => {
    if (!profile || !groupId || isAlreadySelected() || navigation.isFocused()) return;
    // Deselects the other group at once, or a form that lies above the home could still be sent to it.
    dispatch(dispatchSelectGroup());
    dispatch(getGroupHomeAction(profile.id, groupId));
  });
  // The pages above the home act on the selected group. Another tab may have selected a different one.
  useEffect(() => navigation.getParent()?.addListener('focus', takeBack), [navigation]);

  return {
    group,
    hasFailed: phase === 'failed' && requestedId === groupId,
    retry: () => profile && groupId && dispatch(getGroupHomeAction(profile.id, groupId)),
  };
}
