import type { ReactNode } from 'react';
import { View } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { LiveArea } from '@/ui/text/LiveArea';
import { TextCaption } from '@/ui/text/texts';

export interface FieldErrorProps {
  errorMessage?: string;
  /** In place of `error`. */
  errorMessageColor?: ColorKey;
}

interface FieldProps extends FieldErrorProps {
  /** Absent: no label. The empty text keeps the label's place, so that nothing moves when it appears. */
  label?: string;
  /** Holds a value, or is being filled in. */
  inUse: boolean;
  /** Stands in the message line while there is no error. */
  hint?: ReactNode;
  /** Stands at the end of the message line. */
  counter?: ReactNode;
  /** From `useFieldMessage`. */
  messageId?: string;
  children: ReactNode;
}

/** What all fields have in common: the label above the value line, the underline and the message line below it. */
export function Field(props: FieldProps) {
  const { label, inUse, errorMessage, errorMessageColor = 'error', hint, counter, messageId, children } = props;
  const underline = errorMessage ? ColorSet[errorMessageColor] : inUse ? 'black' : ColorSet.gray7;
  return (
    <>
      {label === undefined ? null : (
        <TextCaption size={1} style={{ minHeight: 14, marginBottom: 4 }}>
          {label}
        </TextCaption>
      )}
      {children}
      <View style={{ width: '100%', height: 1, backgroundColor: underline }} />
      <View id={messageId} style={{ flexDirection: 'row', minHeight: 15, marginTop: 4 }}>
        {errorMessage ? null : hint}
        <LiveArea style={{ flex: 1, marginRight: counter ? 8 : 0 }}>
          {errorMessage ? (
            <TextCaption color={errorMessageColor} size={1} style={{ lineHeight: 15 }}>
              {errorMessage}
            </TextCaption>
          ) : null}
        </LiveArea>
        {counter}
      </View>
    </>
  );
}
