/*
 * Fills a `RowFrame` with a label group on the left and the optional marks on the right, in the
 * order icon, dot, text, arrow. Props that are not content pass through to the frame, which
 * handles the press, the margins and the rule. Whether an icon has a press of its own decides how
 * the frame makes the row pressable.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { RowFrame, type RowFrameProps } from './RowFrame';
import { RowIcon, type RowIconInfo } from './RowIcon';

export interface SettingsIconLinkItemProps extends RowFrameProps {
  value?: string;
  subtext?: string;
  leftIcon?: RowIconInfo;
  rightIcon?: RowIconInfo;
  /** A dot that marks something new. */
  newIcon?: boolean;
  rightText?: string;
  /**
   * Also removes the gap of 20 that `rightIcon` otherwise keeps on its right.
   */
  hideArrow?: boolean;
  /** Laid over the row's own layout and rule. */
  containerStyle?: StyleProp<ViewStyle>;
}

/** The fullest row of a settings page: icons on both sides, a caption, a dot, a text before the arrow. */
export function SettingsIconLinkItem(props: SettingsIconLinkItemProps) {
  const { value, subtext, leftIcon, rightIcon, newIcon, rightText, hideArrow, containerStyle, ...frame } = props;
  // Sets the caption in so that it stands under the label and not under the icon: an icon 21 wide
  // gives 31. Without an icon, or with one of no stated width, the caption starts at the left
  // edge.
  const indent = leftIcon?.width ? leftIcon.width + 10 : 0;
  // A label makes the frame use `PressableCard`, which keeps a pressable icon reachable for screen
  // readers; otherwise the whole row is one button. This needs a non-empty `value`, and it matters
  // just where the row has an `onPress`.
  return (
    <RowFrame {...frame} cardLabel={leftIcon?.onPress || rightIcon?.onPress ? value : undefined} style={containerStyle}>
      <View style={styles.left}>
        <View style={styles.line}>
          {leftIcon ? <RowIcon icon={leftIcon} style={{ marginRight: 8 }} /> : null}
          <TextBody numberOfLines={1} style={{ flex: 1 }}>
            {value}
          </TextBody>
        </View>
        {subtext ? (
          <TextCaption numberOfLines={2} style={{ maxWidth: '85%', marginLeft: indent }}>
            {subtext}
          </TextCaption>
        ) : null}
      </View>
      <View style={styles.line}>
        {rightIcon ? <RowIcon icon={rightIcon} style={{ marginLeft: 24, marginRight: hideArrow ? 0 : 20 }} /> : null}
        {newIcon ? <View style={styles.dot} testID="row-new-mark" /> : null}
        {rightText ? <TextBody style={{ marginRight: 15 }}>{rightText}</TextBody> : null}
        {hideArrow ? null : <Icon height={10} name="rightArrow" testID="row-arrow" width={6} />}
      </View>
    </RowFrame>
  );
}

const styles = StyleSheet.create({
  left: { flex: 1, paddingVertical: 8, paddingRight: 8 },
  line: { flexDirection: 'row', alignItems: 'center' },
  dot: { width: 8, height: 8, marginRight: 11, borderRadius: 8, backgroundColor: ColorSet.secondary8 },
});
