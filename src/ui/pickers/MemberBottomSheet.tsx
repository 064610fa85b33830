import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { getPhoto, type PhotoInfo } from '@/foundation/photos/photo';
import { buttonHeight } from '@/ui/buttons/button-height';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { RadioButton } from '@/ui/marks/RadioButton';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody, TextHead } from '@/ui/text/texts';
import { BottomSheet } from './BottomSheet';

interface Member {
  id: number;
  fullName: string;
  photo?: PhotoInfo;
}

interface MemberBottomSheetProps {
  visible: boolean;
  setVisible: (visible: boolean) => void;
  items: readonly Member[];
  /** As whom the user acts now. */
  selectedItem?: Member | null;
  /** Receives the chosen member's position in `items`, on "Done" only. */
  onSelect: (index: number) => void;
  heading?: string;
}

const ROW_HEIGHT = 72;
/** A longer list scrolls; the half row hints at that. */
const MAX_VISIBLE_ROWS = 4.5;
/** The sheet's handle, the heading, and "Done" with the space around it. */
const FRAME_HEIGHT = 20 + 45 + 16 + buttonHeight.large + 24;

/** Asks a user who has several members in a group, such as a parent, as which of them to act. */
export function MemberBottomSheet(props: MemberBottomSheetProps) {
  const { visible, setVisible, items, selectedItem, onSelect, heading = 'RSVP as' } = props;
  const selectedId = selectedItem?.id;
  const [markedId, setMarkedId] = useState(selectedId);
  useEffect(() => {
    // A sheet that was closed without "Done" has changed nothing.
    if (visible) setMarkedId(selectedId);
  }, [visible, selectedId]);

  const done = () => {
    const index = items.findIndex(({ id }) => id === markedId);
    if (index < 0) return;
    onSelect(index);
    setVisible(false);
  };

  return (
    <BottomSheet
      accessibilityLabel={heading}
      closeModal={() => setVisible(false)}
      height={FRAME_HEIGHT + ROW_HEIGHT * Math.min(items.length, MAX_VISIBLE_ROWS)}
      visible={visible}
    >
      <View style={styles.heading}>
        <TextHead accessibilityRole="header" size={4}>
          {heading}
        </TextHead>
      </View>
      <ScrollView>
        <View aria-label={heading} role="radiogroup">
          {items.map(({ id, photo, fullName }) => (
            <Pressable
              accessibilityLabel={fullName}
              accessibilityRole="radio"
              aria-checked={id === markedId}
              key={id}
              onPress={() => setMarkedId(id)}
              style={styles.row}
            >
              <ImageWrapper height={44} photoUrl={getPhoto(photo)} style={styles.photo} type="avatar" width={44} />
              <TextBody numberOfLines={2} style={styles.name} weight={2}>
                {fullName}
              </TextBody>
              <RadioButton checked={id === markedId} />
            </Pressable>
          ))}
        </View>
      </ScrollView>
      <PrimaryButton onPress={done} size="large" style={styles.done} text="Done" />
    </BottomSheet>
  );
}

const line = { borderBottomWidth: 1, borderBottomColor: ColorSet.gray7 };

const styles = StyleSheet.create({
  heading: { ...line, justifyContent: 'center', alignItems: 'center', height: 45 },
  row: {
    ...line,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: ROW_HEIGHT,
    paddingHorizontal: SectionMargin,
  },
  photo: { borderRadius: 22 },
  name: { flex: 1 },
  done: { marginHorizontal: SectionMargin, marginTop: 16, marginBottom: 24 },
});
