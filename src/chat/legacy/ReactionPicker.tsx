/*
 * Shows the reaction bar in a modal that fills the screen without dimming it. The place arrives as
 * margins, and a press beside the bar calls `handleDismiss`. The remaining props go to the bar
 * unchanged.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { KitModal } from '@/ui/modal/KitModal';
import { ReactionBar, type ReactionBarProps } from '../components/reactions/ReactionBar';
import { css } from '../theme/css';
import { themed, useChatTheme } from '../theme/themed';

export interface PickerPlace {
  rpTop?: number;
  rpLeft?: number;
  rpRight?: number;
}
interface ReactionPickerProps extends ReactionBarProps, PickerPlace {
  reactionPickerVisible: boolean;
  handleDismiss: () => void;
}

function ReactionPickerView({
  reactionPickerVisible,
  handleDismiss,
  rpTop,
  rpLeft,
  rpRight,
  ...bar
}: ReactionPickerProps) {
  const { container } = useChatTheme().message.reactionPicker;
  // Compares with undefined because 0 is a valid left offset. With only `rpRight` at 20, the bar
  // sits 20 from the right edge.
  const alignItems = rpLeft === undefined ? 'flex-end' : 'flex-start';
  // The pressable fills the modal and so receives the presses around the bar. It is neither
  // accessible nor focusable by tab, since otherwise it could hide the reactions inside it from
  // assistive technology and add a pointless stop.
  return (
    <KitModal
      accessibilityLabel="Reactions"
      backdropOpacity={0}
      onBackdropPress={handleDismiss}
      placement="fill"
      visible={reactionPickerVisible}
    >
      <Pressable
        accessible={false}
        onPress={handleDismiss}
        style={[StyleSheet.absoluteFill, { alignItems }, css(container)]}
        tabIndex={-1}
      >
        <View style={{ marginTop: rpTop, marginLeft: rpLeft, marginRight: rpRight }}>
          <ReactionBar {...bar} />
        </View>
      </Pressable>
    </KitModal>
  );
}
ReactionPickerView.themePath = 'message.reactionPicker';

/** @unused The bar of reactions, floating above its message. */
export const ReactionPicker = memo(themed(ReactionPickerView));
