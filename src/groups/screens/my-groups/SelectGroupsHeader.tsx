import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody, TextHead } from '@/ui/text/texts';

interface Props {
  photo?: string | null;
  onPressPhoto: () => void;
  showEdit?: boolean;
  onPressEdit?: () => void;
}

export const EditLink = ({ onPress }: { onPress?: () => void }) => (
  <HeaderTouch accessibilityLabel="Edit" onPress={onPress}>
    <TextBody color="primary8">Edit</TextBody>
  </HeaderTouch>
);

export const SelectGroupsHeader = ({ photo, onPressPhoto, showEdit, onPressEdit }: Props) => (
  <View style={styles.header}>
    <HeaderTouch accessibilityLabel="Profile and settings" onPress={onPressPhoto}>
      <ImageWrapper borderRadius={16} height={32} photoUrl={photo} type="avatar" width={32} />
    </HeaderTouch>
    <TextHead accessibilityRole="header" size={3} style={styles.title}>
      Groups & Communities
    </TextHead>
    {showEdit ? <EditLink onPress={onPressEdit} /> : null}
  </View>
);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 56,
    paddingHorizontal: SectionMargin,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: ColorSet.gray7,
  },
  title: { flex: 1 },
});
