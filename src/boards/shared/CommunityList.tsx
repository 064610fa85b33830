/*
 * Lists the boards around a location, with a filter, and lets the user join one straight from its
 * row. Location, user id and distance make up the query from which `usePageData` loads the rows. A
 * successful join marks the row in place, reloads the rows and requests the user's own boards
 * again, and a row counts as joined if either source says so.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import type { PlaceInfo } from '@/foundation/places/place';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useAct } from '@/ui/form/use-act';
import { ListEmpty } from '@/ui/lists/ListEmpty';
import { PagedList } from '@/ui/lists/PagedList';
import { wholeList } from '@/ui/lists/whole-list';
import { usePageData } from '@/ui/page/use-page-data';
import { CustomFilterSelector } from '@/ui/pickers/CustomFilterSelector';
import { DEFAULT_FILTER } from '@/ui/pickers/explore-filter';
import { SuccessPopup } from '@/ui/share/SuccessPopup';
import { useSuccessPopup } from '@/ui/share/use-success-popup';
import { profileOf } from '@/user/selectors';
import { getBoardsAction } from '../actions';
import { joinBoardOnce } from '../joining';
import type { BoardInfo } from '../records';
import { boardsOf } from '../selectors';
import { BoardService } from '../service';
import { BoardListItem } from './BoardListItem';

export interface CommunityListProps {
  /** While false, the list renders nothing but still loads its data. */
  show: boolean;
  /**
   * Until it is given there is no query, and the list shows as ready with no wait.
   */
  location?: Pick<PlaceInfo, 'latitude' | 'longitude'> | null;
  showFilter?: boolean;
  closeFilter?: () => void;
}

const FILTERS = ['distance', 'coachAge'] as const;

/** The boards near a place, each to join or to visit. */
export function CommunityList({ show, location, showFilter = false, closeFilter }: CommunityListProps) {
  const userId = useAppSelector((state) => profileOf(state)?.id);
  // A board can also be joined on its own page, above this list.
  const ownBoards = useAppSelector(boardsOf);
  const [filter, setFilter] = useState(DEFAULT_FILTER);
  const { distance } = filter;
  // The test is on the location object, not on its numbers, so a latitude of 0 still gives a
  // query. A user id of 0 counts as no user.
  const query =
    location && userId ? { latitude: location.latitude, longitude: location.longitude, userId, distance } : undefined;
  const boards = usePageData(query, BoardService.getBoards);
  // The row is marked before the reload starts, so the user needn't wait for the reload to see the
  // change. The other rows keep their identity.
  const { join, joining, justJoinedId } = useJoining(userId, (id) => {
    boards.change((rows) => rows.map((row) => (row.id === id ? { ...row, isJoined: true } : row)));
    void boards.reload();
  });
  // This has to stay below all the hooks: React needs them in the same order on each render, and
  // they are what loads the data while the list is hidden.
  if (!show) return null;

  const list = wholeList({ ...boards, phase: query ? boards.phase : 'ready' });
  // `location` here is the board's own and hides the prop of the same name.
  const renderBoard = ({ id, slug, title, photo, location, isJoined }: BoardInfo) => {
    const visit = () => navigate('Community', { slug });
    return (
      <BoardListItem
        joined={isJoined || ownBoards.some((own) => own.id === id)}
        location={location.state}
        name={title}
        onJoinPress={() => join(id)}
        onPress={visit}
        onVisitPress={visit}
        pending={joining.includes(id)}
        photo={getPhoto(photo)}
      />
    );
  };

  // The popup is keyed by the board, so joining board 9 after board 4 mounts a new popup instead
  // of keeping the old one.
  return (
    <View style={styles.page}>
      <PagedList
        empty={<ListEmpty hideButton text="No results found in this area." />}
        list={list}
        renderItem={renderBoard}
      />
      {justJoinedId === undefined ? null : <SuccessPopup key={justJoinedId} text="Joined" />}
      <CustomFilterSelector
        applied={filter}
        close={() => closeFilter?.()}
        getFilter={setFilter}
        isVisible={showFilter}
        types={FILTERS}
      />
    </View>
  );
}

/**
 * Lets several joins run side by side, but just one per board. The set in the ref is the guard,
 * because it changes at once, while state is not seen until the next render. On two quick presses
 * for board 5 the second finds 5 in the set and returns; a press for board 8 then makes `joining`
 * [5, 8].
 */
function useJoining(userId: number | undefined, onJoined: (boardId: number) => void) {
  const dispatch = useAppDispatch();
  const act = useAct();
  const underWay = useRef(new Set<number>()).current;
  const [joining, setJoining] = useState<number[]>([]);
  const [justJoinedId, setJustJoinedId] = useSuccessPopup();

  async function join(boardId: number) {
    if (!userId || underWay.has(boardId)) return;
    // `add` returns the set itself, and the spread copies it into a new array, without which React
    // would see no change.
    setJoining([...underWay.add(boardId)]);
    const isJoined = await act(() => joinBoardOnce(userId, boardId), { withSpinner: false });
    underWay.delete(boardId);
    setJoining([...underWay]);
    // The id is already out of the set here, so a board whose join failed can be tried again.
    if (!isJoined) return;
    dispatch(getBoardsAction());
    onJoined(boardId);
    setJustJoinedId(boardId);
  }

  return { join, joining, justJoinedId };
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ColorSet.white },
});
