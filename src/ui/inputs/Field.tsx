import type { ReactNode } from 'react';
import { View } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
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
  /** Stands in place of the message line. */
  hint?: ReactNode;
  /** Of `useFieldMessage`. */
  messageId?: string;
  children: ReactNode;
}

/** What all fields have in common: the label above the value line, the underline and the message line below it. */
export function Field(props: FieldProps) {
  const { label, inUse, errorMessage, errorMessageColor = 'error', hint, messageId, children } = props;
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
      {hint ? (
        <View id={messageId}>{hint}</View>
      ) : (
        <View aria-live="polite" id={messageId} style={{ minHeight: 15 }}>
          {errorMessage ? (
            <TextCaption color={errorMessageColor} size={1} style={{ lineHeight: 15 }}>
              {errorMessage}
            </TextCaption>
          ) : null}
        </View>
      )}
    </>
  );
}
