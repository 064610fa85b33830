import { type ReactNode, useState } from 'react';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';
import { dismissKeyboard } from '@/platform/keyboard';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { Field, type FieldErrorProps } from './Field';
import { useFieldMessage } from './use-field-message';

/** Static kinds call `onPress`; the others open a sheet. Inline kinds show their header beside the value. */
export type PickerFieldKind = 'inline' | 'static' | 'inline-static';

export const isInline = (type?: PickerFieldKind) => type === 'inline' || type === 'inline-static';

const HEIGHTS = { 'no-gap': 32, small: 48 };

export interface PickerFieldProps extends FieldErrorProps {
  value?: string;
  placeholder?: string;
  type?: PickerFieldKind;
  /** Called by a press on a field of the static kinds. */
  onPress?: () => void;
  /** The rows of the picker sheet. */
  children?: ReactNode;
  /** Whether the sheet has a "Cancel" row. */
  cancel?: boolean;
  heightSize?: keyof typeof HEIGHTS;
  testID?: string;
}

interface FrameProps extends PickerFieldProps {
  label?: string;
  sheetTitle: string;
  /** What a screen reader calls the field. */
  name: string;
  style?: StyleProp<ViewStyle>;
  drawLine: (openSheet: () => void) => ReactNode;
}

export const shownText = ({ value, placeholder }: Pick<PickerFieldProps, 'value' | 'placeholder'>) =>
  value || placeholder || '-';

/** The frame of the fields whose value is picked, not typed. */
export function PickerField(props: FrameProps) {
  const { value, type, onPress, children, cancel = true, heightSize, testID, label, sheetTitle, name, style } = props;
  const { errorMessage, errorMessageColor, drawLine } = props;
  const [open, setOpen] = useState(false);
  const { messageId, described } = useFieldMessage(errorMessage);
  const text = shownText(props);
  // An empty field may show its own name as the placeholder.
  const isNamedByText = !value && text.includes(name);
  const hasSheet = type === undefined || type === 'inline';

  const press = () => {
    if (hasSheet) setOpen(true);
    else onPress?.();
    dismissKeyboard();
  };

  return (
    <>
      <Pressable
        {...described}
        accessibilityLabel={isNamedByText ? text : `${name}, ${text}`}
        accessibilityRole="button"
        onPress={press}
        style={[{ width: '100%', height: heightSize && HEIGHTS[heightSize] }, style]}
        testID={testID}
      >
        <Field {...{ label, errorMessage, errorMessageColor, messageId }} inUse={Boolean(value)}>
          {drawLine(() => setOpen(hasSheet))}
        </Field>
      </Pressable>
      {hasSheet ? (
        <PickerModal
          accessibilityLabel={sheetTitle || name}
          cancel={cancel}
          setModalVisible={setOpen}
          title={sheetTitle}
          visible={open}
        >
          {children}
        </PickerModal>
      ) : null}
    </>
  );
}
