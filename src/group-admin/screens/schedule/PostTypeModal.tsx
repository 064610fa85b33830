/*
 * Draws a picker with one row per thing that can be created, made of an icon, a label and a
 * description. The caller supplies the rows and controls whether the picker is visible; a press
 * runs the row's own handler and nothing else here.
 */
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { PickerModal, type PickerModalProps } from '@/ui/pickers/PickerModal';
import { PickerRow } from '@/ui/pickers/PickerRow';
import { TextBody, TextCaption } from '@/ui/text/texts';

export interface PostType {
  /** The label. */
  value: string;
  description: string;
  icon: IconName;
  onPress?: () => void;
}

interface Props extends Pick<PickerModalProps, 'visible' | 'setModalVisible' | 'onModalHide'> {
  /**
   * The labels must differ from one another, as each serves as the key of its row.
   */
  buttons: PostType[];
}

/** A choice of what to create, each with a word of explanation. */
export function PostTypeModal({ buttons, ...modal }: Props) {
  return (
    <PickerModal {...modal} accessibilityLabel="Create">
      {buttons.map(({ value, description, icon, onPress }) => (
        <PickerRow key={value} onPress={onPress}>
          <Icon name={icon} />
          <View style={styles.texts}>
            <TextBody>{value}</TextBody>
            <TextCaption size={1}>{description}</TextCaption>
          </View>
        </PickerRow>
      ))}
    </PickerModal>
  );
}

const styles = StyleSheet.create({ texts: { flex: 1, gap: 2, marginLeft: 12, paddingVertical: 12 } });
