import { useEffect, useState } from 'react';
import type { Routes } from '@/foundation/navigation/routes';
import type { PhotoInfo } from '@/foundation/photos/photo';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import type { GroupInfo } from '@/groups/records';
import { myGroupsOf } from '@/groups/selectors';
import { GroupService } from '@/groups/service';
import { usePageData } from '@/ui/page/use-page-data';
import { getBoardsAction } from '../../actions';
import type { BoardInfo } from '../../records';
import { boardsOf } from '../../selectors';

/** The community or the group on whose board a post goes. */
export interface PostTarget {
  boardId: number;
  name: string;
  photo?: PhotoInfo;
  /** The key of the list to reload after posting. */
  slug?: string;
  groupId?: number;
}

export const communityTarget = ({ id, title, photo, slug }: BoardInfo): PostTarget => ({
  boardId: id,
  name: title,
  photo,
  slug,
});

export const groupTarget = ({ id, boardId, name, photo, slug }: GroupInfo): PostTarget => ({
  boardId,
  name,
  photo,
  slug,
  groupId: id,
});

/** Where the post goes: what the user has chosen or, until then, what the route asks for. */
export function usePostTarget({ toGroup, toCommunity }: NonNullable<Routes['CreatePost']>) {
  const dispatch = useAppDispatch();
  const boards = useAppSelector(boardsOf);
  const groups = useAppSelector(myGroupsOf);
  const [chosen, choose] = useState(() => {
    const group = groups?.find(({ id }) => id === toGroup?.id);
    return group && groupTarget(group);
  });
  useEffect(() => void dispatch(getBoardsAction()), [dispatch]);

  const community = boards.find(({ id, slug }) => toCommunity === slug || toCommunity === id);
  const target = chosen ?? (community && communityTarget(community));
  // A group from the user's list may lack its slug, so the full record is loaded.
  const fullGroup = usePageData(target?.groupId, GroupService.getGroupById, { reloadOn: [] }).value;
  return { target: target && { ...target, slug: fullGroup?.slug ?? target.slug }, choose };
}
