import { useEffect, useState } from 'react';
import { getUserBoardAction } from '@/boards/actions';
import { joinBoardOnce } from '@/boards/joining';
import { quietly } from '@/foundation/storage/quietly';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useSuccessPopup } from '@/ui/share/use-success-popup';
import { profileOf } from '../../selectors';

/** Joins the boards of a list. After each join the list is read again, and `justJoinedId` names the board for a moment. */
export function useBoardJoin(reloadList: () => Promise<unknown>) {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(profileOf);
  const [joiningId, setJoiningId] = useState<number>();
  const [justJoinedId, setJustJoinedId] = useSuccessPopup();

  // In an effect rather than in `join`, whose response may arrive after the screen has unmounted.
  useEffect(() => {
    if (justJoinedId !== undefined) void reloadList();
  }, [justJoinedId, reloadList]);

  const join = async (boardId: number) => {
    if (!profile || boardId === joiningId) return;
    setJoiningId(boardId);
    if (await quietly(joinBoardOnce(profile.id, boardId))) {
      setJustJoinedId(boardId);
      // The Groups tab lists it too.
      dispatch(getUserBoardAction());
    }
    setJoiningId(undefined);
  };

  return { join, joiningId, justJoinedId };
}
