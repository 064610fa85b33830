import { StyleSheet, View } from 'react-native';
import { EGroupPriority } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import type { GroupInfo } from '@/groups/records';
import { isManagedByUser } from '@/groups/selectors';
import { useMyGroups } from '@/groups/shared/use-my-groups';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { CustomSpinner } from '@/ui/loading/CustomSpinner';
import { FailedNotice } from '@/ui/page/Notice';
import { BottomSheet } from '@/ui/pickers/BottomSheet';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody, TextHead } from '@/ui/text/texts';
import { getBoardsAction } from '../../actions';
import { mayChooseGroup } from '../../posting';
import { boardsOf, boardsPhaseOf } from '../../selectors';
import { PressablePhotoRow } from '../../shared/PhotoRow';
import { communityTarget, groupTarget, type PostTarget } from './use-post-target';

interface TargetSheetProps {
  visible: boolean;
  close: () => void;
  onChoose: (target: PostTarget) => void;
}

const NOT_ALLOWED = "You don't have authority to write a post in this group. Please contact the group administrator.";

const isListed = ({ members }: GroupInfo) => members?.[0]?.priority !== EGroupPriority.Hidden;

/** The user's communities and groups, to choose the one that gets the post. */
export function TargetSheet({ visible, close, onChoose }: TargetSheetProps) {
  const dispatch = useAppDispatch();
  const boards = useAppSelector(boardsOf);
  const boardsPhase = useAppSelector(boardsPhaseOf);
  const myGroups = useMyGroups();
  const groups = myGroups.value ?? [];

  const choose = (target: PostTarget) => {
    onChoose(target);
    close();
  };
  const chooseGroup = (group: GroupInfo) =>
    mayChooseGroup(group, isManagedByUser(group))
      ? choose(groupTarget(group))
      : handleAlert('Permission Error', NOT_ALLOWED);
  const closeAndOpen = (open: () => void) => () => {
    close();
    open();
  };
  const exploreCommunities = closeAndOpen(() => navigate('Explore', { activeTab: 'community' }));
  const createGroup = closeAndOpen(() => navigate('CreateGroupStep1'));

  const withoutBoards = {
    loading: <Loading />,
    failed: <FailedNotice retry={() => dispatch(getBoardsAction())} />,
    ready: <NoTargets buttonText="Explore nearby" onPress={exploreCommunities} what="communities" />,
  };
  const withoutGroups = {
    loading: <Loading />,
    failed: <FailedNotice retry={myGroups.reload} />,
    ready: <NoTargets buttonText="Create a group or team" onPress={createGroup} what="groups" />,
  };

  return (
    <BottomSheet closeModal={close} large visible={visible}>
      <ScrollView>
        <Heading text="Communities" />
        {boards.map(communityTarget).map((target) => (
          <BoardListItem {...target} key={target.boardId} onPress={() => choose(target)} />
        ))}
        {boards.length === 0 ? withoutBoards[boardsPhase] : null}
        <SettingsSeperator />
        <Heading text="Groups" />
        {groups.filter(isListed).map((group) => (
          <BoardListItem key={group.id} name={group.name} onPress={() => chooseGroup(group)} photo={group.photo} />
        ))}
        {groups.length === 0 ? withoutGroups[myGroups.phase] : null}
      </ScrollView>
    </BottomSheet>
  );
}

const Heading = ({ text }: { text: string }) => (
  <TextHead accessibilityRole="header" size={3} style={styles.heading}>
    {text}
  </TextHead>
);

const Loading = () => (
  <View style={styles.none}>
    <CustomSpinner />
  </View>
);

const BoardListItem = ({ name, photo, onPress }: Pick<PostTarget, 'name' | 'photo'> & { onPress: () => void }) => (
  <PressablePhotoRow onPress={onPress} photo={{ photoUrl: getPhoto(photo), width: 48, height: 48 }}>
    <TextBody numberOfLines={2} weight={1}>
      {name}
    </TextBody>
  </PressablePhotoRow>
);

const NoTargets = ({ what, buttonText, onPress }: { what: string; buttonText: string; onPress: () => void }) => (
  <View style={styles.none}>
    <TextBody textAlign="center" weight={1}>{`You have no ${what}`}</TextBody>
    <TextBody
      color="gray4"
      size={1}
      textAlign="center"
    >{`You have no ${what} that you have authority to post to.`}</TextBody>
    <OutlineButton onPress={onPress} size="large" text={buttonText} />
  </View>
);

const styles = StyleSheet.create({
  heading: { paddingHorizontal: SectionMargin, paddingTop: 20, paddingBottom: 4 },
  none: { gap: 8, padding: SectionMargin },
});
