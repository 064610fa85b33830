/*
 * Supplies inputs with a length limit, and look-alikes that only show a value. Nothing here holds
 * state: an input's text, change handler and error message come from the caller's form. The name
 * form is built from the counted input, and the picker's viewer from the plain viewer.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { LONGEST_NAME } from '@/foundation/text/names';
import { Icon } from '@/ui/icons/Icon';
import { CustomInput, type CustomInputProps } from '@/ui/inputs/CustomInput';
import { TextBody, TextCaption } from '@/ui/text/texts';

/** The props that `text(name)` of `useForm` returns. */
type TypedText = Pick<CustomInputProps, 'value' | 'onChangeText' | 'errorMessage'>;

/** A field with a character counter, which gives way to an error message. */
export const CountedInput = (props: CustomInputProps & { maxLength: number }) => (
  <CustomInput {...props} dynamicHeader measured={!props.errorMessage} />
);

/**
 * The asterisks are only text. Whether a name is missing is for the caller's form to decide, which
 * says so through `errorMessage`.
 */
export const NameForm = ({ firstName, lastName }: { firstName: TypedText; lastName: TypedText }) => (
  <>
    <CountedInput {...firstName} maxLength={LONGEST_NAME} placeholder="First Name*" />
    <CountedInput {...lastName} maxLength={LONGEST_NAME} placeholder="Last Name*" />
  </>
);

/**
 * An undefined or empty `value` is shown as "-", so the line is never blank. `withIcon` adds a
 * small icon at its end.
 */
interface InputViewerProps {
  title: string;
  value?: string;
  withIcon?: boolean;
}

/** A field that can only be read. */
export const InputViewer = ({ title, value, withIcon }: InputViewerProps) => (
  <View style={styles.viewer}>
    <TextCaption color="gray5" size={1}>
      {title}
    </TextCaption>
    <View style={styles.line}>
      <TextBody color="gray5" numberOfLines={1} style={styles.value}>
        {value || '-'}
      </TextBody>
      {withIcon ? <Icon height={6} name="downInactive" width={10} /> : null}
    </View>
  </View>
);

/**
 * Takes the text to show, not the value behind it; the icon makes it look like a picker.
 */
export const PickerViewer = ({ title, label }: { title: string; label?: string }) => (
  <InputViewer title={title} value={label} withIcon />
);

const styles = StyleSheet.create({
  viewer: { gap: 4, marginBottom: 15 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingBottom: 7,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray7,
  },
  value: { flex: 1 },
});
