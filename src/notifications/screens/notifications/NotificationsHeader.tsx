import { StyleSheet, View } from 'react-native';
import { AvatarHeader } from '@/ui/header/AvatarHeader';
import { HeaderMarkAsReadButton } from '@/ui/header/HeaderMarkAsReadButton';
import { HeaderSettingsButton } from '@/ui/header/HeaderSettingsButton';

interface Props {
  photo?: string | null;
  onPressPhoto: () => void;
  onPressMarkRead: () => void;
  onPressSettings: () => void;
}

export function NotificationsHeader({ photo, onPressPhoto, onPressMarkRead, onPressSettings }: Props) {
  return (
    <AvatarHeader onPressPhoto={onPressPhoto} photo={photo} title="Notifications" withBorder>
      <View style={styles.buttons}>
        <HeaderMarkAsReadButton onPress={onPressMarkRead} />
        <HeaderSettingsButton onPress={onPressSettings} />
      </View>
    </AvatarHeader>
  );
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row' } });
