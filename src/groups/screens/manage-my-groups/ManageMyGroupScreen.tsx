import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { getPhoto } from '@/foundation/photos/photo';
import { useAppDispatch } from '@/foundation/store/hooks';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { DragList, type DragRow } from '@/ui/lists/DragList';
import { Page } from '@/ui/page/Page';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';
import { dispatchUpdateGroupSequence } from '../../actions';
import { GroupSquare } from '../../components/GroupSquare';
import { isHidden } from '../../priority';
import type { GroupInfo } from '../../records';
import { isManagedByUser } from '../../selectors';
import { useMyGroups } from '../../shared/use-my-groups';
import { hiddenOf, idsOf, listedOf, type Sequence, toggleHidden } from './sequence';

/** A group, or the title of a section. */
type Entry = GroupInfo | string;

const isGroup = (entry: Entry) => typeof entry !== 'string';

type Props = Pick<ScreenProps<'ManageMyGroups'>, 'navigation'>;

/** Orders the user's groups by dragging. No screen navigates here yet, and the header has no save button. */
export default function ManageMyGroupScreen({ navigation }: Props) {
  const myGroups = useMyGroups();
  return <Page data={myGroups}>{(groups) => <SequenceEditor groups={groups} navigation={navigation} />}</Page>;
}

function SequenceEditor({ groups, navigation }: Props & { groups: GroupInfo[] }) {
  const dispatch = useAppDispatch();
  const [sequence, setSequence] = useState<Sequence>({ groups, changed: [] });
  const [isRefused, setRefused] = useState(false);
  const entries = useMemo<Entry[]>(
    () => ['Listed', ...listedOf(sequence), 'Hidden', ...hiddenOf(sequence)],
    [sequence],
  );
  useHeaderButton(navigation, () => dispatch(dispatchUpdateGroupSequence(idsOf(sequence), sequence.changed)));

  const toggle = (group: GroupInfo) => {
    if (isHidden(group) || listedOf(sequence).length > 1) setSequence(toggleHidden(sequence, group));
    else setRefused(true);
  };

  return (
    <>
      <DragList
        canDrag={(entry) => isGroup(entry) && !isHidden(entry)}
        items={entries}
        keyOf={(entry) => (isGroup(entry) ? entry.id : entry)}
        nameOf={(entry) => (isGroup(entry) ? entry.name : entry)}
        onReorder={(ordered) => setSequence({ ...sequence, groups: ordered.filter(isGroup) })}
        renderItem={(entry, row) =>
          isGroup(entry) ? (
            <GroupRow {...row} group={entry} onToggle={() => toggle(entry)} />
          ) : (
            <TextHead accessibilityRole="header" size={2} style={styles.title}>
              {entry}
            </TextHead>
          )
        }
        style={styles.list}
      />
      <ConfirmModal
        buttonText="Ok"
        headerText="Can't Hide!"
        onPress={() => setRefused(false)}
        text="There must be at least one group in the list."
        visible={isRefused}
      />
    </>
  );
}

function GroupRow({ group, onToggle, isLifted, handle }: DragRow & { group: GroupInfo; onToggle: () => void }) {
  const text = isHidden(group) ? 'Show' : 'Hide';
  const button = { accessibilityLabel: `${text} ${group.name}`, onPress: onToggle, style: styles.button, text };
  return (
    <View aria-label={group.name} role="group" style={[styles.row, isLifted && styles.lifted]}>
      <GroupSquare photo={getPhoto(group.photo)} />
      <View style={styles.names}>
        <TextBody numberOfLines={2} style={styles.name} weight={2}>
          {group.name}
        </TextBody>
        <TextCaption size={1}>{isManagedByUser(group) ? 'Admin' : 'Member'}</TextCaption>
      </View>
      {isHidden(group) ? <PrimaryButton {...button} size="small" /> : <OutlineButton {...button} size="small" />}
      {handle}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { marginTop: 24 },
  title: { marginTop: 16, marginBottom: 32, marginLeft: SectionMargin },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: GutterWidth,
    minHeight: 72,
    marginHorizontal: SectionMargin,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: ColorSet.gray8,
  },
  lifted: { opacity: 0.5 },
  names: { flex: 1, gap: 2, paddingVertical: 12 },
  name: { maxWidth: 170 },
  button: { minWidth: 73 },
});
