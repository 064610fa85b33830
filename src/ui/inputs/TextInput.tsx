/*
 * Passes typed text through `takenText` before the caller gets it; for numeric keyboards, that
 * makes the digits Latin.
 */
import type { Ref } from 'react';
import { TextInput as Input, type TextInputProps } from 'react-native';
import { takenText } from './field-kinds';

export function TextInput({ onChangeText, ...rest }: TextInputProps & { ref?: Ref<Input> }) {
  return <Input {...rest} onChangeText={(typed) => onChangeText?.(takenText(typed, rest.keyboardType))} />;
}

export type { TextInputProps } from 'react-native';
