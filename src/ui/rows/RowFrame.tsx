import type { ReactNode } from 'react';
import { Pressable, type StyleProp, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth, RowHeight, SectionMargin } from '@/foundation/grid';
import { PressableCard } from './PressableCard';

/** What the rows of settings-like screens take to sit in their page. */
export interface RowFrameProps {
  onPress?: () => void;
  hideBottomBorder?: boolean;
  /** Set by default: the row spans the screen and keeps the side margins itself. */
  isParentMax?: boolean;
  /** In grid rows. */
  rowMarginTop?: number;
  rowMarginBottom?: number;
  accessibilityHint?: string;
}

interface Props extends RowFrameProps {
  /** The name of a row that holds a button of its own. Any other row is named by its texts. */
  cardLabel?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const HELD: ViewStyle = { backgroundColor: ColorSet.gray8 };

/** A row of a list of settings: two groups at its ends, and a rule below. Long texts make it grow. */
export function RowFrame(props: Props) {
  const { onPress, hideBottomBorder, isParentMax = true, accessibilityHint, style, children } = props;
  const { rowMarginTop = 0, rowMarginBottom = 0, cardLabel } = props;
  const look: ViewStyle = {
    minHeight: 7 * RowHeight,
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    marginHorizontal: isParentMax ? SectionMargin : GutterWidth / 2,
    marginTop: rowMarginTop * RowHeight,
    marginBottom: rowMarginBottom * RowHeight,
    borderBottomWidth: hideBottomBorder ? 0 : 1,
    borderBottomColor: ColorSet.gray8,
  };
  const box = <View style={[look, style]}>{children}</View>;
  if (!onPress) return box;
  if (cardLabel) {
    return (
      <PressableCard
        accessibilityHint={accessibilityHint}
        accessibilityLabel={cardLabel}
        onPress={onPress}
        pressedStyle={HELD}
      >
        {box}
      </PressableCard>
    );
  }
  return (
    <Pressable
      accessibilityHint={accessibilityHint}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => pressed && HELD}
    >
      {box}
    </Pressable>
  );
}
