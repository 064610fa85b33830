import { useRef } from 'react';
import {
  Pressable,
  StyleSheet,
  Text,
  type TextInput as TextInputHandle,
  useWindowDimensions,
  View,
} from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';
import { TextCaption } from '@/ui/text/texts';
import { TextInput } from './TextInput';

export interface FeeInputProps {
  /** "0.00" counts as no amount. */
  value: string;
  onChangeText?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  title?: string;
  /** Pass " " to show no unit. */
  unit?: string;
  placeholder?: string;
  /** "static" shows the value with an arrow: a press opens something of the screen's. */
  type?: 'input' | 'static';
  /** Takes the press in place of the input. */
  onPress?: () => void;
  disabled?: boolean;
  caption?: string;
  maxLength?: number;
  marginTop?: number;
  marginBottom?: number;
  testID?: string;
}

const NO_AMOUNT = '0.00';
/** At the usual text size of the system. */
const DIGIT_WIDTH = 10;

/** The one-line field of an amount, a number or a length. */
export function FeeInput(props: FeeInputProps) {
  const { value, onChangeText, onFocus, onBlur, title = 'Amount*', unit = '$', placeholder, caption, testID } = props;
  const { type = 'input', onPress, disabled = false, maxLength = 6, marginTop = 0, marginBottom = 0 } = props;
  const input = useRef<TextInputHandle>(null);
  const isButton = type === 'static' || onPress !== undefined;
  const color = ColorSet[value === NO_AMOUNT || disabled ? 'gray6' : 'gray2'];
  const shown = value || placeholder || ' ';
  const signs = shown.match(/[.,]/g)?.length ?? 0;
  const width = (shown.length - signs / 2) * DIGIT_WIDTH * useWindowDimensions().fontScale;

  return (
    <Pressable
      accessibilityLabel={isButton ? `${title}, ${value}` : undefined}
      accessibilityRole={isButton ? 'button' : undefined}
      accessible={isButton}
      disabled={disabled}
      onPress={onPress ?? (() => input.current?.focus())}
      style={{ width: '100%', marginTop, marginBottom }}
      tabIndex={isButton ? 0 : -1}
    >
      <View style={styles.row}>
        <Text style={[styles.text, styles.title, { color: ColorSet[disabled ? 'gray6' : 'gray4'] }]}>{title}</Text>
        {type === 'static' ? (
          <View style={styles.end}>
            <Text numberOfLines={1} style={[styles.text, styles.value, { color }]} testID={testID}>
              {value}
            </Text>
            <Icon height={6} name={disabled ? 'downInactive' : 'path3Copy3'} style={{ marginLeft: 8 }} width={10} />
          </View>
        ) : (
          <View style={styles.end}>
            <Text style={[styles.text, { color }]}>{unit}</Text>
            <TextInput
              accessibilityLabel={title}
              editable={!disabled && !isButton}
              keyboardType="decimal-pad"
              // Android cuts off what is longer, also when it was not typed.
              maxLength={Math.max(maxLength, value.length)}
              placeholderTextColor={ColorSet[disabled ? 'gray6' : 'gray5']}
              ref={input}
              // A tap puts the cursor anywhere, and before a 0 it would turn 25 into 250.
              selectTextOnFocus
              style={[styles.text, styles.number, { color, width }]}
              {...{ value, onChangeText, onFocus, onBlur, placeholder, testID }}
            />
          </View>
        )}
      </View>
      <View style={{ height: 1, marginTop: 7, backgroundColor: ColorSet[disabled ? 'gray6' : 'gray3'] }} />
      {caption ? (
        <TextCaption size={1} style={{ marginTop: 4, letterSpacing: -0.2 }}>
          {caption}
        </TextCaption>
      ) : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', width: '100%' },
  title: { flex: 1 },
  // Large text takes more than the usual third of the row.
  end: { minWidth: '33.3%', maxWidth: '66.6%', flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center' },
  text: { fontSize: 16, lineHeight: 22, letterSpacing: -0.3 },
  value: { flexShrink: 1 },
  number: { minHeight: 22, padding: 0, textAlign: 'right', fontVariant: ['tabular-nums'] },
});
