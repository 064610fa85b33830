import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { DownArrow, RightArrow } from '@/ui/icons/named-icons';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { isInline, PickerField, type PickerFieldProps, shownText } from './PickerField';

export interface CustomPickerProps extends PickerFieldProps {
  title?: string;
  placeholderColor?: ColorKey;
  /** A colour, not a key. */
  valueColor?: string;
  /** Titles the sheet; an inline field shows it beside the value too. */
  header?: string;
  /** A colour, not a key. */
  headerColor?: string;
  /** A caption under the value. */
  detail?: string;
  iconType?: 'right';
  isWide?: boolean;
  /** Shows a long value whole, on as many lines as it takes. */
  wraps?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The labelled field of a picked value. */
export function CustomPicker(props: CustomPickerProps) {
  const { title = '', header = '', value, placeholderColor, type, detail, iconType, isWide, wraps, onPress } = props;
  const { valueColor = ColorSet.gray2, headerColor = ColorSet.gray4 } = props;
  const color = !value && placeholderColor ? ColorSet[placeholderColor] : valueColor;

  return (
    <PickerField
      {...props}
      drawLine={(openSheet) => (
        <>
          <View style={[styles.line, { paddingBottom: detail ? 2 : 7 }]}>
            <View style={[styles.texts, { width: isWide ? '92%' : '85%' }]}>
              {isInline(type) ? <TextBody style={{ color: headerColor }}>{header}</TextBody> : null}
              <TextBody numberOfLines={wraps ? undefined : 2} style={[styles.value, { color }]}>
                {shownText(props)}
              </TextBody>
            </View>
            <Pressable
              accessible={false}
              aria-hidden
              onPress={() => {
                openSheet();
                onPress?.();
              }}
              style={styles.arrow}
              tabIndex={-1}
              testID="test-picker-arrow"
            >
              {iconType === 'right' ? <RightArrow /> : <DownArrow />}
            </Pressable>
          </View>
          {detail ? <TextCaption style={{ marginBottom: 7 }}>{detail}</TextCaption> : null}
        </>
      )}
      label={title}
      name={title || header}
      sheetTitle={header}
    />
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  texts: { flexDirection: 'row', gap: 8 },
  value: { flexShrink: 1 },
  arrow: { justifyContent: 'center', alignItems: 'flex-end', width: 24, height: 24, paddingRight: 1 },
});
