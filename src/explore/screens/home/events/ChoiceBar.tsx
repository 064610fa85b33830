/*
 * Draws a bar whose button names the current choice and opens a picker with the two options. The
 * choice belongs to the caller: a press reports it through setPast, and it comes back as isPast.
 * The label follows isPast at once, while isLoading adds a spinner beside it until the matching
 * rows are there.
 */
import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { DownArrow } from '@/ui/icons/named-icons';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalCheckboxItem } from '@/ui/pickers/PickerModalCheckboxItem';
import { TextBody, TextCaption } from '@/ui/text/texts';

interface Props {
  isPast: boolean;
  /** The rows of the choice are still on their way. */
  isLoading: boolean;
  /**
   * Both options keep their handler when checked, so this can be called with the value that is
   * already set.
   */
  setPast: (isPast: boolean) => void;
}

/** The bar above the events, with the choice between upcoming and past ones. */
export function ChoiceBar({ isPast, isLoading, setPast }: Props) {
  // The button sets this to true, and PickerModal receives the setter itself to change it from
  // then on. The handlers of the two options report the choice and leave this state alone.
  const [isChoosing, setChoosing] = useState(false);
  return (
    <View style={styles.bar}>
      <TextCaption>Your groups</TextCaption>
      <Pressable aria-expanded={isChoosing} onPress={() => setChoosing(true)} role="button" style={styles.choice}>
        {isLoading ? <ActivityIndicator aria-label="Loading" color={ColorSet.gray5} size="small" /> : null}
        <TextBody size={1}>{isPast ? 'Past' : 'Upcoming'}</TextBody>
        <DownArrow />
      </Pressable>
      <PickerModal accessibilityLabel="Events to show" setModalVisible={setChoosing} visible={isChoosing}>
        <PickerModalCheckboxItem checked={!isPast} label="Upcoming" onPress={() => setPast(false)} />
        <PickerModalCheckboxItem checked={isPast} label="Past" onPress={() => setPast(true)} />
      </PickerModal>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    minHeight: 40,
    paddingHorizontal: SectionMargin,
    backgroundColor: ColorSet.white,
  },
  choice: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: 6, paddingLeft: 16 },
});
