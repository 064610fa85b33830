import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { HeaderMarkAsReadButton } from '@/ui/header/HeaderMarkAsReadButton';
import { HeaderSettingsButton } from '@/ui/header/HeaderSettingsButton';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { Thumbnail } from '@/ui/images/Thumbnail';
import { TextHead } from '@/ui/text/texts';

interface Props {
  photo?: string | null;
  onPressPhoto: () => void;
  onPressMarkRead: () => void;
  onPressSettings: () => void;
}

export function NotificationsHeader({ photo, onPressPhoto, onPressMarkRead, onPressSettings }: Props) {
  return (
    <View style={styles.header}>
      <HeaderTouch accessibilityLabel="Profile and settings" onPress={onPressPhoto}>
        <Thumbnail style={styles.photo} type="avatar" uri={photo} />
      </HeaderTouch>
      <TextHead size={3} style={styles.title}>
        Notifications
      </TextHead>
      <HeaderMarkAsReadButton onPress={onPressMarkRead} />
      <HeaderSettingsButton onPress={onPressSettings} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SectionMargin,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray7,
  },
  photo: { width: 32, height: 32, borderRadius: 16 },
  title: { flex: 1, marginLeft: 12 },
});
