import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { TextInput as Input, type TextInputProps } from 'react-native';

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

export function TextInput({ ref, style, onChange, numberOfLines = 1, ...rest }: TextInputProps & { ref?: Ref<Input> }) {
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
      ref={input}
      style={style}
    />
  );
}

export type { TextInputProps } from 'react-native';
