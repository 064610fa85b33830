/*
 * Lets the user pin, hide and sort groups on a local draft and sends the result from the header
 * button. Once the groups are there, `Editor` turns them into an `Arrangement`, the menu actions
 * replace it through the pure functions of `arrangement.ts`, and the presenter draws it. The
 * header button sends the sort order first, then either goes back or sends what `changesOf`
 * returns.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { EMyGroupsSort } from '@/foundation/enums';
import { useAsk } from '@/foundation/flows/ask';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { getMyGroupsSortType } from '@/foundation/storage/my-groups';
import { quietly } from '@/foundation/storage/quietly';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useAct } from '@/ui/form/use-act';
import { useDraft } from '@/ui/form/use-draft';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Page } from '@/ui/page/Page';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalCheckboxItem } from '@/ui/pickers/PickerModalCheckboxItem';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { profileOf } from '@/user/selectors';
import { dispatchSortMyGroupsRequest, dispatchUpdateHiddenGroups, showOneGroupModal } from '../../actions';
import { isHidden, isPinned } from '../../priority';
import type { GroupInfo } from '../../records';
import { GroupService } from '../../service';
import { useMyGroups } from '../../shared/use-my-groups';
import { arrange, changesOf, hide, isRepinned, mayHide, pin, show, sorted, unpin } from './arrangement';
import { EditMyGroupListPresenter } from './EditMyGroupListPresenter';

const ORDERS = [
  { label: 'Most Visited', value: EMyGroupsSort.mostVisited },
  { label: 'Groups A-Z', value: EMyGroupsSort.alphabetical },
  { label: 'Recently Joined', value: EMyGroupsSort.recent },
];

type Props = Pick<ScreenProps<'EditMyGroupList'>, 'navigation'>;

/** Pins, hides and orders the user's groups. Nothing is saved until "Done" is pressed. */
export default function EditMyGroupListContainer({ navigation }: Props) {
  const myGroups = useMyGroups();
  return (
    <>
      {myGroups.value ? null : <DoneOnlyCloses navigation={navigation} />}
      <Page data={myGroups}>{(groups) => <Editor groups={groups} navigation={navigation} />}</Page>
    </>
  );
}

/** The header has no back button, so "Done" must lead out also while there is nothing to edit. */
function DoneOnlyCloses({ navigation }: Props) {
  // The focus check keeps a press that comes after this screen has lost focus from closing another
  // one.
  useHeaderButton(navigation, () => navigation.isFocused() && navigation.goBack());
  return null;
}

function Editor({ groups, navigation }: Props & { groups: GroupInfo[] }) {
  const dispatch = useAppDispatch();
  const ask = useAsk();
  const act = useAct();
  const userId = useAppSelector(profileOf)?.id;
  // The initializer runs only when the editor mounts, so groups that are reloaded later do not
  // overwrite the edits.
  const [arrangement, setArrangement] = useState(() => arrange(groups));
  const [sort, setSort] = useState(EMyGroupsSort.mostVisited);
  const [selected, setSelected] = useState<GroupInfo>();
  const [menu, setMenu] = useState<'group' | 'sort'>();
  const closeMenu = () => setMenu(undefined);
  // Judged by what would be sent: hiding a listed group and showing it again leaves no draft, and
  // a new sort order alone does not make one.
  useDraft(() => changesOf(arrangement).length > 0);

  // The callback must keep its identity, or the stored order would be read again on every render
  // and replace the one just chosen. It sets only `sort`; the lists keep their order until an
  // order is chosen or a group is hidden or shown.
  useFocusEffect(
    useCallback(() => {
      void getMyGroupsSortType().then((stored) =>
        setSort((stored as EMyGroupsSort | null) ?? EMyGroupsSort.mostVisited),
      );
    }, []),
  );

  useHeaderButton(navigation, () => {
    if (!navigation.isFocused()) return;
    // Sent before the check for changes, so that a new order goes out even if no group was edited.
    dispatch(dispatchSortMyGroupsRequest(sort));
    if (changesOf(arrangement).length === 0) return navigation.goBack();
    // The groups are read again only if a group was newly pinned here. Otherwise `now` is
    // undefined and `changesOf` falls back to the loaded ones.
    void act(async () => {
      // Another device may have pinned a group meanwhile.
      const now = userId && isRepinned(arrangement) ? await quietly(GroupService.getMyGroups(userId)) : undefined;
      // The flow that sends the changes closes the screen.
      await ask(dispatchUpdateHiddenGroups(changesOf(arrangement, now)));
    });
  });

  // The edited priority decides what is offered. `pin` takes a group out of the listed ones only,
  // and `hide` does not clear `pinnedGroup`, so a hidden group must be shown before it can be
  // pinned, and a pinned one unpinned before it can be hidden.
  const actionsOn = (group: GroupInfo) => {
    if (isPinned(group))
      return [{ label: 'Unpin this group', onPress: () => setArrangement(unpin(arrangement, group)) }];
    if (isHidden(group))
      return [{ label: 'Show this group', onPress: () => setArrangement(show(arrangement, group, sort)) }];
    return [
      { label: 'Pin this group', onPress: () => setArrangement(pin(arrangement, group)) },
      {
        label: 'Hide',
        onPress: () =>
          mayHide(arrangement) ? setArrangement(hide(arrangement, group, sort)) : dispatch(showOneGroupModal()),
      },
    ];
  };

  return (
    <>
      <EditMyGroupListPresenter
        {...arrangement}
        onGroupPress={(group) => {
          // `selected` outlives the menu, since `menu` alone decides which picker is visible.
          setSelected(group);
          setMenu('group');
        }}
        onSortPress={() => setMenu('sort')}
      />
      <PickerModal accessibilityLabel={selected?.name} setModalVisible={closeMenu} visible={menu === 'group'}>
        {selected &&
          actionsOn(selected).map(({ label, onPress }) => (
            <PickerModalItem key={label} label={label} onPress={onPress} />
          ))}
      </PickerModal>
      <PickerModal
        accessibilityHint="sort group order"
        setModalVisible={closeMenu}
        title="Sort Groups"
        visible={menu === 'sort'}
      >
        {ORDERS.map(({ label, value }) => (
          <PickerModalCheckboxItem
            checked={value === sort}
            key={value}
            label={label}
            onPress={() => {
              // Both are needed: `sorted` reorders the lists now, while `sort` is used by later
              // hide and show actions and by the header button.
              setSort(value);
              setArrangement(sorted(arrangement, value));
            }}
          />
        ))}
      </PickerModal>
    </>
  );
}
