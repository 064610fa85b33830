/*
 * Frames a wheel in a card at the bottom of the screen, under a bar with a "Done" button. The
 * sheet holds no state: the button and the backdrop both call `onBackdropPress`, and it goes away
 * when the parent clears `isVisible`. The chosen value never passes through here, so closing can
 * neither confirm nor undo a choice.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { useWindowInsets } from '@/platform/device-shape';
import { KitModal } from '@/ui/modal/KitModal';
import { TextBody } from '@/ui/text/texts';

interface WheelSheetProps {
  isVisible: boolean;
  onBackdropPress: () => void;
  accessibilityLabel: string;
  children: ReactNode;
}

/** The sheet around a wheel picker. Changes apply immediately; "Done" only closes it. */
export function WheelSheet({ isVisible, onBackdropPress, accessibilityLabel, children }: WheelSheetProps) {
  // The larger of the two, not their sum: an inset of 34 gives 34, and an inset of 0 still leaves
  // 24.
  const paddingBottom = Math.max(24, useWindowInsets().bottom);
  return (
    <KitModal
      accessibilityLabel={accessibilityLabel}
      onBackdropPress={onBackdropPress}
      placement="bottom"
      visible={isVisible}
    >
      <View style={[styles.card, { paddingBottom }]}>
        <View style={styles.bar}>
          <Pressable accessibilityRole="button" onPress={onBackdropPress} style={styles.done} testID="test-done-button">
            <TextBody color="primary8">Done</TextBody>
          </Pressable>
        </View>
        {children}
      </View>
    </KitModal>
  );
}

const styles = StyleSheet.create({
  card: { width: '100%', borderRadius: 4, backgroundColor: ColorSet.white },
  bar: { alignItems: 'flex-end', width: '100%', height: 40, borderRadius: 4, backgroundColor: ColorSet.gray9 },
  done: { justifyContent: 'center', height: '100%', paddingHorizontal: SectionMargin },
});
