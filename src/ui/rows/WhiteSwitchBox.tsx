import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';
import { RowFrame } from './RowFrame';
import { Switch, type SwitchProps } from './Switch';

const HEIGHTS = [56, 64];

export interface WhiteSwitchBoxProps extends Pick<SwitchProps, 'isOn' | 'onPress' | 'disabled'> {
  text: string;
  subText?: string;
  isBold?: boolean;
  /** 1 is the higher row. */
  size?: 0 | 1;
  /** The rule below the row. */
  isBorder?: boolean;
  /** False leaves the side margins to the parent. */
  hasPadding?: boolean;
}

/** A switch in a white row, for pages of grey ground. */
export function WhiteSwitchBox({
  text,
  subText,
  isBold,
  size = 0,
  isBorder = true,
  hasPadding = true,
  ...rest
}: WhiteSwitchBoxProps) {
  return (
    <View style={styles.background}>
      <RowFrame hideBottomBorder={!isBorder} style={[{ minHeight: HEIGHTS[size] }, !hasPadding && styles.flush]}>
        <View style={styles.label}>
          {isBold ? <TextHead size={3}>{text}</TextHead> : <TextBody>{text}</TextBody>}
          {subText ? <TextCaption size={1}>{subText}</TextCaption> : null}
        </View>
        <Switch {...rest} accessibilityLabel={text} />
      </RowFrame>
    </View>
  );
}

const styles = StyleSheet.create({
  background: { backgroundColor: ColorSet.white },
  flush: { marginHorizontal: 0 },
  label: { flex: 1, gap: 2, paddingVertical: 8, paddingRight: 12 },
});
