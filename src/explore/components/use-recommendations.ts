/*
 * Merges two page reads, nearby boards and nearby groups, into one list of uniform items that can
 * be opened or joined in place. The profile and its home give the query, and both replies are
 * mapped at each render together with what the store and the two join hooks know. So a join
 * changes the label of an item without a new read of the list. The combined state counts as
 * loading, or as failed, as soon as one of the two lists is.
 */
import { useState } from 'react';
import { getBoardsAction } from '@/boards/actions';
import { joinBoardOnce } from '@/boards/joining';
import { boardsOf } from '@/boards/selectors';
import { BoardService } from '@/boards/service';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { EDistance, EMemberStatus } from '@/foundation/enums';
import { navigate } from '@/foundation/navigation/service';
import type { PhotoInfo } from '@/foundation/photos/photo';
import type { PlaceInfo } from '@/foundation/places/place';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { myGroupsOf } from '@/groups/selectors';
import { GroupService } from '@/groups/service';
import { useJoinGroup } from '@/groups/shared/use-join-group';
import { THIS_REQUEST_FAILED } from '@/members/texts/messages';
import { useAct } from '@/ui/form/use-act';
import { usePageData } from '@/ui/page/use-page-data';
import { homeOf, profileOf } from '@/user/selectors';

/** A board or a group that the user could join. */
interface Recommendation {
  /**
   * The kind is part of the key, which keeps board 5 and group 5 apart in the same list.
   */
  key: string;
  name: string;
  photo?: PhotoInfo;
  location: PlaceInfo;
  /** "Joined" or "Pending"; absent while the user can still join. */
  outcome?: string;
  open: () => void;
  join: () => void;
}

/**
 * A status without an entry gives undefined, so the item stays open to joining.
 */
const OUTCOMES: Partial<Record<EMemberStatus, string>> = {
  [EMemberStatus.Enabled]: 'Joined',
  [EMemberStatus.Requested]: 'Pending',
};

/**
 * Takes the id first and returns the test, so that it fits directly into some() on boards and
 * groups alike.
 */
const hasId = (id: number) => (record: { id: number }) => record.id === id;

/**
 * The boards, then the groups, near the user's home. They are read once, when first needed, and again when the user has moved.
 * What the user joins elsewhere meanwhile is known from the store.
 */
export function useRecommendations(isNeeded: boolean) {
  const profile = useAppSelector(profileOf);
  const [wasNeeded, setWasNeeded] = useState(isNeeded);
  // Set during render, so React renders again at once with the new value. It is never set back:
  // when isNeeded turns false later, the query and its lists remain.
  if (isNeeded && !wasNeeded) setWasNeeded(true);
  const { latitude, longitude } = (profile && homeOf(profile)) ?? {};
  const query =
    wasNeeded && profile ? { userId: profile.id, latitude, longitude, distance: EDistance.TwentyFive } : undefined;
  const boards = usePageData(query, BoardService.getBoards, { reloadIf: () => false });
  const groups = usePageData(query, GroupService.getRecommendedGroups, { reloadIf: () => false });
  const myBoards = useAppSelector(boardsOf);
  const myGroups = useAppSelector(myGroupsOf);
  const boardJoining = useJoinBoard(profile?.id);
  const groupJoining = useJoinGroup();

  const items: Recommendation[] = [
    ...(boards.value ?? []).map(({ id, slug, title, photo, location, isJoined }) => ({
      key: `board-${id}`,
      name: title,
      photo,
      location,
      outcome: isJoined || boardJoining.joined.includes(id) || myBoards.some(hasId(id)) ? 'Joined' : undefined,
      open: () => navigate('Community', { slug }),
      join: () => void boardJoining.join(id),
    })),
    ...(groups.value || []).map(({ id, name, photo, location }) => ({
      key: `group-${id}`,
      name,
      photo,
      location,
      outcome: myGroups?.some(hasId(id)) ? 'Joined' : OUTCOMES[groupJoining.statusOf(id) ?? EMemberStatus.None],
      open: () => navigate('GroupPage', { groupId: id }),
      join: () => void groupJoining.join({ id, name }, 'request'),
    })),
  ];
  // Both flags below can be true at once: boards still loading while the groups have failed gives
  // ['loading', 'failed'].
  const phases = [boards.phase, groups.phase];
  return {
    items,
    isLoading: phases.includes('loading'),
    hasFailed: phases.includes('failed'),
    // Reads only the failed half again. With the boards there and the groups failed, just
    // groups.reload() runs.
    reload: () => {
      for (const list of [boards, groups]) if (list.phase === 'failed') void list.reload();
    },
  };
}

function useJoinBoard(userId?: number) {
  const dispatch = useAppDispatch();
  const act = useAct();
  // Ids joined through this hook since it mounted. They mark a board as joined without waiting for
  // the store.
  const [joined, setJoined] = useState<number[]>([]);

  async function join(boardId: number) {
    if (!userId) return;
    const send = async () => {
      // Awaited first, so a rejection skips the two steps below and the board is not marked as
      // joined.
      await joinBoardOnce(userId, boardId);
      // The updater form keeps both ids when two joins finish close together.
      setJoined((ids) => [...ids, boardId]);
      dispatch(getBoardsAction());
    };
    await act(send, {
      onFailure: (error) => dispatch(openGlobalFailModal(error, { text: THIS_REQUEST_FAILED })),
    });
  }

  return { joined, join };
}
