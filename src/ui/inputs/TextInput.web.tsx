import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { TextInput as Input, type TextInputProps } from 'react-native';
import { takenText } from './field-kinds';

/** A browser's text area keeps its height while one types; on phones it follows the text, so it does here. */
function followText(input: unknown) {
  // On a screen that is covered by another one it has no size, so its height stays.
  if (!(input instanceof HTMLTextAreaElement) || !input.clientHeight || !input.parentElement) return;
  // While the area is measured, its surroundings keep their height, or a scrolled page would jump up.
  const { offsetHeight, style } = input.parentElement;
  const { minHeight } = style;
  style.minHeight = `${offsetHeight}px`;
  input.style.height = 'auto';
  input.style.height = `${input.scrollHeight}px`;
  style.minHeight = minHeight;
}

/** React would put the cursor at the end of a text that differs from what was typed. */
function replaceText(input: unknown, text: string) {
  if (!(input instanceof HTMLInputElement) || input.value === text) return;
  const cursor = input.selectionStart;
  input.value = text;
  input.setSelectionRange(cursor, cursor);
}

export function TextInput(props: TextInputProps & { ref?: Ref<Input> }) {
  const { ref, style, onChange, onChangeText, numberOfLines = 1, ...rest } = props;
  const input = useRef<Input>(null);
  useImperativeHandle(ref, () => input.current as Input, []);
  // After every render, because another style may need another height too.
  useLayoutEffect(() => followText(input.current));
  return (
    <Input
      {...rest}
      numberOfLines={numberOfLines}
      onChange={(event) => {
        followText(input.current);
        onChange?.(event);
      }}
      onChangeText={(typed) => {
        const text = takenText(typed, rest.keyboardType);
        replaceText(input.current, text);
        onChangeText?.(text);
      }}
      ref={input}
      style={style}
    />
  );
}

export type { TextInputProps } from 'react-native';
