import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { RadioButton } from '@/ui/marks/RadioButton';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { PickerRow } from '@/ui/pickers/PickerRow';
import { TextBody, TextCaption } from '@/ui/text/texts';

interface MemberSelectProps<Item> {
  visible: boolean;
  setVisible: (visible: false) => void;
  items: Item[];
  /** Usually a `MemberSelectItem`, with a key. */
  renderItem: (item: Item) => ReactNode;
  /** Called by the row "See all my groups". */
  onPress: () => void;
}

/** @unused Asks as which of their members the user acts. */
export function MemberSelect<Item>({ visible, setVisible, items, renderItem, onPress }: MemberSelectProps<Item>) {
  return (
    <PickerModal cancel={false} setModalVisible={setVisible} title="Member Select" visible={visible}>
      {items.map((item) => renderItem(item))}
      <PickerModalItem label="See all my groups" onPress={onPress} />
    </PickerModal>
  );
}

interface MemberSelectItemProps {
  /** The image URL. */
  photo?: string;
  name: string;
  title: string;
  selected: boolean;
  onPress: () => void;
}

/** @unused */
export const MemberSelectItem = ({ photo, name, title, selected, onPress }: MemberSelectItemProps) => (
  <PickerRow accessibilityRole="radio" aria-checked={selected} onPress={onPress} style={styles.row}>
    <ImageWrapper borderRadius={16} height={32} photoUrl={photo} type="avatar" width={32} />
    <View style={styles.names}>
      <TextBody numberOfLines={1} weight={2}>
        {name}
      </TextBody>
      <TextCaption size={1}>{title}</TextCaption>
    </View>
    <RadioButton checked={selected} />
  </PickerRow>
);

const styles = StyleSheet.create({
  row: { gap: 12, height: 64 },
  names: { flex: 1 },
});
