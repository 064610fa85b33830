import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { Icon } from '@/ui/icons/Icon';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextHead } from '@/ui/text/texts';

interface Props {
  photo?: string | null;
  onPressPhoto: () => void;
  onPressPlus: () => void;
}

export function HomeHeader({ photo, onPressPhoto, onPressPlus }: Props) {
  return (
    <View style={styles.header}>
      <HeaderTouch accessibilityLabel="Profile and settings" onPress={onPressPhoto}>
        <ImageWrapper height={32} photoUrl={photo} style={styles.photo} type="avatar" width={32} />
      </HeaderTouch>
      <TextHead accessibilityRole="header" size={3} style={styles.title}>
        Home
      </TextHead>
      <HeaderTouch accessibilityLabel="Create" onPress={onPressPlus} style={styles.plus}>
        <Icon name="plus" size={20} />
      </HeaderTouch>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 56,
    paddingHorizontal: SectionMargin,
    backgroundColor: ColorSet.white,
  },
  photo: { borderRadius: 16 },
  title: { flex: 1 },
  plus: { alignItems: 'flex-end', alignSelf: 'stretch', width: 100 },
});
