import { StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { TextInput, type TextInputProps } from '@/ui/inputs/TextInput';

type Props = Pick<TextInputProps, 'value' | 'onChangeText' | 'placeholder' | 'maxLength'>;

/** A long text without a frame. It fills the rest of a scrolling page, and grows beyond it. */
export const MessageField = (props: Props) => (
  <TextInput
    {...props}
    aria-label={props.placeholder}
    multiline
    placeholderTextColor={ColorSet.gray5}
    scrollEnabled={false}
    style={styles.field}
  />
);

const styles = StyleSheet.create({
  field: {
    flexGrow: 1,
    minHeight: 120,
    marginVertical: 16,
    marginHorizontal: SectionMargin,
    padding: 0,
    fontSize: 16,
    lineHeight: 22,
    color: ColorSet.gray2,
    textAlignVertical: 'top',
  },
});
