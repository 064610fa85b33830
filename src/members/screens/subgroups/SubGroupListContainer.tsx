/*
 * Lists a club's subgroups and, in a second mode, lets them be dragged into a new order and saved.
 * The plain list shows the stored subgroups; beginSort copies them into a form, dragging rewrites
 * the form, and submit sends the ids in their new order. After a successful save the store takes
 * over the sorted list and the plain list returns. The sort state is also passed to the route
 * parameters, with a callback for cancelling.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { required } from '@/foundation/http/required';
import { sendAgain } from '@/foundation/http/send-again';
import { mergeList } from '@/foundation/merge';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { GET_SUBGROUPS_SUCCESS } from '@/groups/actions';
import type { GroupInfo } from '@/groups/records';
import { isClubAdmin } from '@/groups/selectors';
import { GroupService } from '@/groups/service';
import { SelectedGroup } from '@/groups/shared/SelectedGroup';
import { useStanding } from '@/groups/shared/use-standing';
import { watchHardwareBack } from '@/platform/hardware-back';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Container } from '@/ui/layout/grid';
import { DragList, type DragRow } from '@/ui/lists/DragList';
import { byId } from '@/ui/lists/use-paged-list';
import { PageLoader } from '@/ui/loading/PageLoader';
import { Page } from '@/ui/page/Page';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { AddSubgroupButton } from '../../components/AddButton';
import { PictureRow } from '../../components/PictureRow';
import { type ActingMember, useActingMember } from '../../hooks/use-acting-member';
import { useClubSubgroups } from '../../hooks/use-subgroups';
import { NoSubGroups } from './NoSubGroups';

type Props = ScreenProps<'SubGroupList'>;

/** The subgroups of the selected group's club. The club's admins add further ones and put them in order. */
export default function SubGroupListContainer({ navigation }: Props) {
  const acting = useActingMember();
  const { isLoading } = useStanding();
  if (isLoading) return <PageLoader />;
  // The key discards an unsaved order when the selected group changes.
  return (
    <SelectedGroup>{() => <Subgroups acting={acting} key={acting?.group.id} navigation={navigation} />}</SelectedGroup>
  );
}

function Subgroups({ navigation, acting }: Pick<Props, 'navigation'> & { acting?: ActingMember }) {
  const dispatch = useAppDispatch();
  const stored = useClubSubgroups();
  const [sortMode, setSortMode] = useState(false);
  const isAdmin = useAppSelector(isClubAdmin);

  // The form starts empty and is filled by beginSort, so its values count only while sortMode is
  // on.
  const { values, set, reset, submit } = useForm({
    start: { subgroups: [] as GroupInfo[] },
    // Cancelling leaves the changed values in the form, so sortMode is needed here to stop them
    // from counting as a draft.
    hasDraft: (_values, isChanged) => sortMode && isChanged,
    send: ({ subgroups }) =>
      sendAgain(async () => {
        const { group, actorId } = required(acting);
        const groups = await GroupService.getGroupsByClubId(group.club.id);
        // Found and edited below are one and the same list, so the merge sees no group added or
        // removed by the user; such a difference can come only from current.
        const current = groups.filter(({ isPrimary }) => !isPrimary);
        // Sorting adds and removes none. Another admin may have done so meanwhile.
        const sorted = mergeList({ found: subgroups, edited: subgroups, current });
        await GroupService.sortSubGroups(
          group.club.id,
          actorId,
          sorted.map(({ id }) => id),
        );
        return sorted;
      }),
    withSpinner: true,
    // Takes what send returned, the merged order, so groups that others added or removed meanwhile
    // show up without another fetch.
    onSent: (subgroups) => {
      dispatch(action(GET_SUBGROUPS_SUCCESS, { subgroups }));
      setSortMode(false);
    },
  });
  // Refills the form before switching modes, so each sorting starts from the stored order and
  // drops what a cancelled one left behind.
  const beginSort = () => {
    reset({ subgroups: stored.value ?? [] });
    setSortMode(true);
  };
  useHeaderButton(navigation, sortMode ? submit : beginSort);

  const subGroupCount = stored.value?.length;
  // setSortMode keeps its identity between renders, so cancelSort needs no entry among the
  // dependencies.
  useEffect(() => {
    navigation.setParams({ isAdmin, subGroupCount, sortMode, cancelSort: () => setSortMode(false) });
  }, [navigation, isAdmin, subGroupCount, sortMode]);
  // While the screen has focus and sorting is on, the hardware back button ends the sorting; true
  // marks the press as handled, so the screen stays open. The returned function ends the watch on
  // blur or when the mode changes. Without useCallback the effect would run again on each render.
  useFocusEffect(
    useCallback(() => {
      if (!sortMode) return;
      return watchHardwareBack(() => {
        setSortMode(false);
        return true;
      });
    }, [sortMode]),
  );

  if (sortMode) {
    return (
      <DragList
        items={values.subgroups}
        keyOf={byId}
        nameOf={({ name }) => name}
        onReorder={(ordered) => set('subgroups', ordered)}
        renderItem={(subgroup, row) => <SubGroupListItem {...row} subgroup={subgroup} />}
      />
    );
  }
  return <Page data={stored}>{(subgroups) => <SubGroupListPresenter isAdmin={isAdmin} subgroups={subgroups} />}</Page>;
}

const SubGroupListPresenter = ({ subgroups, isAdmin }: { subgroups: GroupInfo[]; isAdmin: boolean }) => (
  <>
    {isAdmin ? (
      <>
        <View style={{ paddingHorizontal: SectionMargin, paddingVertical: 6 }}>
          <AddSubgroupButton onPress={() => navigate('CreateSubGroup')} />
        </View>
        <SettingsSeperator />
      </>
    ) : null}
    <Container>
      {subgroups.length === 0 ? <NoSubGroups /> : null}
      {subgroups.map((subgroup) => (
        <SubGroupListItem key={subgroup.id} subgroup={subgroup} />
      ))}
    </Container>
  </>
);

/**
 * Outside the DragList no handle is passed and isLifted is undefined, hence Partial.
 */
const SubGroupListItem = ({ subgroup, isLifted, handle }: Partial<DragRow> & { subgroup: GroupInfo }) => (
  <PictureRow isLifted={isLifted} name={subgroup.name} of="group" photo={subgroup.photo}>
    {handle}
  </PictureRow>
);
