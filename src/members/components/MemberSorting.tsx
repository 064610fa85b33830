/*
 * Lets the user choose one of five sort criteria in a modal, which a button in the bar opens. The
 * only state kept here is whether the modal is open. The criterion belongs to the caller, who
 * passes it in with its setter: a press on an item calls the setter, and the check mark moves when
 * the new criterion comes back as a prop.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { EMemberSortCriteria } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { Icon } from '@/ui/icons/Icon';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalCheckboxItem } from '@/ui/pickers/PickerModalCheckboxItem';
import { TextCaption } from '@/ui/text/texts';

/**
 * The modal shows them in this order. Each value is also the React key of its item, so none may
 * occur twice.
 */
const ORDERS = [
  { label: 'First Name', value: EMemberSortCriteria.FirstName },
  { label: 'Last Name', value: EMemberSortCriteria.LastName },
  { label: 'Position', value: EMemberSortCriteria.Position },
  { label: 'Jersey Number', value: EMemberSortCriteria.JerseyNumber },
  { label: 'Group Recently Joined', value: EMemberSortCriteria.RecentlyJoined },
];

/**
 * `useSortedMembers` returns these two and `memberCount` as `sorting`, which fits the props of
 * `MemberSorting`.
 */
interface Order {
  sortCriteria: EMemberSortCriteria;
  setSortCriteria: (sortCriteria: EMemberSortCriteria) => void;
}

/** The bar above a list of members, with their number and the choice of their order. */
export function MemberSorting({ memberCount, ...order }: Order & { memberCount?: number }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <SortButton memberCount={memberCount} onPress={() => setOpen(true)} />
      <SortControlModal {...order} setVisible={setOpen} visible={isOpen} />
    </>
  );
}

function SortButton({ memberCount, onPress }: { memberCount?: number; onPress: () => void }) {
  // With a count of 0 or none yet, the caption is empty but still there: `space-between` needs it
  // as the first child to keep the button at the far end.
  return (
    <View style={styles.bar}>
      <TextCaption>{memberCount ? `${memberCount} Members` : ''}</TextCaption>
      <Pressable accessibilityLabel="Sort" accessibilityRole="button" onPress={onPress} style={styles.button}>
        <Icon name="sort" />
      </Pressable>
    </View>
  );
}

/**
 * An item's press handler only sets the criterion; `setVisible` goes to `PickerModal` alone.
 */
function SortControlModal(props: Order & { visible: boolean; setVisible: (visible: boolean) => void }) {
  const { visible, setVisible, sortCriteria, setSortCriteria } = props;
  return (
    <PickerModal accessibilityLabel="Sort members" setModalVisible={setVisible} visible={visible}>
      {ORDERS.map(({ label, value }) => (
        <PickerModalCheckboxItem
          checked={value === sortCriteria}
          key={value}
          label={label}
          onPress={() => setSortCriteria(value)}
        />
      ))}
    </PickerModal>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    height: 50,
    paddingHorizontal: SectionMargin,
  },
  button: { justifyContent: 'center', alignItems: 'center', width: 36, height: 44 },
});
