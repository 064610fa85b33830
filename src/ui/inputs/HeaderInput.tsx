/*
 * Draws a row with a back arrow, a text input and, at its end, a spinner while loading or else a
 * button that empties the text. The text lives with the caller: `value` comes in, a change goes
 * out through `onChangeText`, and the row is drawn again with what the caller made of it. One ref
 * to the input serves both the clear button and the caller's `inputRef`.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import {
  ActivityIndicator,
  Pressable,
  StyleSheet,
  type TextInput as TextInputHandle,
  type TextStyle,
  View,
} from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ScreenWidth } from '@/foundation/grid';
import { Icon } from '@/ui/icons/Icon';
import { ClearButton } from './ClearButton';
import { type FieldKind, keyboardOf } from './field-kinds';
import { TextInput, type TextInputProps } from './TextInput';

/**
 * These reach the input through `rest`, which is spread after `keyboardOf(type)`, so a
 * `keyboardType` from the caller beats the one that `type` selects.
 */
type PassedOn =
  'keyboardType' | 'multiline' | 'editable' | 'autoCapitalize' | 'autoFocus' | 'onSubmitEditing' | 'testID';

export interface HeaderInputProps extends Pick<TextInputProps, PassedOn> {
  value?: string;
  onChangeText?: (text: string) => void;
  placeholder?: string;
  /** The back arrow. */
  close: () => void;
  /** A search is under way. */
  loading?: boolean;
  type?: FieldKind;
  inputRef?: Ref<TextInputHandle>;
}

/**
 * A screen 390 wide gives 282. It is where the input starts: `flexShrink` lets it give way to the
 * spinner or the clear button.
 */
const INPUT_WIDTH = ScreenWidth - 108;

/** The search field that fills a screen's header. */
export function HeaderInput(props: HeaderInputProps) {
  const { value = '', onChangeText, placeholder, close, loading = false, type = 'text', inputRef, ...rest } = props;
  const input = useRef<TextInputHandle>(null);
  // The input is mounted in every state of the row, so handing its handle over once is enough.
  useImperativeHandle(inputRef, () => input.current as TextInputHandle, []);

  return (
    <View style={styles.row}>
      <Pressable accessibilityLabel="Back" accessibilityRole="button" hitSlop={8} onPress={close} style={styles.back}>
        <Icon name="iconOutlineGray2NavigationBack" size={20} />
      </Pressable>
      <TextInput
        accessibilityLabel={placeholder}
        keyboardType={keyboardOf(type)}
        {...rest}
        {...{ value, onChangeText, placeholder }}
        placeholderTextColor={ColorSet.gray5}
        ref={input}
        secureTextEntry={type === 'password'}
        style={styles.input}
      />
      {loading ? (
        <ActivityIndicator aria-label="Loading" color={ColorSet.gray5} size="small" style={styles.busy} />
      ) : null}
      {value && !loading ? (
        <ClearButton
          onPress={() => {
            onChangeText?.('');
            // The button disappears with the text, so the focus goes back to the input and typing
            // can go on.
            input.current?.focus();
          }}
          style={styles.clear}
          testID="test-header-input-reset"
        />
      ) : null}
    </View>
  );
}

/** @unused The input's look for a header of one's own. */
export function CustomInputTextInputWrapper({ style, ...rest }: TextInputProps) {
  // The caller's `style` comes after this one and wins where both set the same property.
  const look: TextStyle = { width: INPUT_WIDTH, fontSize: 14, color: ColorSet.gray4 };
  return <TextInput {...rest} style={[look, style]} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', width: '100%', height: 44 },
  back: { paddingLeft: 18, paddingRight: 9, paddingVertical: 12 },
  input: { flexShrink: 1, width: INPUT_WIDTH, height: 44, padding: 0, fontSize: 14, color: ColorSet.gray2 },
  busy: { marginLeft: 14 },
  clear: { padding: 14, paddingRight: 24 },
});
