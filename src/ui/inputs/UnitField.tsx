/*
 * Draws a title, a number input and a unit on one line inside a `Field`, with an optional button
 * that switches the unit. The number comes in as `value` and goes out as text through
 * `onChangeText`, so converting it is up to the caller. A `mask` is laid over the input and shows
 * another reading of the same number, while typing still goes to the input below. The component
 * doesn't track its focus: it reports it, and the caller decides through `inUse` how the underline
 * looks.
 */
import { useRef } from 'react';
import { Pressable, StyleSheet, type TextInput as TextInputHandle, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';
import { Field, type FieldErrorProps } from './Field';
import { TextInput } from './TextInput';
import { useFieldMessage } from './use-field-message';

export interface UnitFieldProps extends FieldErrorProps {
  title: string;
  value: number;
  onChangeText?: (text: string) => void;
  unit?: string;
  onChangeUnit?: () => void;
}

interface FrameProps extends UnitFieldProps {
  /**
   * The least width of the title; a longer one may grow to 60% of the line.
   */
  titleWidth: number;
  unitPosition?: 'left' | 'right';
  /** Covers the typed number. */
  mask?: string;
  inUse: boolean;
  onFocusChange?: (focused: boolean) => void;
}

/** @unused What the two numeric fields with a unit have in common. */
export function UnitField(props: FrameProps) {
  const { title, value, onChangeText, unit, onChangeUnit, titleWidth, unitPosition = 'right', mask } = props;
  const { inUse, onFocusChange, errorMessage, errorMessageColor } = props;
  const input = useRef<TextInputHandle>(null);
  // The two belong together: `messageId` marks the message line in `Field`, and `described` ties
  // the input to it.
  const { messageId, described } = useFieldMessage(errorMessage);
  // An empty unit is drawn as none, so it leaves no extra gap in the line.
  const unitText = unit ? <TextBody color="gray4">{unit}</TextBody> : null;

  // A press beside the number focuses the input too. The frame itself stays out of the tab order
  // and is no element for a screen reader, so that the input inside can be reached.
  return (
    <Pressable accessible={false} onPress={() => input.current?.focus()} tabIndex={-1}>
      <Field {...{ inUse, errorMessage, errorMessageColor, messageId }}>
        <View style={styles.line}>
          <TextBody color="gray4" style={{ minWidth: titleWidth, maxWidth: '60%' }}>
            {title}
          </TextBody>
          {unitPosition === 'left' ? unitText : null}
          <View style={styles.number}>
            <TextInput
              {...described}
              accessibilityLabel={title}
              keyboardType="numeric"
              onBlur={() => onFocusChange?.(false)}
              onChangeText={onChangeText}
              onFocus={() => onFocusChange?.(true)}
              ref={input}
              style={styles.input}
              value={String(value)}
            />
            {mask === undefined ? null : <TextBody style={styles.mask}>{mask}</TextBody>}
          </View>
          {unitPosition === 'right' ? unitText : null}
          {onChangeUnit ? (
            <Pressable
              accessibilityLabel="Change the unit"
              accessibilityRole="button"
              onPress={onChangeUnit}
              style={styles.switch}
            >
              <Icon height={19} name="size" width={16} />
            </Pressable>
          ) : null}
        </View>
      </Field>
    </Pressable>
  );
}

/**
 * The mask needs its background to hide the typed number, and `pointerEvents: 'none'` to let a
 * press through to the input.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 48 },
  number: { flex: 1 },
  input: { width: '100%', padding: 0, fontSize: 16, textAlign: 'right', color: ColorSet.gray2 },
  mask: {
    position: 'absolute',
    inset: 0,
    textAlign: 'right',
    pointerEvents: 'none',
    backgroundColor: ColorSet.white,
  },
  switch: { justifyContent: 'center', alignItems: 'center', width: 24, height: 24 },
});
