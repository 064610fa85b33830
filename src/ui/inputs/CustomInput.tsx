import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextInput as TextInputHandle,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { system } from '@/platform/system';
import { TextBody } from '@/ui/text/texts';
import { ClearButton } from './ClearButton';
import { Field, type FieldErrorProps } from './Field';
import { capitalsOf, type FieldKind, keyboardOf } from './field-kinds';
import { LengthCounter, LengthHint, type LengthHintProps } from './LengthHint';
import { TextInput, type TextInputProps } from './TextInput';
import { useFieldMessage } from './use-field-message';

type PassedOn =
  | 'keyboardType'
  | 'autoCapitalize'
  | 'autoComplete'
  | 'returnKeyType'
  | 'onSubmitEditing'
  | 'submitBehavior'
  | 'numberOfLines'
  | 'autoFocus'
  | 'accessibilityHint'
  | 'testID';

export interface CustomInputProps extends Pick<TextInputProps, PassedOn>, FieldErrorProps, LengthHintProps {
  value?: string;
  onChangeText?: (text: string) => void;
  title?: string;
  placeholder?: string;
  /** The placeholder moves up into the label as soon as there is a text. */
  dynamicHeader?: boolean;
  type?: FieldKind;
  multiline?: boolean;
  /** A field that is not editable is one button: a press anywhere on it calls `onPress`. */
  editable?: boolean;
  /** Called when the field gains focus, and by a press on a field that is not editable. */
  onPress?: () => void;
  onFocus?: () => void;
  onBlur?: () => void;
  /** Stands at the end of the line, in place of the button that clears the text. */
  customIcon?: ReactNode;
  /** Shows the minimum length under the field, as `measured` does, but no counter. */
  showMinimum?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  focusRef?: Ref<TextInputHandle>;
  /** Another spelling of `accessibilityHint`. */
  accesibilityHint?: string;
}

/** The labelled text field of all forms. */
export function CustomInput(props: CustomInputProps) {
  const { value = '', onChangeText, title = '', placeholder = '', dynamicHeader, type = 'text', customIcon } = props;
  const { multiline = false, editable = true, onPress, onFocus, onBlur, focusRef } = props;
  const { measured, showMinimum, minLength, maxLength, minTextColor, errorMessage, errorMessageColor } = props;
  const { containerStyle, inputStyle, accesibilityHint, accessibilityHint = accesibilityHint } = props;
  const {
    autoCapitalize = capitalsOf(type),
    autoComplete,
    returnKeyType,
    onSubmitEditing,
    numberOfLines,
    autoFocus,
    testID,
  } = props;
  const { keyboardType = keyboardOf(type), submitBehavior } = props;
  const [focused, setFocused] = useState(false);
  const [hidden, setHidden] = useState(type === 'password');
  const input = useRef<TextInputHandle>(null);
  useImperativeHandle(focusRef, () => input.current as TextInputHandle, []);

  const { messageId, described } = useFieldMessage(errorMessage, accessibilityHint);
  const isButton = !editable && onPress !== undefined;
  const label = title || placeholder;
  const focus = () => input.current?.focus();

  // Keyboards add a blank after a completed address. A browser's field drops it by itself.
  const change = (typed: string) => onChangeText?.(type === 'email' ? typed.trim() : typed);
  const clear = () => {
    onChangeText?.('');
    if (!onPress) focus();
  };
  let end = customIcon;
  if (type === 'password') {
    end = (
      <Pressable accessibilityRole="button" hitSlop={12} onPress={() => setHidden(!hidden)}>
        <TextBody color="secondary9" size={1} textAlign="center">
          {hidden ? 'Show' : 'Hide'}
        </TextBody>
      </Pressable>
    );
  } else if (value && !multiline && editable && !customIcon) {
    end = <ClearButton onPress={clear} style={styles.clear} />;
  }

  return (
    <Pressable
      {...(isButton && described)}
      accessibilityLabel={isButton ? [label, value].filter(Boolean).join(', ') : undefined}
      accessibilityRole={isButton ? 'button' : undefined}
      accessible={isButton}
      onPress={editable ? focus : onPress}
      style={containerStyle}
      tabIndex={isButton ? 0 : -1}
      testID="test-input-wrapper"
    >
      <Field
        errorMessage={errorMessage}
        errorMessageColor={errorMessageColor}
        counter={measured && <LengthCounter length={value.length} maxLength={maxLength} />}
        hint={(measured || showMinimum) && <LengthHint {...{ minLength, minTextColor }} length={value.length} />}
        inUse={value !== '' || focused}
        label={dynamicHeader && value ? placeholder : title}
        messageId={messageId}
      >
        <View style={styles.line}>
          <TextInput
            {...{ autoCapitalize, autoComplete, returnKeyType, onSubmitEditing, maxLength, numberOfLines, autoFocus }}
            {...{ value, placeholder, multiline, editable, keyboardType, submitBehavior, testID }}
            {...described}
            accessibilityLabel={label}
            aria-hidden={isButton}
            onChangeText={change}
            onBlur={() => {
              setFocused(false);
              onBlur?.();
            }}
            onFocus={() => {
              if (!editable) return;
              setFocused(true);
              onPress?.();
              onFocus?.();
            }}
            placeholderTextColor={ColorSet.gray5}
            // On phones a field that is not editable would swallow the press.
            pointerEvents={editable || system === 'other' ? 'auto' : 'none'}
            ref={input}
            secureTextEntry={hidden}
            style={[styles.input, multiline ? styles.lines : styles.oneLine, inputStyle]}
            tabIndex={isButton ? -1 : 0}
          />
          {end}
        </View>
      </Field>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', paddingBottom: 7 },
  input: { padding: 0, fontSize: 16, color: '#000' },
  oneLine: { flexShrink: 1, width: '90%', minHeight: 22 },
  lines: { width: '100%', lineHeight: 22 },
  clear: { backgroundColor: ColorSet.white },
});
