/*
 * Draws the tab as one scrolling page from its props alone: the pinned group if there is one, the
 * other groups, then the communities. It keeps no state, and presses go back to the container
 * through callbacks. The two lists load independently, so each has a phase of its own. A phase is
 * looked at only while its list is empty, so rows that are already there stay visible during a
 * reload or after a failed one.
 */
import { StyleSheet } from 'react-native';
import type { BoardInfo } from '@/boards/records';
import { SectionMargin } from '@/foundation/grid';
import { getPhoto } from '@/foundation/photos/photo';
import { LoadingMoreIndicator } from '@/ui/loading/LoadingMoreIndicator';
import { FailedNotice, Notice } from '@/ui/page/Notice';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { RefreshControl } from '@/ui/scroll/RefreshControl';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { ListHeading } from '../../components/ListHeading';
import { MyGroupListItem, MyGroupRows } from '../../components/MyGroupListItem';
import { PillButton } from '../../components/PillButton';
import type { GroupInfo } from '../../records';
import { EditLink } from './SelectGroupsHeader';

type Phase = 'loading' | 'failed' | 'ready';

interface Props {
  groupsPhase: Phase;
  boardsPhase: Phase;
  /**
   * sectionsOf leaves this group out of groups, so it is not drawn twice.
   */
  pinnedGroup?: GroupInfo;
  groups: GroupInfo[];
  /**
   * The last row loses its bottom border by a comparison of objects, not ids.
   */
  boards: BoardInfo[];
  /**
   * This can be true while groups is empty, when the user has hidden groups to get back.
   */
  canEdit: boolean;
  refreshing: boolean;
  /**
   * Serves both the pull to refresh and the retry of a failed groups list; boards have a separate
   * retry.
   */
  onRefresh: () => void;
  onRetryBoards: () => void;
  onGroupPress: (group: GroupInfo) => void;
  onPressBoard: (board: BoardInfo) => void;
  onPressEdit: () => void;
  onCreateGroupPress: () => void;
}

export function SelectGroupListPresenter(props: Props) {
  const { pinnedGroup, groups, boards, canEdit, refreshing, onRefresh, onGroupPress, onPressBoard } = props;
  return (
    <ScrollView
      contentContainerStyle={styles.page}
      refreshControl={<RefreshControl onRefresh={onRefresh} refreshing={refreshing} />}
    >
      {pinnedGroup ? (
        <>
          <ListHeading title="Pinned Group" />
          <MyGroupRows groups={[pinnedGroup]} onGroupPress={onGroupPress} showArrow />
          <SettingsSeperator />
        </>
      ) : null}

      <ListHeading title="Your Groups">{canEdit ? <EditLink onPress={props.onPressEdit} /> : null}</ListHeading>
      <PillButton icon="plusFilled" onPress={props.onCreateGroupPress} style={styles.create} title="Create" />
      <MyGroupRows groups={groups} onGroupPress={onGroupPress} showArrow />
      {groups.length === 0 ? (
        <EmptySection phase={props.groupsPhase} retry={onRefresh} text="You have no groups." />
      ) : null}
      <SettingsSeperator />

      <ListHeading title="Your Communities" />
      {boards.map((board) => (
        <MyGroupListItem
          hideBottomBorder={board === boards.at(-1)}
          key={board.id}
          name={board.title}
          onPress={() => onPressBoard(board)}
          photo={getPhoto(board.photo)}
          showArrow
        />
      ))}
      {boards.length === 0 ? (
        <EmptySection phase={props.boardsPhase} retry={props.onRetryBoards} text="You have no communities." />
      ) : null}
    </ScrollView>
  );
}

/**
 * Stands in for an empty list. The text claims that there is nothing, so it appears only once the
 * phase is neither loading nor failed.
 */
function EmptySection({ phase, retry, text }: { phase: Phase; retry: () => void; text: string }) {
  if (phase === 'loading') return <LoadingMoreIndicator />;
  return phase === 'failed' ? <FailedNotice retry={retry} /> : <Notice text={text} />;
}

const styles = StyleSheet.create({
  page: { paddingTop: 6, paddingBottom: 60 },
  create: { alignSelf: 'flex-start', marginVertical: 4, marginLeft: SectionMargin },
});
